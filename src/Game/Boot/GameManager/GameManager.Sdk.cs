using CorvellGame;

namespace Quillmere;

/// <content>Milestones of the player.</content>
public sealed partial class GameManager
{
    /// <summary>Notes a milestone under its two names; an empty one is left out.</summary>
    public void SendSdkEvent(string faEventName, string afEventName)
    {
        foreach (string name in new[] { faEventName, afEventName })
        {
            if (name.Length > 0)
                TAEvent.SendSimpleEvent(name);
        }
    }
}
