/*
 * Follows a season on the island, from its first pieces through its quest to the clearing of a
 * cell. Open begins the season and places what the quest needs, and the steps then click through
 * the windows in the order in which they come up. Continue gives each window time to appear and to
 * leave, so a changed order of steps would click on buttons that are not there.
 */
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A sketch with its mark, the first token sprite, the season's quest, and the first cells of the season area.</summary>
public sealed class SeasonIsleDemo : SeasonDemo
{
    /// <summary>
    /// The badge is looked up anew at each use, since it stands for another cell once one is
    /// cleared.
    /// </summary>
    private UIFogUnlockSingle Badge => Stage.All<UIFogUnlockSingle>().Single();

    protected override void Open()
    {
        Begin("SeasonC");
        Camera.Main.Transform.Position = Island.Pieces.First(piece => piece.data.IsAvailable).Transform.Position;
        Put("SN_C4");
        Island.RandomCreatePiece("SN_C2");
        // When the demo is played again, the codex knows that one.
        SeasonQuest.BeginWith(PieceFactory.CreateKnown("SN_C11"));
    }

    protected override void Steps()
    {
        Step("the first row is paid", () => Windows.Story([SeasonQuest.Id], SeasonQuest.Id).Open());
        Step("the guests are announced", () => Continue("UITaskCompleted/ContinueBtn"));
        Step("the next special is asked for", () => Continue("UIStory/MaskBtn"));
        Step("the quest is in the list", () => Continue("UITaskNew/ContinueBtn"));
        Step("its page", () =>
        {
            // The sprite in the list is tapped directly, which opens the list from which the quest
            // is chosen.
            SeasonManager.Instance.rushActivitySpriteList.Shown.First().OnPointerClick();
            Continue(SeasonQuest.Id);
        });
        Step("the badge", () =>
        {
            Continue("UITaskMainInfo/CloseBtn");
            Camera.Main.Transform.Position = Badge.Transform.Position;
        });
        // Only the difference is added: with a price of 20 and 5 tokens in hand it would be 15.
        Step("enough tokens", () => DataSeason.Instance.UpdateToken(Badge.Price - DataSeason.Instance.datasave.token, onlyData: false));
        Step("the next cell", () =>
        {
            // The cell is noted before the click, because afterwards the badge already names the
            // next one.
            string cell = Badge.uid;
            Continue("ClearFogBtn");
            // Clearing takes longer than other clicks, so three seconds are added to the waits in
            // Continue.
            Stage.Run(3);
            Continue("OpenBtn");
            Assert.That(Badge.uid, Is.Not.EqualTo(cell));
        });
    }

    private void Continue(string button)
    {
        // The first wait lets the button's window arrive, and the second lets the click take
        // effect before the next step looks.
        Stage.Run(1.5f);
        Stage.Click(button);
        Stage.Run(1.5f);
    }
}
