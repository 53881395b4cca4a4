/*
 * Plays one conversation to its end by clicking MaskBtn again and again. Each click moves the
 * story on by one line, so the steps only hold in this order. After the last click no window may
 * be left open.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>Three who talk about the first fog, with the longest line of the story.</summary>
public sealed class StoryDemo : IslandDemo
{
    protected override void Open() => Windows.Story([], "2_ClearFog", isTask: false).Open();

    protected override void Steps()
    {
        Step("the turn goes to the right", () => GoOn("Right", "npc.vessa", "story.1004.2"));
        Step("the second at the left answers", () => GoOn("Left", "npc.tamsin", "story.1004.3"));
        Step("ends", () =>
        {
            Stage.Click("MaskBtn");
            Stage.Run(0.7f);
            Assert.That(UIManager.Instance.GetUICount(), Is.Zero);
        });
    }

    private void GoOn(string side, string speaker, string line)
    {
        // The side picks which pair of text fields is read. Speaker and line are compared together
        // after half a second, so a right line under a wrong name fails too.
        Stage.Click("MaskBtn");
        Stage.Run(0.5f);
        Assert.That((Stage.Text($"{side}CurrentSpeak"), Stage.Text($"{side}SpeakContent")), Is.EqualTo((Texts.Get(speaker), Texts.Get(line))));
    }
}
