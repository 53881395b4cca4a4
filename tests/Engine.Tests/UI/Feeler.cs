using System.Numerics;
using Engine.UI;

namespace Engine.Tests.UI;

/// <summary>Writes down every pointer event that reaches it.</summary>
internal sealed class Feeler : Component, IPointerPress, IPointerClick, IPointerDrag
{
    private readonly List<string> _felt = [];

    /// <summary>What it takes besides presses and clicks.</summary>
    public bool Drags { get; set; }

    public Action? WhenDragged { get; set; }

    public Action? WhenPressed { get; set; }

    /// <summary>All events since the last call, in one line.</summary>
    public string Read()
    {
        string line = string.Join(' ', _felt);
        _felt.Clear();
        return line;
    }

    void IPointerPress.OnPointerDown(Touch touch)
    {
        _felt.Add("down");
        WhenPressed?.Invoke();
    }

    void IPointerPress.OnPointerUp(Touch touch) => _felt.Add("up");

    void IPointerClick.OnPointerClick(Touch touch) => _felt.Add($"click{touch.ClickCount}");

    bool IPointerDrag.TakesDrag(Vector2 direction) => Drags;

    void IPointerDrag.OnDragBegin(Touch touch) => _felt.Add("begin");

    void IPointerDrag.OnDrag(Touch touch)
    {
        _felt.Add($"{touch.Delta.X:0}");
        WhenDragged?.Invoke();
    }

    void IPointerDrag.OnDragEnd(Touch touch) => _felt.Add("end");
}
