namespace Quillmere;

/// <summary>One row of "NotificationControl": may the game call the player back for this?</summary>
public sealed record NotificationControlObject
{
    public string Uid { get; init; } = "";

    /// <summary>1: yes.</summary>
    public int Activate { get; init; }
}
