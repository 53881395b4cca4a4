namespace Quillmere;

/// <summary>How the running boost day changes the game. Until boost days are there, every day is an ordinary one.</summary>
public static class BoostDayFactors
{
    /// <summary>Of the seconds until energy comes back.</summary>
    public static float Energy => 1;

    /// <summary>Of the seconds that a worker builds.</summary>
    public static float Building => 1;

    /// <summary>The energy that comes with each purchase in the shop; null unless that is what the day brings.</summary>
    public static int? ShoppingEnergy => null;

    /// <summary>Coins that finish a building or a mine in place of each crystal; 0: it costs crystals.</summary>
    public static float TimersPrice => 0;
}
