namespace Engine;

/// <summary>The computer's own clock. It may be wrong, so everything that is saved or promised counts by the game's clock.</summary>
public static class Computer
{
    /// <summary>The computer's time in UTC.</summary>
    public static DateTime UtcNow => World.Current.Computer.UtcNow;

    /// <summary>The computer's local time.</summary>
    public static DateTime Now => World.Current.Computer.Now;

    /// <summary>The zone that the player lives in.</summary>
    public static TimeZoneInfo Zone => World.Current.Computer.Zone;

    /// <summary>Seconds that count on through pauses, long frames and the computer's sleep, and that cannot be set. Only differences mean anything.</summary>
    public static double Uptime => World.Current.Computer.Uptime;

    /// <summary>The time was chosen at the start, by an option or a test, so no time server is asked.</summary>
    public static bool IsTimeChosen => World.Current.Computer.IsChosen;
}
