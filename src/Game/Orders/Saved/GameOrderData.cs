using CorvellGame;

namespace Quillmere;

/// <summary>A dish that a character has asked for, as it is saved. The names stand in saved games.</summary>
public sealed class GameOrderData
{
    /// <summary>The order window hands out at once what takes so many seconds or more.</summary>
    internal const int LongestCooking = 3600;

    /// <summary>The character, such as "NPC_A".</summary>
    [Owned]
    public string characterId { get; set; } = "";

    /// <summary>The recipe.</summary>
    [Owned]
    public string uid { get; set; } = "";

    /// <summary>When the cooking began, in seconds since 1970; 0: nobody cooks it yet.</summary>
    [Owned]
    public long startTime { get; set; }

    /// <summary>Seconds that it cooks, fixed when it began; 0: as long as the recipe says.</summary>
    [Owned]
    public int castTime { get; set; }

    /// <summary>The order window has shown that it is ready.</summary>
    public bool makeFinished { get; set; }

    internal bool IsStarted => startTime > 0;

    internal bool IsReady => IsStarted && SecondsLeft == 0;

    internal int CookingSeconds => castTime > 0 ? castTime : (int)(Recipe?.delay ?? 0);

    /// <summary>Until it is ready. A clock that was set back ends the cooking, or it might take years.</summary>
    internal int SecondsLeft
    {
        get
        {
            int elapsed = Utils.SecondsSince(startTime);
            return IsStarted && elapsed >= 0 ? Math.Max(0, CookingSeconds - elapsed) : 0;
        }
    }

    internal OrderState State
    {
        get
        {
            if (IsStarted)
                return IsReady || CookingSeconds >= LongestCooking ? OrderState.Ready : OrderState.Cooking;
            return Recipe is { } recipe && recipe.HasAll() ? OrderState.CanCook : OrderState.LacksIngredients;
        }
    }

    /// <summary>The crystals that end the cooking now.</summary>
    internal int PriceToFinish => ConstantsManager.Instance.CalBaseHourKillCdNeedDiamond(SecondsLeft);

    /// <summary>Loading drops orders without one.</summary>
    internal GameOrder? Recipe => GameOrderManager.Instance.GetGameOrder(uid);
}
