/*
 * Checks which picture a piece uses, how a part of a window is lifted to another sorting layer,
 * and how the main canvas regains the window's size. The lifting test presses a button at its
 * place on the stage and reads the probe window's record to see whether the touch arrived.
 */
using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.UI;

public sealed class LayerTests
{
    /// <summary>
    /// No plain formula links the names: HL2_D and HL8_D share OB_D2, while HL3_D keeps its own
    /// picture.
    /// </summary>
    [TestCase("A5", "A5", TestName = "others have their own")]
    [TestCase("OB5_TT", "OB_A5")]
    [TestCase("OB3_B", "OB_B1")]
    [TestCase("OB4_B", "OB_B2")]
    [TestCase("OB8_B", "OB_B3")]
    [TestCase("OB9_B", "OB_B4")]
    [TestCase("HL3_D", "HL3_D")]
    [TestCase("HL2_D", "OB_D2")]
    [TestCase("HL4_D", "OB_D3")]
    [TestCase("HL6_D", "OB_D4")]
    [TestCase("HL8_D", "OB_D2")]
    public void PicturesThatPiecesShare(string piece, string picture) => Assert.That(UIControl.GetRealObid(piece), Is.EqualTo(picture));

    [TestCase(true)]
    [TestCase(false)]
    public void WhatIsLiftedOutTakesTouchesOnlyIfItShould(bool touchable)
    {
        using var stage = new Stage();
        TimerManager.Instance.Init();
        ProbeWindow window = ProbeWindow.Create("Probe");
        stage.Run(1);
        Vector2 yes = stage.Where("Yes");
        Action<SceneObject, int, int, string> lift = touchable ? UIControl.SetSortingLayerAndRaycaster : UIControl.SetSortingLayer;
        lift(window.m_Yes.Host, (int)CoreUILayer.Popup, 2, "UI2");
        stage.Frame();

        Assert.That(window.m_Yes.Host.Get<Canvas>()!.Order, Is.EqualTo(3002));
        stage.Press(yes);
        stage.Release();
        Assert.That(window.Heard.Contains("clicked Yes"), Is.EqualTo(touchable));
    }

    [Test]
    public void TheLayersFitTheWindowAgain()
    {
        using var stage = new Stage(2400, 1080);
        RectTransform root = LayerManager.Instance.GetMainCanvasTransform();
        // The size is spoiled first, since otherwise the check would pass even if Adapt did
        // nothing.
        root.Size = new Vector2(100, 100);
        LayerManager.Instance.Adapt();
        Assert.That(root.Size, Is.EqualTo(new Vector2(2400, 1080)));
    }
}
