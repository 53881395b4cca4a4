/*
 * Opens a bubble at the right edge and checks that its price button then lies well inside the
 * screen. Leave destroys the bubble and puts the camera back.
 */
using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>A bubble that opens at the edge of the screen, and the board that slides for it.</summary>
public sealed class BubbleDemo : IslandDemo
{
    private Vector2 _view;

    public override void Leave()
    {
        Stage.Find<Bubble>("Bubble").Host.Destroy();
        Camera.Main.Transform.Position = _view;
        base.Leave();
    }

    protected override void Open()
    {
        // Noted before the bubble opens, because the board slides for it.
        _view = Camera.Main.Transform.Position;
        SceneObject bubble = Templates.Make("Prefabs/Demos/Bubble", UIControl.Shown.uiGameCanvas.Host);
        // On a screen 1000 wide the bubble is placed at 990, and its price button must end up left
        // of 950.
        bubble.Require<Bubble>().FloatOver(Island, Camera.Main.ToWorld(Screen.Size * new Vector2(0.99f, 0.8f)));
        Stage.Find<Countdown>("Bubble/Countdown").ShowStill(90);
        Stage.Find<PriceButton>("Bubble/PriceBtn").Show(Define.Currency.ENERGY, 10, owned: null);
    }

    protected override void Steps() => Step("has come into view", () =>
    {
        Vector2 price = Stage.Where("Bubble/PriceBtn");
        Assert.That(price.X, Is.LessThan(Screen.Size.X * 0.95f));
        Assert.That(price.Y, Is.LessThan(Screen.Size.Y * 0.9f));
    });
}
