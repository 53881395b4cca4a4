using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <content>Workers and the tokens of events drop, hop aside and curve into their target.</content>
public sealed partial class AnimateManager
{
    private static readonly HopPace TokenPace = new(Seconds: 0.6f, Dropping: 0.3f, Pause: 0.15f, Scale: 1, MaxScale: 1.1f, EndScale: 0.8f);
    private static readonly HopPace WorkerPace = new(Seconds: 0.75f, Dropping: 0.25f, Pause: 0.06f, Scale: 0.75f, MaxScale: 0.9f, EndScale: 0.75f);

    /// <summary>How long the token with this number is on its way; the first has 0.</summary>
    public static float SecondsOfToken(int index) => TokenPace.SecondsOf(index) + TokenPace.Pause;

    /// <summary>A token flies to the button of the main slot.</summary>
    /// <param name="startPos">The place on the screen, in the units of windows.</param>
    /// <param name="onComplete">Runs when it is there.</param>
    /// <param name="index">Of several the first has 0, and each takes a little longer.</param>
    public void PlayTokenAnimate(Vector2 startPos, Action? onComplete, int index) => FlyToSlot(DataRush.Instance.MainSlot, startPos, onComplete, index);

    /// <summary>A token flies to the button of the event island.</summary>
    /// <inheritdoc cref="PlayTokenAnimate"/>
    public void PlayEventTokenAnimate(Vector2 startPos, Action? onComplete, int index) => FlyToSlot(DataRush.Instance.EventSlot, startPos, onComplete, index);

    /// <summary>A token flies over the board to the badge that it can be spent on.</summary>
    /// <param name="startPos">The place on the board.</param>
    /// <inheritdoc cref="PlayTokenAnimate"/>
    public void PlaySeasonTokenAnimate(Vector2 startPos, Action? onComplete, int index)
    {
        UIMap? board = UIMap.Current;
        Component? badge = board == null ? null : board.SeasonBadge;
        if (badge == null && board != null && board.Badges is [var first, ..])
            badge = first;
        if (badge == null)
        {
            onComplete?.Invoke();
            return;
        }
        SceneObject icon = Show(Sprites.Get("icon_season"), startPos);
        icon.Transform.SetParent(UIControl.Shown.uiGameCanvas, keepPlace: false);
        Hop(icon, startPos, badge.Transform.Position, isLeft: startPos.Y < badge.Transform.Position.Y, TokenPace, index, () =>
        {
            Arrive(icon, badge, "Sunflower_Location");
            onComplete?.Invoke();
        });
    }

    /// <summary>All places are in the icon's parent. It hops to the left or to the right first.</summary>
    private static void Hop(SceneObject icon, Vector2 start, Vector2 end, bool isLeft, HopPace pace, int index, Action arrived)
    {
        const float Drop = 100;
        const float Bulge = 100;
        Vector2 first = Scattered(start);
        float side = isLeft ? -1 : 1;
        Vector2 low = first + new Vector2(side * App.Random.Next(50, 200), -Drop);
        Vector2 bend = Vector2.Lerp(low, end, isLeft ? 0.5f : 0.4f) - new Vector2(side * Bulge, 0);
        float dropping = pace.SecondsOf(index) * pace.Dropping;
        float curving = pace.SecondsOf(index) - dropping;
        Transform place = icon.Transform;
        place.LocalPosition = first;
        place.SetScale(pace.Scale);
        place.LocalMoveTo(low, dropping).Done(() =>
        {
            place.ScaleTo(pace.MaxScale, curving / 2).Delay(pace.Pause).Then(place.ScaleTo(pace.EndScale, curving / 2));
            place.PathTo([bend, end], curving, curved: true).Delay(pace.Pause).Ease(Eases.InSine).Done(arrived);
        });
    }

    private void FlyToSlot(RushDataSave slot, Vector2 startPos, Action? onComplete, int index)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null)
        {
            onComplete?.Invoke();
            return;
        }
        (TokenButton panel, Component button) = screen.TokenTarget(slot);
        SceneObject icon = Show(Sprites.Get("img_crown_2"), startPos);
        Hop(icon, startPos, Center(button), isLeft: startPos.Y < Center(button).Y, TokenPace, index, () =>
        {
            EffectPool.Instance.PlayEffect("effects_UIMergeContest_harvest", button.Transform.LocalPosition, panel.Transform, isPool: true);
            Arrive(icon, button, "CoinFly");
            onComplete?.Invoke();
        });
    }

    /// <summary>How such an icon hops: its time in the air, of which it drops for a part, its pause below, and its sizes.</summary>
    private readonly record struct HopPace(float Seconds, float Dropping, float Pause, float Scale, float MaxScale, float EndScale)
    {
        public float SecondsOf(int index) => Seconds + (0.1f * index);
    }
}
