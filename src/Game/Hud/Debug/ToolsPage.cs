/*
 * Runs the developer tools behind the buttons of this page and shows how far the asset update has
 * come. A click first meets the tools that work without a board; other names go on to the private
 * OnClick, but only while UIMap.Current is there. Names that neither switch knows have no effect.
 */
using System.Globalization;
using Engine;
using Pelmor;

namespace Quillmere;

/// <summary>The second page of the debug panel: tools for those who build the game. Without the main island, what concerns it does nothing.</summary>
public sealed partial class ToolsPage : UIPart
{
    protected override void OnAdded()
    {
        // Written once here, so that the text is filled before the first change is announced.
        ShowUpdate();
        Listen(AssetUpdate.Instance.Changed, ShowUpdate);
    }

    protected override void OnClick(string name)
    {
        // Read once, so the board that is tested below is the one that is handed on.
        UIMap? board = UIMap.Current;
        switch (name)
        {
            case Buttons.assertBtn when m_assertInputField.Text.Length > 0:
                AssertDialog.AssertMessageBox(m_assertInputField.Text);
                break;
            case Buttons.fpsBtn:
                ShowFPS.Switch();
                break;
            case Buttons.updateBtn:
                AssetUpdate.Instance.Run();
                break;
            case Buttons.testTimeBtn:
                // The new component logs in its first frame. Its budget of 2000 pays 1620 for ten
                // steps, and the remaining 380 covers the last cost of 200, so the line reads "10
                // 1".
                new SceneObject(nameof(TestTime), Host).Add<TestTime>();
                break;
            // Must stay last, since it takes whatever name is left over.
            case not null when board != null:
                OnClick(name, board);
                break;
        }
    }

    private void ShowUpdate() => m_updateText.Text = AssetUpdate.Instance.Progress;

    private void OnClick(string name, UIMap board)
    {
        switch (name)
        {
            case Buttons.areaBtn:
                board.TestClearFogAndUnlockArea(m_areaInputField.Text.Trim());
                break;
            case Buttons.lootBtn:
                // "a,, b" gives a and b; an empty field gives an empty array, and the call is
                // still made.
                board.LootPieces(start: null, m_lootInputField.Text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries));
                break;
            // Spaces around the number and a leading sign are accepted; with other text the click
            // does nothing.
            case Buttons.bigBtn when int.TryParse(m_bigLevelInputField.Text, CultureInfo.InvariantCulture, out int level):
                board.CreateFourGrassPiece(m_bigInputField.Text.Trim(), level);
                break;
            case Buttons.matchBtn:
                PieceManager.MatchCameraQuickGo();
                break;
            case Buttons.pictureBtn:
                DevTools.MakeBackground();
                break;
            case Buttons.housesBtn:
                DevTools.RandomPiece(board);
                break;
            case Buttons.fillBtn:
                DevTools.RandomPiece2(board);
                break;
        }
    }
}
