/*
 * Checks that a press which slides off its object is ended by the move, and that the later release
 * is not reported again.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.UI;

public sealed class ClickEventListenerTests
{
    [Test]
    public void APressThatLeavesEverythingIsLostOnce()
    {
        using var stage = new Stage();
        Image pad = new SceneObject("Pad", LayerManager.Instance.GetLayer(CoreUILayer.Normal)).Add<Image>();
        (pad.Touchable, pad.RectTransform.Size) = (true, new Vector2(200));
        ClickEventListener listener = ClickEventListener.Get(pad.Host);
        int ups = 0;
        listener.SetPointerUpHandler(_ => ups++);
        stage.Frame();

        stage.Press(stage.Where("Pad"));
        stage.Run(0.2f);
        Assert.That((listener.IsPressd, ups), Is.EqualTo((true, 0)));

        // Far outside the pad, so the handler has to run now, with the finger still down.
        stage.MoveTo(new Vector2(10));
        Assert.That((listener.IsPressd, ups), Is.EqualTo((false, 1)));

        stage.Release();
        // Still 1: the release belongs to a press that is already over.
        Assert.That(ups, Is.EqualTo(1));
    }
}
