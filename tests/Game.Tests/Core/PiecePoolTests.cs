/*
 * Checks that PiecePool hands out returned objects again in a clean state, and that clearing it
 * spreads the destruction over frames. The tests take objects with Generate, give them back under
 * the same key with PushPiece, and compare identity, state and Count.
 */
using System.Numerics;
using Engine;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Core;

public sealed class PiecePoolTests
{
    private const string Key = "effects_chestopen";

    private Stage _stage = null!;
    private SceneObject _parent = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _parent = new SceneObject("Board");
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void AnObjectComesBackAsGoodAsNew()
    {
        SceneObject first = Generate();
        SceneObject second = Generate();
        // Rotation and scale are spoiled on purpose; the next Generate must reset both.
        first.Transform.LocalRotation = 30;
        first.Transform.SetScale(2);
        PiecePool.Instance.PushPiece(Key, first);
        // The second return of the same object must be ignored, or two callers would later share
        // it.
        PiecePool.Instance.PushPiece(Key, first);
        PiecePool.Instance.PushPiece(Key, second);

        SceneObject again = Generate();
        Assert.That(again, Is.SameAs(first));
        Assert.That((again.Active, again.Name, again.Transform.Parent), Is.EqualTo((true, Key, _parent.Transform)));
        Assert.That((again.Transform.LocalPosition, again.Transform.LocalRotation, again.Transform.LocalScale), Is.EqualTo((new Vector2(3, 4), 0f, Vector2.One)));
        Assert.That(Generate(), Is.SameAs(second), "what was given back twice is one object");
    }

    /// <summary>
    /// Without force, 49 waiting objects are left alone and 50 are cleared; with force a single one
    /// is enough.
    /// </summary>
    [TestCase(49, false, 49)]
    [TestCase(50, false, 0)]
    [TestCase(1, true, 0)]
    public void ClearingTakesOneObjectAFrame(int waiting, bool isForced, int left)
    {
        // All are taken before any is returned, since otherwise the same object would come round
        // again.
        SceneObject[] pieces = [.. Enumerable.Range(0, waiting).Select(_ => Generate())];
        foreach (SceneObject piece in pieces)
            PiecePool.Instance.PushPiece(Key, piece);
        PiecePool.Instance.ResetCacheNow(isForced);

        Assert.That(PiecePool.Instance.Count, Is.EqualTo(left));
        if (left > 0)
            return;
        // Count is 0 at once, but only one object is destroyed by now; the others follow during
        // the second that runs below.
        Assert.That(pieces.Count(piece => piece.IsDestroyed), Is.EqualTo(1));
        PiecePool.Instance.PushPiece(Key, Generate());
        _stage.Run(1);
        Assert.That(pieces.All(piece => piece.IsDestroyed));
        Assert.That(PiecePool.Instance.Count, Is.EqualTo(1), "what came back meanwhile stays");
    }

    private SceneObject Generate() => PiecePool.Instance.GeneratePiece(Key, _parent.Transform, new Vector2(3, 4), "Effects");
}
