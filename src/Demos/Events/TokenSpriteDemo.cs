/*
 * Starts a chest rush beside an island event that is still preparing, puts two chests on the board
 * and gives the first a token sprite; the steps read the progress after a click and then take the
 * chests, the data and the buttons away.
 */
namespace Quillmere.Demos;

/// <summary>A chest rush on the board: marked chests, a token sprite, and the buttons of both slots.</summary>
public sealed class TokenSpriteDemo : RushDemo
{
    private readonly List<UIPiece> _chests = [];

    protected override void Open()
    {
        Begin(RushNames.Chest, tokens: 7);
        Begin(DataRush.TutorialIsland, isPreparing: true);
        ShowButtons(true);
        _chests.AddRange([Put("CH1_A"), Put("CH2_A")]);
        _chests[0].CreateTokenSprite();
    }

    protected override void Steps()
    {
        Step("collects", () =>
        {
            Stage.Click("TokenBtn");
            Stage.Run(1);
            Assert.That(Stage.Text("ActivityToKen/progress/Text"), Is.EqualTo("2/6"));
        });
        Step("ends", () =>
        {
            // The pieces go before the list is cleared, as the list is what leads to them.
            _chests.ForEach(chest => chest.Tile.RemovePiece(destroy: true));
            _chests.Clear();
            DataRush.Instance.ResetData(clearActivity: true, clearEvent: true);
            ShowButtons(false);
        });
    }
}
