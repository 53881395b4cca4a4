/*
 * Shows the time and energy that clearing a plant takes, both read from the config given to
 * Create, and passes a tap on to the plant, which starts the work.
 */
using CorvellGame;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Floats over a withered plant and offers to send a worker.</summary>
public sealed class UIRemoveTipsLogic : UIRemoveTips
{
    private UIPlant? _plant;
    private ObstacleConfig? _clearing;

    /// <param name="piece">The plant.</param>
    /// <param name="clearing">What it takes.</param>
    public static UIRemoveTipsLogic Create(UIPlant piece, ObstacleConfig clearing)
    {
        UIRemoveTipsLogic bubble = UIControl.Hover<UIRemoveTipsLogic>(piece.Transform.Position);
        (bubble._plant, bubble._clearing) = (piece, clearing);
        return bubble;
    }

    protected override void OnCreate()
    {
        // The config arrives only after Hover has returned; without it the bar and the button stay
        // as they are.
        if (_clearing is null)
            return;
        m_Bar.ShowStill(_clearing.delay);
        m_Bar.Host.Require<Image>().FadeTo(0.3f, 0.8f).Loop(back: true);
        m_CleartBtn.Show(Define.Currency.ENERGY, _clearing.EnergyCost, DataUser.Instance.dataUserSave.curEnergy);
    }

    /// <summary>
    /// Ignores the time it is given: the bubble goes at once.
    /// </summary>
    protected override void RemoveFromScene(float time) => Host.Destroy();

    protected override void OnClick(string name)
    {
        // Nothing here closes the bubble after the tap.
        if (_plant != null)
            _plant.StartClearing();
    }
}
