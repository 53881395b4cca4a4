using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <content>Tokens of events. They are saved at once; the icons that fly only show them.</content>
public sealed partial class GameManager
{
    private const int MostTokenIcons = 6;
    private const float SecondsOfFullBar = 0.3f;

    /// <summary>Pays tokens to the rush of the main island.</summary>
    /// <param name="startPos">The place on the screen, in the units of windows.</param>
    /// <param name="amount">How many.</param>
    /// <returns>The number of icons with an equal share; one more may carry the rest.</returns>
    public int PlayTokenAnimate(Vector2 startPos, int amount) => PayTokens(DataRush.Instance.MainSlot, startPos, amount, AnimateManager.Instance.PlayTokenAnimate);

    /// <summary>Pays tokens to the event island.</summary>
    /// <inheritdoc cref="PlayTokenAnimate"/>
    public int PlayEventTokenAnimate(Vector2 startPos, int amount) => PayTokens(DataRush.Instance.EventSlot, startPos, amount, AnimateManager.Instance.PlayEventTokenAnimate);

    /// <summary>Pays tokens of the season. Their badge hears of them when they land.</summary>
    /// <param name="startPos">The place on the board.</param>
    /// <inheritdoc cref="PlayTokenAnimate"/>
    public int PlaySeasonTokenAnimate(Vector2 startPos, int amount)
    {
        DataSeason.Instance.UpdateToken(Math.Max(0, amount), onlyData: true);
        AudioManager.PlaySound("Sunflower_Click");
        return FlyTokens(startPos, amount, AnimateManager.Instance.PlaySeasonTokenAnimate, _ => EventDefine.SEASON_TOKEN_UPDATED.Send());
    }

    private static int PayTokens(RushDataSave slot, Vector2 startPos, int amount, Action<Vector2, Action, int> fly)
    {
        if (amount <= 0)
            return 0;
        NoteFlying(amount);
        DataRush.Instance.UpdateToken(amount, slot, onlyData: false);
        AudioManager.PlaySound("CoinClick");
        // The window of a step that they reach waits until the bar has shown it.
        UIManager.Instance.HoldQueue(AnimateManager.SecondsOfToken(Math.Min(amount, MostTokenIcons)) + SecondsOfFullBar);
        return FlyTokens(startPos, amount, fly, share =>
        {
            NoteFlying(-share);
            EventDefine.TOKEN_ICON_UPDATED.Send();
        });

        void NoteFlying(int more)
        {
            UIFrameLogic? screen = UIFrameLogic.instance;
            if (screen != null)
                screen.TokenTarget(slot).Panel.Flying += more;
        }
    }

    private static int FlyTokens(Vector2 startPos, int amount, Action<Vector2, Action, int> fly, Action<int> landed)
    {
        int count = Math.Clamp(amount, 0, MostTokenIcons);
        for (int i = 0; i < count; i++)
            fly(startPos, () => landed(amount / count), i);
        if (count > 0 && amount % count > 0)
            fly(startPos, () => landed(amount % count), count);
        return count;
    }
}
