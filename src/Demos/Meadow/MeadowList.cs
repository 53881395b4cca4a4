/*
 * Fills a window with up to a hundred rows copied from a sample, each tied to one piece of the
 * board. Both the mask and the close button destroy the window, and so does a row's button after
 * it has shown its piece.
 */
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos.Meadow;

/// <summary>A window that names a hundred pieces of the demo island and leads to each. It shows the engine layer alone, so it has no view.</summary>
internal static class MeadowList
{
    private const int Rows = 100;

    public static void Open(MeadowBoard board)
    {
        SceneObject window = Templates.Make("Prefabs/Demos/MeadowList");
        window.Child("Mask").Host.Require<Button>().Clicked = window.Destroy;
        window.Child("Window/CloseBtn").Host.Require<Button>().Clicked = window.Destroy;
        SceneObject list = window.Child("Window/List/Content").Host;
        SceneObject sample = list.Child("Row").Host;
        int number = 0;
        IEnumerable<UIPieceBase> named = board.Pieces.Where(piece => Texts.Find(NameOf(piece)) is not null);
        // One piece of each name comes first, then all named pieces in board order until the rows
        // are full. The first ones can therefore appear twice: a, a, b gives a, b, a, a, b.
        foreach (UIPieceBase piece in named.DistinctBy(NameOf).Concat(named).Take(Rows))
        {
            SceneObject row = sample.Copy(list);
            row.Name = $"Row{++number}";
            row.Active = true;
            row.Child("Icon").Host.Require<Image>().Sprite = piece.uiImage.Sprite;
            row.Child("Name").Host.Require<Label>().Key = NameOf(piece);
            row.Child("ShowBtn").Host.Require<Button>().Clicked = () =>
            {
                board.Show(piece);
                window.Destroy();
            };
        }
    }

    private static string NameOf(UIPieceBase piece) => $"piece.name.{piece.uiImage.Sprite?.Name}";
}
