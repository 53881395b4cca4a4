namespace Quillmere;

/// <summary>One row of "CloudSaveSwitch": may this event send the island to the cloud?</summary>
public sealed record CloudSaveSwitchObject
{
    public string Name { get; init; } = "";

    /// <summary>1: yes.</summary>
    public int Switch { get; init; }
}
