/*
 * Covers EffectPool, TemplatePool and the advance filling of EffectPool and PiecePool. Effects are
 * played or popped, run out on the Stage's clock or are pushed back, and the tests then ask
 * whether the next call returns the same object. They also check that destroyed, moving or twice
 * returned objects do no harm to later users.
 */
using System.Numerics;
using Engine;
using Engine.Motion;
using Engine.Testing;
using Engine.UI;
using Quillmere;

namespace Game.Tests.Core;

public sealed class PoolTests
{
    private const string Glow = "effects_harvestglow";

    private Stage _stage = null!;

    private static EffectPool Effects => EffectPool.Instance;

    [SetUp]
    public void Begin() => _stage = new Stage();

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void An_effect_ends_by_itself_and_may_be_shown_again()
    {
        SceneObject once = Effects.PlayEffect(Glow);
        SceneObject kept = Effects.PlayEffect(Glow, isPool: true);
        // The effect lasts about three seconds: at 2.9 both are still shown, at 3.1 both have
        // ended. The one played without isPool is destroyed, the other only switched off and kept.
        _stage.Run(2.9f);
        Assert.That((once.Active, kept.Active), Is.EqualTo((true, true)));

        _stage.Run(0.2f);

        Assert.That((once.IsDestroyed, kept.IsDestroyed, kept.Active), Is.EqualTo((true, false, false)));
        Assert.That(Effects.PlayLoopEffect(Glow, new(3, 4)), Is.SameAs(kept));
        Assert.That((kept.Active, kept.Transform.LocalPosition), Is.EqualTo((true, new Vector2(3, 4))));
    }

    /// <summary>It hangs on a piece that is merged, or on a scene that is left.</summary>
    [Test]
    public void An_effect_goes_with_what_it_hangs_on()
    {
        var piece = new SceneObject("piece");
        Effects.PlayEffect(Glow, parent: piece.Transform, isPool: true);
        // The effect is destroyed along with its parent. Running four seconds passes the moment at
        // which it would have gone back to the pool, and the next call must not receive the dead
        // object.
        piece.Destroy();
        _stage.Run(4);

        SceneObject next = Effects.PlayLoopEffect(Glow);

        Assert.That(next.IsDestroyed, Is.False);
    }

    [Test]
    public void What_moved_an_effect_before_does_not_go_on()
    {
        SceneObject effect = Effects.PlayLoopEffect(Glow);
        // The move would take five seconds and is given back after one. If it were still running,
        // X would not be zero a second after the effect is played again.
        effect.Transform.LocalMoveTo(new(100, 0), 5);
        _stage.Run(1);
        Effects.PushLoopEffect(Glow, effect);
        Effects.PushLoopEffect(Glow, effect);

        Assert.That(Effects.PlayLoopEffect(Glow), Is.SameAs(effect));
        _stage.Run(1);

        Assert.That(effect.Transform.LocalPosition.X, Is.Zero);
        Assert.That(Effects.PlayLoopEffect(Glow), Is.Not.SameAs(effect), "given back twice, it is there once");
    }

    [Test]
    public void Only_known_effects_are_popped_and_only_force_empties_the_pool()
    {
        // Popping an effect that has not been played yet gives null; STAR_FALL needs no such first
        // call.
        Assert.That(Effects.PopEffect(Glow), Is.Null);
        SceneObject trail = Effects.PopEffect(EffectPool.STAR_FALL)!; // Known from the start.
        _stage.Run(3.1f);
        Assert.That(trail.Active, Is.False);

        // An unforced reset spares the waiting effect. The forced one destroys it, and afterwards
        // even STAR_FALL can no longer be popped.
        Effects.ResetCacheNow();
        _stage.Run(0.1f);
        Assert.That(trail.IsDestroyed, Is.False);

        Effects.ResetCacheNow(isForce: true);
        _stage.Run(0.1f);
        Assert.That(trail.IsDestroyed);
        Assert.That(Effects.PopEffect(EffectPool.STAR_FALL), Is.Null);
    }

    [Test]
    public void A_list_gets_as_many_copies_as_it_needs_and_all_come_back()
    {
        var home = new SceneObject("home");
        SceneObject template = Templates.Make("Prefabs/Effects/" + Glow);
        var pool = new TemplatePool(template, home.Transform, maxCount: 5);
        // Seven objects are asked for although maxCount is 5: all seven must be different, and all
        // seven are taken back.
        SceneObject[] rows = [.. Enumerable.Range(0, 7).Select(_ => pool.GetObject())];
        Assert.That(rows.Distinct().Count(row => row.Active), Is.EqualTo(7));

        Assert.That(rows.Select(pool.PushObject), Is.All.True);
        // A copy that did not come from GetObject is refused, even though it stems from the same
        // template.
        Assert.That(pool.PushObject(template.Copy()), Is.False);

        SceneObject taken = pool.GetObject();
        pool.Clear();
        // Clear destroys the six that wait in the pool; the seventh is in use and stays alive.
        Assert.That(rows.Count(row => row.IsDestroyed), Is.EqualTo(6));
        Assert.That(taken.IsDestroyed, Is.False);
        Assert.That(pool.PushObject(null), Is.False);
    }

    [Test]
    public void Both_pools_can_be_filled_in_advance()
    {
        EffectPool.Instance.Init();
        PiecePool.Instance.Init();
        Assert.That(PiecePool.Instance.Count, Is.EqualTo(5));
        int made = _stage.All<Transform>().Count;

        Effects.PopEffect(EffectPool.STAR_FALL);
        SceneObject piece = PiecePool.Instance.GeneratePiece("UIPiece", new SceneObject("board").Transform);

        Assert.That((piece.Active, PiecePool.Instance.Count), Is.EqualTo((true, 4)));
        // Comparing the parent counts only what hangs directly on the pool, not the parts inside
        // each effect, and inactive: true includes those still waiting.
        Assert.That(Effects.Host.GetAll<Transform>(inactive: true).Count(effect => effect.Parent == Effects.Transform), Is.EqualTo(5));
    }
}
