using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos.Meadow;

/// <summary>A window that names a hundred pieces of the demo island and leads to each.</summary>
internal static class MeadowList
{
    private const int Rows = 100;

    public static void Open(MeadowBoard board)
    {
        SceneObject window = Templates.Make("Prefabs/Demos/MeadowList");
        window.Transform.FindBelow("Mask")!.Host.Get<Button>()!.Clicked = window.Destroy; // All of these stand in the template.
        window.Transform.FindBelow("CloseBtn")!.Host.Get<Button>()!.Clicked = window.Destroy;
        SceneObject sample = window.Transform.FindBelow("Row")!.Host;
        int number = 0;
        IEnumerable<UIPieceBase> named = board.Pieces.Where(piece => Texts.Find(NameOf(piece)) is not null);
        foreach (UIPieceBase piece in named.DistinctBy(NameOf).Concat(named).Take(Rows))
        {
            SceneObject row = sample.Copy(sample.Transform.Parent!.Host);
            row.Name = $"Row{++number}";
            row.Active = true;
            row.Transform.Child("Icon")!.Host.Get<Image>()!.Sprite = piece.uiImage!.Sprite;
            row.Transform.Child("Name")!.Host.Get<Label>()!.Key = NameOf(piece);
            row.Transform.Child("ShowBtn")!.Host.Get<Button>()!.Clicked = () =>
            {
                board.Show(piece);
                window.Destroy();
            };
        }
    }

    private static string NameOf(UIPieceBase piece) => $"piece.name.{piece.uiImage!.Sprite!.Name}"; // The board gave it a picture.
}
