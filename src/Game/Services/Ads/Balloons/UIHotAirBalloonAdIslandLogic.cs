using CorvellGame;

namespace Quillmere;

/// <summary>Hovers beside an island that is for sale, and opens the window that sells it.</summary>
public sealed class UIHotAirBalloonAdIslandLogic : UIHotAirBalloonAdIsland
{
    public string areaId { get; private set; } = "";

    /// <param name="areaId">The island.</param>
    /// <param name="grass">Its middle tile.</param>
    public static UIHotAirBalloonAdIslandLogic Create(string areaId, UIGrass grass)
    {
        UIHotAirBalloonAdIslandLogic balloon = CreateUI<UIHotAirBalloonAdIslandLogic>(UIControl.Shown.uiGameCanvas);
        balloon.Transform.Position = grass.Transform.Position + UIHotAirBalloonAdLogic.BesideTile;
        balloon.areaId = areaId;
        return balloon;
    }

    /// <summary>The balloon of an island; null if it has none, or if the main island is not shown.</summary>
    public static UIHotAirBalloonAdIslandLogic? Find(string areaId) => UIControl.instance is { IsDestroyed: false } scene
        ? scene.uiGameCanvas.Host.GetAll<UIHotAirBalloonAdIslandLogic>(inactive: true).Find(balloon => balloon.areaId == areaId)
        : null;

    protected override void OnClick(string name) => Windows.PurchaseIsland(areaId).Open();

    protected override void RemoveFromScene(float time) => Host.Destroy();
}
