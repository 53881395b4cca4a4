using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The small ship at the corner of the task window. It only shows gifts that are stored in <see cref="DataShip"/> already.</summary>
public sealed class GiftShip : UIShip
{
    private const float SecondsOfHop = 0.5f;

    /// <summary>From the ship's keel.</summary>
    private static readonly Vector2 Deck = new(0, 80);

    private static readonly Vector2 HeightOfHop = new(0, 260);

    private static SceneObject Layer => LayerManager.Instance.GetLayer(CoreUILayer.Guide);

    public static GiftShip Create(Transform harbour)
    {
        GiftShip ship = CreateUI<GiftShip>("Prefabs/UI/UIShip", harbour);
        ship.Host.GetOrAdd<CanvasGroup>().Touchable = false;
        return ship;
    }

    /// <summary>Lets a copy of a gift's picture hop aboard, and then shows all that the stored ship holds.</summary>
    public void Load(Image picture, int shipIndex)
    {
        Image flier = picture.Host.Copy(Layer).Require<Image>();
        flier.Sprite = picture.Sprite;
        Vector2 start = picture.Transform.Position;
        Vector2 end = Transform.Position + Deck;
        flier.Transform.Position = start;
        Tween.Value(flier, 0, 1, SecondsOfHop, part => flier.Transform.Position = Vector2.Lerp(start, end, part) + (HeightOfHop * 4 * part * (1 - part)))
            .Ease(Eases.Linear)
            .Done(() =>
            {
                flier.Host.Destroy();
                ShowLoad(shipIndex);
            });
    }

    /// <summary>Sails to the middle of the screen, where the window that announces it takes over.</summary>
    public void Leave()
    {
        // The ship stands in the window until now, because in a layer of its own it would take Escape away from the window.
        Transform.SetParent(Layer.Transform, keepPlace: true);
        Transform.MoveTo(Vector2.Zero, 0.3f).Delay(SecondsOfHop).Done(Host.Destroy);
    }

    protected override void OnCreate() => m_RewardBtn.Active = false;

    private void ShowLoad(int shipIndex)
    {
        if (IsDestroyed || DataShip.Instance.GetShipDataByIndex(shipIndex) is not { } ship)
            return;
        m_RewardList.Show(UIShipLogic.GoodsOf(ship));
        m_effects_UIYourReward.Host.Require<Animator>().Play("effects_UIYourReward_click");
    }
}
