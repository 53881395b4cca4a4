using System.Numerics;
using Engine.Assets;

namespace Engine.Drawing;

/// <summary>All that is drawn stands below one. It says which camera shows it, and in which layer.</summary>
public sealed class Canvas : Component
{
    private static readonly string[] Layers = ["Default", "UI1", "UI2", "UIMASK", "EF3"];

    private Camera? _camera;
    private bool _ownSorting;
    private int _layer;
    private int _order;
    private bool _wasAdded;
    private Placement? _before;

    /// <summary>Null: fits the window. What lies on the board names its camera here, also when it only gets a canvas for its sorting.</summary>
    public Camera? Camera
    {
        get => _camera;
        set
        {
            MustLive();
            _camera = value;
            FitWindow();
        }
    }

    /// <summary>Drawn by layer and order, in place of its turn in the tree.</summary>
    public bool OwnSorting
    {
        get => _ownSorting;
        set => Sort(ref _ownSorting, value);
    }

    /// <summary>"Default", "UI1", "UI2", "UIMASK" or "EF3", from the back to the front.</summary>
    public string SortingLayer
    {
        get => Layers[_layer];
        set
        {
            int layer = Array.IndexOf(Layers, value);
            if (layer < 0)
                throw new ArgumentException($"There is no sorting layer \"{value}\"; near it: {NearNames.To(value, Layers)}.", nameof(value));
            Sort(ref _layer, layer);
        }
    }

    /// <summary>Among the canvases of its layer; higher ones are drawn in front.</summary>
    public int Order
    {
        get => _order;
        set => Sort(ref _order, value);
    }

    /// <summary>False: touches go through everything that this canvas draws.</summary>
    public bool Touchable { get; set; } = true;

    /// <summary>The camera that shows it.</summary>
    internal Camera Eye => _camera == null ? Camera.Window : _camera;

    internal CanvasContent Content { get; } = new();

    /// <summary>The canvas that draws what stands at this place; the nearest one upwards.</summary>
    internal static Canvas? Around(Transform? place)
    {
        for (Transform? at = place; at is not null; at = at.Parent)
        {
            IReadOnlyList<Component> components = at.Host.Components;
            for (int i = 0; i < components.Count; i++)
            {
                if (components[i] is Canvas { Enabled: true, IsDestroyed: false } canvas)
                    return canvas;
            }
        }
        return null;
    }

    /// <summary>Orders canvases with a sorting of their own, from the back to the front.</summary>
    internal static int Compare(Canvas left, Canvas right) =>
        left._layer != right._layer ? left._layer.CompareTo(right._layer) : left._order.CompareTo(right._order);

    /// <summary>The outermost canvas that fits the window is as large as the window. When it stops being the outermost, it gets its own size back.</summary>
    internal void FitWindow()
    {
        if (!_wasAdded)
            return;
        Canvas? around = Around(Transform.Parent);
        if (Eye == Camera.Window && (around == null || around.Eye != Camera.Window))
        {
            _before ??= Placement.Of(RectTransform);
            var middle = new Vector2(0.5f, 0.5f);
            new Placement(middle, middle, middle, Vector2.Zero, Screen.Size / Screen.Ratio).Give(RectTransform);
        }
        else if (_before is { } before)
        {
            before.Give(RectTransform);
            _before = null;
        }
    }

    protected override void OnAdded()
    {
        _wasAdded = true;
        CanvasTree.Current.Add(this);
        FitWindow();
    }

    // Changes below an inactive object are not reported, so everything is gathered anew.
    protected override void OnSwitchedOn() => Content.Forget();

    protected override void OnDestroy() => CanvasTree.Current.Remove(this);

    private protected override void OnEnabledChanged() => World.Current.DrawingChanged(Host);

    private void Sort<T>(ref T member, T value)
    {
        if (EqualityComparer<T>.Default.Equals(member, value))
            return;
        MustLive();
        member = value;
        if (_wasAdded)
            World.Current.DrawingChanged(Host);
    }

    private readonly record struct Placement(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 AnchoredPosition, Vector2 SizeDelta)
    {
        public static Placement Of(RectTransform rectangle) =>
            new(rectangle.AnchorMin, rectangle.AnchorMax, rectangle.Pivot, rectangle.Now.AnchoredPosition, rectangle.Now.SizeDelta);

        public void Give(RectTransform rectangle)
        {
            rectangle.AnchorMin = AnchorMin;
            rectangle.AnchorMax = AnchorMax;
            rectangle.Pivot = Pivot;
            rectangle.SizeDelta = SizeDelta;
            rectangle.AnchoredPosition = AnchoredPosition;
        }
    }
}
