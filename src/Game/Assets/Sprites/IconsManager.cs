using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Knows where and how large the picture of a piece sits in a window's cell.</summary>
public sealed class IconsManager : Singleton<IconsManager>
{
    private Dictionary<string, IconObject> _byName = [];

    /// <summary>In the order of the table.</summary>
    public IReadOnlyList<IconObject> iconObjects { get; private set; } = [];

    public void Init() => LoadData();

    public void LoadData()
    {
        iconObjects = GameTables.Icon.Rows();
        _byName = new Dictionary<string, IconObject>(iconObjects.Count, StringComparer.Ordinal);
        foreach (IconObject icon in iconObjects)
            _byName.TryAdd(icon.SpriteName, icon);
    }

    /// <summary>Null if a picture keeps its own size and place.</summary>
    public IconObject? GetIconObject([ContentName(ContentKind.Sprite, Except = PictureNames.Shared)] string spriteName)
    {
        PieceType? row = PieceTypesManager.Instance.GetPieceTypeByObid(spriteName);
        return _byName.GetValueOrDefault(row is null ? spriteName : PictureNames.Of(row, spriteName));
    }
}
