using System.Numerics;
using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>One of the arrows with which a window points at something.</summary>
internal sealed class GuideArrow
{
    private const string Key = "effects_UI_Arrowtip";

    private SceneObject? _shown;
    private int _count;

    /// <returns>Hides this arrow, but none that has taken its place.</returns>
    public Action Show(Vector2 place, Transform? parent, int angle)
    {
        if (parent == null)
            parent = LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide);
        Hide();
        _shown = PiecePool.Instance.GeneratePiece(Key, parent);
        var rectangle = (RectTransform)_shown.Transform;
        rectangle.AnchoredPosition = place;
        rectangle.LocalRotation = angle;
        UIManager.Instance.ArrowShown.Send();
        int number = ++_count;
        return () =>
        {
            if (number == _count)
                Hide();
        };
    }

    public void Hide()
    {
        // It may have gone together with what it pointed at.
        if (_shown != null)
            PiecePool.Instance.PushPiece(Key, _shown);
        _shown = null;
    }
}
