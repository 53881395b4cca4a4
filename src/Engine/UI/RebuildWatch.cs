using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>Notes, while it is switched on, which objects of the whole game make a canvas gather or lay out anew.</summary>
public sealed class RebuildWatch : Component
{
    /// <summary>Each once, until the reader clears the list; some may be destroyed by then.</summary>
    public List<SceneObject> LaidOut { get; } = [];

    /// <inheritdoc cref="LaidOut"/>
    public List<SceneObject> Gathered { get; } = [];

    protected override void OnSwitchedOn() => World.Current.Service<Tap>().Add(this);

    protected override void OnSwitchedOff() => World.Current.Service<Tap>().Remove(this);

    /// <summary>Stands between the world and its canvases and layouts only while somebody watches, so that nobody else pays for it.</summary>
    private sealed class Tap : IDrawingWatcher, ILayoutWatcher
    {
        private readonly List<RebuildWatch> _watches = [];
        private readonly CanvasTree _canvases = CanvasTree.Current;
        private readonly Layouts _layouts = World.Current.Service<Layouts>();

        public void Add(RebuildWatch watch)
        {
            _watches.Add(watch);
            (World.Current.Drawings, World.Current.Layouts) = (this, this);
        }

        public void Remove(RebuildWatch watch)
        {
            _watches.Remove(watch);
            if (_watches.Count == 0)
                (World.Current.Drawings, World.Current.Layouts) = (_canvases, _layouts);
        }

        public void Changed(SceneObject changed)
        {
            _canvases.Changed(changed);
            foreach (RebuildWatch watch in _watches)
                Note(watch.Gathered, changed);
        }

        public void Changed(RectTransform rectangle)
        {
            _layouts.Changed(rectangle);
            if (!_layouts.IsCause(rectangle))
                return;
            foreach (RebuildWatch watch in _watches)
                Note(watch.LaidOut, rectangle.Host);
        }

        public void Furnish(SceneObject root) => _canvases.Furnish(root);

        public Vector2 ScreenToWorld(SceneObject where, Vector2 screenPoint) => _canvases.ScreenToWorld(where, screenPoint);

        public void Settle() => _layouts.Settle();

        private static void Note(List<SceneObject> causes, SceneObject cause)
        {
            if (!causes.Contains(cause))
                causes.Add(cause);
        }
    }
}
