/*
 * Holds one property of one component as a Vector4 while clips move it. The constructor finds the
 * component and stores its value as the rest; Show works out a new value and writes it, and LetGo
 * writes the rest back. Reading and writing pass through Value, which knows where each kind is
 * kept and leaves unused numbers at 0.
 */
using System.Numerics;
using Engine.Drawing;

namespace Engine.Motion;

/// <summary>A property that an animator moves. It knows how things were before, to put them back.</summary>
internal sealed class HeldProperty
{
    private readonly TrackKind _kind;
    private readonly Component _target;
    /// <summary>
    /// Read once, in the constructor, so the object must be created before a clip has changed the
    /// property.
    /// </summary>
    private readonly Vector4 _rest;
    /// <summary>
    /// What Show wrote last, not what the component holds now; changes made by others do not appear
    /// here.
    /// </summary>
    private Vector4 _now;

    public HeldProperty(TrackKind kind, Transform target)
    {
        _kind = kind;
        // A missing CanvasGroup is added; the other components must be there already, or Need
        // throws. Move, Scale, Turn and Active work on the transform itself.
        _target = kind switch
        {
            TrackKind.Alpha => target.Host.GetOrAdd<CanvasGroup>(),
            TrackKind.Color => Need<Graphic>(target),
            TrackKind.Fill => Need<Image>(target),
            TrackKind.Values => (Component)Need<IAnimatedValues>(target),
            _ => target,
        };
        // Value goes by _kind and _target, so both must be set first.
        _rest = Value;
        _now = _rest;
    }

    /// <summary>The clip has brought it back to where it was, so others may change it now.</summary>
    public bool IsAtRest => _now == _rest;

    private Vector4 Value
    {
        get => _kind switch
        {
            TrackKind.Move => new Vector4(Place, 0, 0),
            TrackKind.Scale => new Vector4(_target.Transform.LocalScale, 0, 0),
            TrackKind.Turn => new Vector4(_target.Transform.LocalRotation, 0, 0, 0),
            TrackKind.Alpha => new Vector4(((CanvasGroup)_target).Alpha, 0, 0, 0),
            TrackKind.Color => ToVector(((Graphic)_target).Color),
            TrackKind.Fill => new Vector4(((Image)_target).Fill, 0, 0, 0),
            TrackKind.Values => ((IAnimatedValues)_target).Values,
            _ => new Vector4(_target.Active ? 1 : 0, 0, 0, 0),
        };

        set
        {
            switch (_kind)
            {
                case TrackKind.Move:
                    Place = value.AsVector2();
                    break;
                case TrackKind.Scale:
                    _target.Transform.LocalScale = value.AsVector2();
                    break;
                case TrackKind.Turn:
                    _target.Transform.LocalRotation = value.X;
                    break;
                case TrackKind.Alpha:
                    ((CanvasGroup)_target).Alpha = value.X;
                    break;
                case TrackKind.Color:
                    ((Graphic)_target).Color = new Color(value.X, value.Y, value.Z, value.W);
                    break;
                case TrackKind.Fill:
                    ((Image)_target).Fill = value.X;
                    break;
                case TrackKind.Values:
                    ((IAnimatedValues)_target).Values = value;
                    break;
                default:
                    _target.Active = value.X > 0.5f;
                    break;
            }
        }
    }

    // From its anchor, so that it stays right when its parent changes its size.
    private Vector2 Place
    {
        get => _target.Transform is RectTransform rectangle ? rectangle.AnchoredPosition : _target.Transform.LocalPosition;
        set
        {
            if (_target.Transform is RectTransform rectangle)
                rectangle.AnchoredPosition = value;
            else
                _target.Transform.LocalPosition = value;
        }
    }

    public bool Is(TrackKind kind, Transform target) => kind == _kind && _target.Transform == target;

    public void Show(Vector4 value)
    {
        if (_target.IsDestroyed)
            return;
        // Reckoned from the rest and not from the last value, so that repeated calls do not add
        // up: a rest of 10,20 moved by 5,0 is 15,20 each time, and a scale of 2 with 1.5 is 3. The
        // other kinds take the value as it is.
        _now = _kind switch
        {
            TrackKind.Move or TrackKind.Turn => _rest + value,
            TrackKind.Scale => _rest * value,
            _ => value,
        };
        Value = _now;
    }

    /// <summary>Puts it back to how it was.</summary>
    public void LetGo()
    {
        // At rest it writes nothing, so that what others have set in the meantime stays.
        if (!_target.IsDestroyed && !IsAtRest)
            Value = _rest;
    }

    private static Vector4 ToVector(Color color) => new(color.R, color.G, color.B, color.A);

    private static T Need<T>(Transform target)
        where T : class =>
        target.Host.Get<T>() ?? throw new InvalidOperationException($"A clip needs an {typeof(T).Name} on \"{target.Name}\".");
}
