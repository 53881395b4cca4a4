/*
 * Drives the island board through one scripted session: Open builds the board and its bar, and
 * Steps drags, pans, zooms, opens the list, changes the language and takes a piece away. The steps
 * build on each other, so their order matters. "scrolls and shows" needs the window that ListBtn
 * opened, and "takes it" needs the question that "asks" raised.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos.Meadow;

/// <summary>An island of 1,600 tiles and a thousand pieces, with a long list, a question, music and three languages.</summary>
public sealed class MeadowDemo : WindowDemo
{
    private static readonly (string Name, string Language)[] Languages = [("English", "English"), ("Deutsch", "German"), ("中文", "Simplified")];

    private MeadowBoard Board => Stage.All<MeadowBoard>().Single();

    protected override void Open()
    {
        Music.Play("quillmere");
        Templates.Make("Prefabs/Demos/Meadow").Add<MeadowBoard>().Tapped = Ask;

        SceneObject bar = Templates.Make("Prefabs/Demos/MeadowBar");
        bar.Child("ListBtn").Host.Require<Button>().Clicked = () => MeadowList.Open(Board);
        Dropdown language = bar.GetAll<Dropdown>().Single();
        language.Options = [.. Languages.Select(known => known.Name)];
        // The options keep the order of Languages, so an index serves both ways. FindIndex gives
        // -1 if the current language is not in the table.
        language.Value = Array.FindIndex(Languages, known => known.Language == Texts.Language);
        language.Changed = choice => Texts.Language = Languages[choice].Language;
    }

    protected override void Steps()
    {
        Step("moves a piece", () =>
        {
            UIPieceBase piece = Middle();
            // Column 18 is a multiple of 9, so MeadowPlan makes this cell a path and puts no piece
            // on it.
            Vector2 free = Camera.Main.ToScreen(BoardGrid.ToWorld(new GridCell(18, 21)));
            Stage.Drag($"{piece.Name}/Image", free);
            Stage.Run(0.5f);
            Assert.That(BoardGrid.CellAt(piece.Transform.Position), Is.EqualTo(new GridCell(18, 21)));
        });
        Step("looks around", () =>
        {
            Vector2 before = Camera.Main.Transform.Position;
            Vector2 path = Camera.Main.ToScreen(BoardGrid.ToWorld(new GridCell(18, 18)));
            Stage.Press(path);
            Stage.MoveTo(path + new Vector2(200, -100));
            Stage.Release();
            Assert.That(Camera.Main.Transform.Position, Is.Not.EqualTo(before));
            Stage.Scroll(3, path);
            Assert.That(Camera.Main.Size, Is.LessThan(470));
        });
        Step("lists what is there", () => Stage.Click("ListBtn"));
        Step("scrolls and shows", () =>
        {
            Stage.Scroll(-200, "List");
            Stage.Run(1);
            // Row100 is the last row that MeadowList can make, so this click also proves that the
            // list was filled. ShowBtn closes the window, which leaves the board free for the
            // steps after it.
            Stage.Click("Row100/ShowBtn");
        });
        Step("speaks German", () =>
        {
            Stage.Click("Language");
            // Options count from zero, so Option1 is German, the second entry of Languages.
            Stage.Click("Option1");
            Assert.That(Stage.Text("ListBtn/Text"), Is.EqualTo("Was steht hier?"));
        });
        Step("asks", () => Stage.Click($"{Middle().Name}/Image"));
        Step("takes it", () =>
        {
            int before = Board.Pieces.Count;
            Stage.Click("Yes");
            Assert.That(Board.Pieces, Has.Count.EqualTo(before - 1));
        });
    }

    private void Ask(UIPieceBase piece) =>
        UIMessageBoxLogic.Create(Texts.Get("demo.meadow.take"), MeessageType.YesAndNo, yes: () => Board.Take(piece));

    /// <summary>The piece nearest to the middle of the view.</summary>
    private UIPieceBase Middle() =>
        Board.Pieces.OrderBy(piece => Vector2.Distance(piece.Transform.Position, Camera.Main.Transform.Position)).First();
}
