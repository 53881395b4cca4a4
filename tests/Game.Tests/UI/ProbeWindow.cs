/*
 * Records window callbacks as lines in Heard, in the order they come, so that tests can check
 * clicks and closing without looking at the screen. Create makes the window on the normal layer
 * and names it.
 */
using CorvellGame;
using Quillmere;

namespace Game.Tests.UI;

/// <summary>A window that writes down what happens to it.</summary>
public sealed class ProbeWindow : UIMessageBox
{
    public List<string> Heard { get; } = [];

    public static ProbeWindow Create(string title, int count = 3)
    {
        ProbeWindow window = CreateUI<ProbeWindow>(CoreUILayer.Normal);
        window.Name = title;
        return count >= 0 ? window : throw new InvalidOperationException("fewer than none");
    }

    protected override void OnCreate() => Heard.Add($"created {Name}");

    protected override void Opened() => Heard.Add("opened");

    protected override void OnClick(string name) => Heard.Add($"clicked {name}");

    protected override void ActiveClose() => Heard.Add("closed by the player");

    protected override void Closed()
    {
        Heard.Add("closed");
        // The base method still runs after the note, so the window's own closing work is kept.
        base.Closed();
    }

    protected override void SyncSystemTime() => Heard.Add($"away for {delayTime}");
}
