namespace Quillmere;

/// <content>Milestones of the player.</content>
public sealed partial class GameManager
{
    /// <summary>Notes a milestone under its two names; an empty one is left out.</summary>
    public void SendSdkEvent(string faEventName, string afEventName)
    {
        if (faEventName.Length > 0)
            FirebaseEvent.Instance.OnEvent(faEventName);
        if (afEventName.Length > 0)
            AttributionEvents.Send(afEventName, afEventName, "");
    }
}
