/*
 * Two demos put a balloon at the tile of a piece in view and move the camera onto it. The first
 * drags the balloon's reward button, clicks it and ends the scripted ad, which has to leave one
 * more piece on the island and no balloon; the second only checks that its balloon can be found.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>The balloon with a fifth cottage.</summary>
public sealed class HotAirBalloonAdDemo : IslandDemo
{
    protected override void Open() => Camera.Main.Transform.Position = UIHotAirBalloonAdLogic.Create("A3", InView(Island.Pieces).Tile).m_Sight.Transform.Position;

    protected override void Steps()
    {
        Step("is dragged", () => Stage.Drag("RewardBtn", Screen.Size * 0.4f));
        Step("drops its piece for an ad", () =>
        {
            // Counted before the ad, since the island may already hold such pieces.
            int before = Island.GetAllPiecesByObid("A3").Count;
            var ads = ScriptedAds.Install();
            Stage.Click("RewardBtn");
            ads.Finish();
            Assert.That(Island.GetAllPiecesByObid("A3"), Has.Count.EqualTo(before + 1));
        });
        Step("has gone", () => Assert.That(Stage.All<UIHotAirBalloonAdLogic>(), Is.Empty));
    }
}

/// <summary>The balloon of an island that is for sale.</summary>
public sealed class HotAirBalloonAdIslandDemo : IslandDemo
{
    protected override void Open() => Camera.Main.Transform.Position = UIHotAirBalloonAdIslandLogic.Create("Island1", InView(Island.Pieces).Tile).Transform.Position;

    protected override void Steps() => Step("hovers", () => Assert.That(UIHotAirBalloonAdIslandLogic.Find("Island1"), Is.Not.Null));
}
