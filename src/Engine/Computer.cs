namespace Engine;

/// <summary>What the computer itself says about the time. It may be wrong, so the game asks a better clock for all that counts.</summary>
public static class Computer
{
    /// <summary>Its clock in world time.</summary>
    public static DateTime UtcNow => World.Current.Computer.UtcNow;

    /// <summary>The same for the player: what he sees in the corner of his screen.</summary>
    public static DateTime Now => World.Current.Computer.Now;

    /// <summary>The zone that the player lives in.</summary>
    public static TimeZoneInfo Zone => World.Current.Computer.Zone;

    /// <summary>Seconds that count on through pauses, long frames and the computer's sleep, and that nobody can set. Only differences mean anything.</summary>
    public static double Uptime => World.Current.Computer.Uptime;

    /// <summary>Somebody started the game at a time of his choice, so nobody needs to be asked for the right one.</summary>
    public static bool IsTimeChosen => World.Current.Computer.IsChosen;
}
