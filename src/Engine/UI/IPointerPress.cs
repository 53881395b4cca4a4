using System.Numerics;

namespace Engine.UI;

/// <summary>A component that hears when a finger goes down on its object and up again.</summary>
public interface IPointerPress
{
    void OnPointerDown(Touch touch);

    /// <summary>Exactly one for each <see cref="OnPointerDown"/>, wherever the finger is by then.</summary>
    void OnPointerUp(Touch touch);
}

/// <summary>A component that hears of clicks on its object.</summary>
public interface IPointerClick
{
    void OnPointerClick(Touch touch);
}

/// <summary>A component that takes drags which begin on its object or below it.</summary>
public interface IPointerDrag
{
    /// <summary>False leaves a drag that begins in this direction to the objects above.</summary>
    bool TakesDrag(Vector2 direction) => true;

    void OnDragBegin(Touch touch);

    void OnDrag(Touch touch);

    void OnDragEnd(Touch touch);
}
