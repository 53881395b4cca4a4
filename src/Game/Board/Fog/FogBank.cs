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
    private readonly List<Carpet> _lifting = [];
    private bool _hasChanged;
    private Vector2 _drift;

    /// <summary>Units a second by which the bank drifts below its edge; set in the template.</summary>
    public Vector2 Speed { get; set; }

    private Carpet Carpet => field == null ? field = Host.Require<Carpet>() : field;

    /// <summary>Thick fog lies on this tile. Its own view shows the edge, if it is there.</summary>
    public void Cover(GridCell cell, UIFog fog) => _hasChanged |= _thick.TryAdd(cell, fog);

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
        foreach (Carpet part in _lifting)
            part.Start = Carpet.Start;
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
            fog.ShowEdge(TileSides.Of(cell, beside => !_shown.Contains(beside)), IsOpenLand(cell.Step(-1, 0)) || IsOpenLand(cell.Step(0, -1)));
    }

    private bool IsOpenLand(GridCell cell) => !_shown.Contains(cell) && UIControl.Shown.Board is GameBoard board && board.HasGround(cell);

    /// <summary>Lets a part of the bank fade, sooner than the edge that hides where it ends.</summary>
    private void Lift(IEnumerable<GridCell> gone)
    {
        // With the tiles beside them, so that no gap opens before the new edge has grown.
        HashSet<GridCell> cells = [.. gone.SelectMany(cell => new[] { cell, cell.Step(-1, 0), cell.Step(0, -1), cell.Step(0, 1), cell.Step(1, 0) }).Where(_shown.Contains)];
        Carpet part = new SceneObject("Lifting", Host).Add<Carpet>();
        (part.Sprite, part.Start, part.Areas) = (Carpet.Sprite, Carpet.Start, FogAreas.Find(cells));
        _lifting.Add(part);
        part.FadeTo(0, UIFog.SecondsOfLifting / 2).Ease(Eases.InOutSine).Done(() =>
        {
            _lifting.Remove(part);
            part.Host.Destroy();
        });
    }
}
