using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The thick fog of a board, which lies over its tiles as one wide bank.</summary>
public sealed class FogBank : Component
{
    private const float Step = 0.25f;

    private readonly Dictionary<GridCell, UIFog> _thick = [];
    private readonly HashSet<GridCell> _shown = [];
    private bool _hasChanged;
    private Vector2 _drift;

    /// <summary>Units a second by which the bank drifts below its edge; set in the template.</summary>
    public Vector2 Speed { get; set; }

    private Carpet Carpet => field == null ? field = Host.Require<Carpet>() : field;

    /// <summary>Thick fog lies on this tile. Its own view shows the edge, if it is there.</summary>
    public void Cover(GridCell cell, UIFog fog)
    {
        _thick[cell] = fog;
        _hasChanged = true;
    }

    /// <summary>The fog of a tile has become thin or is about to lift.</summary>
    public void Uncover(GridCell cell) => _hasChanged |= _thick.Remove(cell);

    protected override void OnFrame()
    {
        Vector2 size = Carpet.Sprite is { } picture ? picture.Size : Vector2.One;
        _drift += Speed * Time.Delta;
        // After one picture it looks as before.
        _drift = new Vector2(_drift.X % size.X, _drift.Y % size.Y);
        // Nobody sees such small steps, and between them a still view need not be drawn anew.
        Carpet.Start = new Vector2(MathF.Round(_drift.X / Step), MathF.Round(_drift.Y / Step)) * Step;
    }

    protected override void OnLateFrame()
    {
        if (!_hasChanged)
            return;
        _hasChanged = false;
        List<GridCell> gone = [.. _shown.Where(cell => !_thick.ContainsKey(cell))];
        if (gone.Count > 0)
            Lift(gone);
        _shown.Clear();
        _shown.UnionWith(_thick.Keys);
        Carpet.Areas = FogAreas.Find(_shown);
        foreach ((GridCell cell, UIFog fog) in _thick)
        {
            fog.ShowEdge(
                backLeft: !_shown.Contains(cell.Step(-1, 0)),
                backRight: !_shown.Contains(cell.Step(0, -1)),
                frontLeft: !_shown.Contains(cell.Step(0, 1)),
                frontRight: !_shown.Contains(cell.Step(1, 0)));
        }
    }

    /// <summary>Lets a part of the bank fade, over the pieces that have appeared there.</summary>
    private void Lift(IEnumerable<GridCell> gone)
    {
        // With the tiles beside them, so that no gap opens before the new edge has grown.
        HashSet<GridCell> cells = [.. gone.SelectMany(cell => new[] { cell, cell.Step(-1, 0), cell.Step(0, -1), cell.Step(0, 1), cell.Step(1, 0) }).Where(_shown.Contains)];
        Carpet rest = new SceneObject("LiftingFog", UIGame.Instance.uiFogParent.Host).Add<Carpet>();
        (rest.Sprite, rest.Start, rest.Areas) = (Carpet.Sprite, Carpet.Start, FogAreas.Find(cells));
        rest.FadeTo(0, UIFog.SecondsOfLifting).Ease(Eases.InOutSine).Done(rest.Host.Destroy);
    }
}
