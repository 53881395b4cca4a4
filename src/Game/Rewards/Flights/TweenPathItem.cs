using System.Numerics;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>Leads objects along a way that is laid out in its template.</summary>
public sealed class TweenPathItem : Component
{
    /// <summary>The way that was laid out last; null before the first one.</summary>
    public static TweenPathItem? Instance => Last.Instance.Way;

    /// <summary>Seconds for the whole way.</summary>
    public float tweenTimer { get; set; } = 1;

    public Curve curve { get; set; } = Curve.Parse("0:0 1:1");

    /// <summary>Objects along the way. The first stands where this one does, wherever the template has it.</summary>
    public required IReadOnlyList<Transform> paths { get; init; }

    /// <summary>Moves an object between two places of the world, through the points of the way that lie between its ends.</summary>
    /// <param name="trans">What moves.</param>
    /// <param name="startPos">In place of the first point.</param>
    /// <param name="endPos">In place of the last point.</param>
    /// <param name="complete">Runs when it is there.</param>
    public void SetMove(Transform trans, Vector2 startPos, Vector2 endPos, Action? complete = null)
    {
        Vector2 shift = Transform.Position - paths[0].Position;
        trans.Position = startPos;
        trans.PathTo([.. paths.Skip(1).SkipLast(1).Select(point => point.Position + shift), endPos], tweenTimer, curved: true)
            .Ease(curve).Done(() => complete?.Invoke());
    }

    protected override void OnFirstFrame() => Last.Instance.Way = this;

    private sealed class Last : Singleton<Last>
    {
        public TweenPathItem? Way { get; set; }
    }
}
