using System.Numerics;

namespace Engine.Drawing;

/// <summary>Knows all canvases of the game and their cameras, and in which order they are drawn.</summary>
internal sealed class CanvasTree : IDrawingWatcher
{
    private readonly List<Canvas> _canvases = [];
    private readonly List<(Canvas Canvas, int Turn)> _sorted = [];
    private Camera? _sceneCamera;
    private Camera? _windowCamera;
    private Vector2 _screen;
    private bool _isStale = true;

    public static CanvasTree Current => World.Current.Service<CanvasTree>();

    public Camera SceneCamera => Furnished(ref _sceneCamera);

    public Camera WindowCamera => Furnished(ref _windowCamera);

    /// <summary>The canvases with a sorting of their own, from the back to the front. All others are drawn as parts of these.</summary>
    public List<(Canvas Canvas, int Turn)> Sorted
    {
        get
        {
            if (_isStale)
                Sort();
            return _sorted;
        }
    }

    public void Furnish(SceneObject root)
    {
        _sceneCamera = new SceneObject("Camera", root).Add<Camera>();
        root.Add(new Canvas { Camera = _sceneCamera });
        if (_windowCamera is not null)
            return;
        _windowCamera = new Camera { FitsWindow = true };
        new SceneObject("Window camera", root) { KeepAcrossScenes = true }.Add(_windowCamera);
    }

    public void Changed(SceneObject changed)
    {
        _isStale = true;
        Canvas? canvas = Canvas.Around(changed.Transform);
        if (canvas is null)
            return;
        if (!ReferenceEquals(canvas.Host, changed))
        {
            canvas.Content.Changed(changed.Transform, canvas);
            return;
        }
        canvas.Content.Forget();
        // This canvas itself came or has another turn or parent, which concerns the one around it.
        canvas.FitWindow();
        if (Canvas.Around(changed.Transform.Parent) is { } around)
            around.Content.Changed(changed.Transform, around);
    }

    public Vector2 ScreenToWorld(SceneObject where, Vector2 screenPoint) => Camera.Of(where).ToWorld(screenPoint);

    public void Add(Canvas canvas) => _canvases.Add(canvas);

    public void Remove(Canvas canvas) => _canvases.Remove(canvas);

    /// <summary>Gives the canvases their new size after the window got another one.</summary>
    public void FitWindow()
    {
        if (_screen == Screen.Size)
            return;
        _screen = Screen.Size;
        foreach (Canvas canvas in _canvases)
            canvas.FitWindow();
    }

    private static Camera Furnished(ref Camera? camera)
    {
        _ = World.Current.Root; // Brings its cameras along.
        return camera!;
    }

    private void Sort()
    {
        _isStale = false;
        _sorted.Clear();
        if (Canvas.Around(World.Current.Root.Transform) is { } outermost)
        {
            _sorted.Add((outermost, 0));
            Follow(outermost);
        }
        _sorted.Sort(static (left, right) =>
        {
            int order = Canvas.Compare(left.Canvas, right.Canvas);
            return order == 0 ? left.Turn.CompareTo(right.Turn) : order;
        });
    }

    private void Follow(Canvas around)
    {
        around.Content.Refresh(around);
        foreach (Canvas canvas in around.Content.CanvasesBelow)
        {
            if (canvas.OwnSorting)
                _sorted.Add((canvas, _sorted.Count));
            Follow(canvas);
        }
    }
}
