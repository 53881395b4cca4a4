/*
 * Checks how Curve turns a text of seconds:value keys into values over time, and how it refuses
 * misspelt text. It also checks the named eases, which must lead from 0 to 1 whatever they do in
 * between, since OutBack and its like overshoot on the way.
 */
using Engine.Motion;

namespace Engine.Tests.Motion;

public sealed class CurveTests
{
    /// <summary>
    /// Two keys give 0.75 at half time, not 0.5, since the curve slows towards its end; a key at
    /// 0.5:0.5 is still met exactly. Double spaces and line breaks part keys too.
    /// </summary>
    [TestCase("0:0 0.3:1.2 1:1", 0, 0)]
    [TestCase("0:0 0.3:1.2 1:1", 0.3f, 1.2f)]
    [TestCase("0:0 0.3:1.2 1:1", 1, 1)]
    [TestCase("0.5:2 1:3", 0.1f, 2, TestName = "before the first key it stands still")]
    [TestCase("0.5:2 1:3", 7, 3, TestName = "after the last key it stands still")]
    [TestCase("0:5", 0.5f, 5, TestName = "one key is one value")]
    [TestCase("0:0 1:1", 0.5f, 0.75f, TestName = "it comes to rest softly")]
    [TestCase("0:0  0.5:0.5\n1:1", 0.5f, 0.5f, TestName = "it goes through its keys")]
    public void Values(string keys, float time, float value) =>
        Assert.That(Curve.Parse(keys).At(time), Is.EqualTo(value).Within(1e-5));

    [Test]
    public void It_never_goes_beyond_its_keys_and_never_stops_between_rising_ones()
    {
        // The steep rise from 0.1 to 0.9 between flat stretches is where a smooth curve would
        // easily overshoot.
        var curve = Curve.Parse("0:0 0.1:0.1 0.2:0.9 1:1");
        float last = 0;
        // The loop stops short of 1, where the value is 1 and LessThan(1) would fail.
        for (float time = 0.01f; time < 0.99f; time += 0.01f)
        {
            float value = curve.At(time);
            Assert.That(value, Is.GreaterThan(last).And.LessThan(1));
            last = value;
        }
    }

    [TestCase("0:0 0.5", "\"0.5\" is no key; write seconds:value, such as 0.3:1.2")]
    [TestCase("0:0 0,5:1", "\"0,5\" is no number")]
    [TestCase("0:0 1:1 0.5:2", "the key \"0.5:2\" comes too late; the times must rise")]
    [TestCase(" ", "here a key is missing, such as 0:1")]
    public void Misspelt_curves_name_the_cure(string keys, string message) =>
        Assert.That(() => Curve.Parse(keys), Throws.TypeOf<FormatException>().With.Message.EqualTo(message));

    [Test]
    public void Every_ease_leads_from_start_to_end()
    {
        foreach (string name in new[] { "Linear", "InOutSine", "OutQuad", "InOutQuad", "InOutCubic", "InBack", "OutBack", "OutElastic", "OutBounce" })
        {
            Ease ease = Eases.Named(name);
            Assert.That((ease(0), ease(1)), Is.EqualTo((0f, 1f)).Within(1e-5f), name);
        }
        Assert.That(() => Eases.Named("OutBak"), Throws.TypeOf<FormatException>().With.Message.EqualTo("there is no ease \"OutBak\"; near it: OutBack, OutQuad, InBack"));
    }
}
