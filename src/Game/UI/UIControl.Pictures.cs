using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <content>In which order things are drawn, and which pictures pieces share.</content>
public sealed partial class UIControl
{
    /// <summary>Takes something out of its turn in the drawing. Touches go through it, unless it had a canvas of its own.</summary>
    /// <param name="o">The object.</param>
    /// <param name="baseLayer">To this the next is added.</param>
    /// <param name="layer">Higher ones are drawn in front.</param>
    /// <param name="name">The sorting layer.</param>
    public static void SetSortingLayer(SceneObject o, int baseLayer, int layer, string name)
    {
        bool hadCanvas = o.Get<Canvas>() != null;
        SetSortingLayerAndRaycaster(o, baseLayer, layer, name);
        if (!hadCanvas)
            o.Require<Canvas>().Touchable = false;
    }

    /// <summary>The same for something that takes touches.</summary>
    /// <inheritdoc cref="SetSortingLayer"/>
    public static void SetSortingLayerAndRaycaster(SceneObject o, int baseLayer, int layer, string name)
    {
        Canvas canvas = o.GetOrAdd<Canvas>();
        canvas.SortingLayer = name;
        canvas.Order = baseLayer + layer;
        canvas.OwnSorting = true;
    }

    /// <summary>The pictures of a piece. Several levels of an obstacle or a pigment share theirs; all others have their own.</summary>
    public static string GetRealObid(string obid) => PieceGrammar.GetPieceInfo(obid) switch
    {
        { pieceType: Define.PieceType.OBSTACLE } piece => GetObstacleObid(piece.objType, piece.level),
        { pieceType: Define.PieceType.RESOURCE } piece => GetResourceObid(piece.objType, piece.level),
        _ => obid,
    };

    public static string GetObstacleObid(Define.BuildingType objType, int lv)
    {
        if (objType == Define.BuildingType.TT)
            return $"OB_A{lv}";
        int picture = lv switch { < 4 => 1, < 7 => 2, < 9 => 3, _ => 4 };
        return $"OB_{objType}{picture}";
    }

    public static string GetResourceObid(Define.BuildingType objType, int lv)
    {
        if (lv % 2 != 0)
            return $"HL{lv}_{objType}";
        int picture = lv switch { 6 => 4, 4 => 3, _ => 2 };
        return $"OB_{objType}{picture}";
    }
}
