/*
 * Checks the visual effects and animation helpers of a demo template on a simulated stage. Begin
 * puts the template on a new stage and lets one frame pass; the tests then find parts by name,
 * change them or let time run, and read back the look, mask, mesh, log lines or events.
 */
using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.Testing;
using Engine.UI;
using Quillmere;

namespace Game.Tests.UI;

public sealed class EffectsTests
{
    private Stage _stage = null!;
    private SceneObject _looks = null!;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        _looks = Templates.Make("Prefabs/Demos/Looks");
        _stage.Frame();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    [Test]
    public void APresetReplacesAllSettingsAndTheLookGoesWithTheComponent()
    {
        (GraphicHSV hsv, Image house) = (_stage.Find<GraphicHSV>("Hues/House"), _stage.Find<Image>("Hues/House"));
        (hsv.saturation, hsv.Value, hsv.addColor) = (0.75f, 1.5f, Color.Black);
        // Saturation 0.75 leaves 1 - 0.75 = 0.25 of gray, and Value 1.5 adds 1.5 - 1 = 0.5 to each
        // channel. Hue 120 is not set here, so it comes with the template.
        Assert.That(house.Look, Is.EqualTo(new Look(0.25f, Color.White, new Color(0.5f, 0.5f, 0.5f), Hue: 120)));
        hsv.gray = true;
        Assert.That(house.Look, Is.EqualTo(new Look(1, Color.Parse("#d8b49e"), Color.Black)));
        // Writing false replaces the settings too: the tint that gray brought goes, although gray
        // itself is not touched.
        hsv.purple = false;
        Assert.That(house.Look, Is.EqualTo(new Look(0, Color.White, Color.Black)));
        hsv.Destroy();
        Assert.That(house.Look, Is.Null);
    }

    [Test]
    public void AClipOpensTheMaskFromTheLeftAndClosesItToTheRight()
    {
        ClipArea mask = _stage.Find<ClipArea>("Frame");
        _stage.Run(0.8f);
        Assert.That(new[] { mask.Part?.X, mask.Part?.Width, mask.Part?.Height }, Is.EqualTo([0, 0.5f, 1]).Within(0.02f));
        _stage.Run(2.8f);
        // The right edge now rests at 0.75 + 0.25 = 1, whereas while opening the left edge rested
        // at 0.
        Assert.That(new[] { mask.Part?.X, mask.Part?.Width }, Is.EqualTo([0.75f, 0.25f]).Within(0.02f));
    }

    [Test]
    public void AModelIsShownAHundredTimesAsLargeAndStaysAsItIs()
    {
        UIRenderer3D renderer = _stage.Find<UIRenderer3D>("Model");
        renderer.model = new Mesh([new Vector3(0.01f, -0.5f, 2)], [], [default], [Color.White]);
        renderer.CreateRenderer();
        // A second call would give (100, -5000, 20000) if the first had scaled the model's own
        // vertices.
        renderer.CreateRenderer();
        Assert.That(_stage.Find<MeshView>("Model").Mesh?.Vertices, Is.EqualTo([new Vector3(1, -50, 200)]));
    }

    [Test]
    public void ThePicturesThatCauseARebuildAreLoggedOnceWhileSomebodyAsks()
    {
        _looks.Name = "Looks";
        UIScrollRectController pages = Templates.Make("Parts/Pages", _looks).Require<UIScrollRectController>();
        UICanvasRebuild diagnostic = _looks.Add<UICanvasRebuild>();
        _stage.Frame();
        List<string> lines = [];
        // Listening starts after a frame, so lines written while the parts settle do not count.
        Log.Written.Listen(line => lines.Add(line.Text));

        _stage.Find<Image>("Dot").RectTransform.Size = new Vector2(30);
        _stage.Find<Image>("Plain").Active = false;
        // Moving a picture must leave no line, unlike resizing or hiding one.
        _stage.Find<Image>("Grey").Transform.LocalPosition += Vector2.One;
        pages.viewPort.Children[0].Active = false;
        _stage.Run(0.1f);
        diagnostic.Enabled = false;
        // Hidden while the diagnostic is off, so Grey must not be reported once it is on again.
        _stage.Find<Image>("Grey").Active = false;
        diagnostic.Enabled = true;
        _stage.Run(0.1f);
        Assert.That(lines, Is.EqualTo(["Dot引起Looks网格重建", "Plain引起Looks网格重建"]));
    }

    [Test]
    public void AClipSendsDeclaredMessagesAndDestroysWhatItNames()
    {
        UIAnimationHelper helper = _looks.Add<UIAnimationHelper>();
        IAnimationEvents clip = helper;
        int heard = 0;
        EventDefine.FLOAT_DIALOG_SHOW.Listen(() => heard++);
        helper.self = _stage.Find<Image>("Plain").Host;

        clip.OnAnimationEvent("SendMessage", "float_dialog_show");
        clip.OnAnimationEvent("PlayActionQueue", "0");
        clip.OnAnimationEvent("OnDeleteSelf", "");
        // Deleting twice must not throw.
        clip.OnAnimationEvent("OnDeleteSelf", "");
        Assert.That((heard, helper.self.IsDestroyed), Is.EqualTo((1, true)));
        Assert.That(() => clip.OnAnimationEvent("SendMessage", "coin_updated"), Throws.ArgumentException);
    }
}
