/*
 * Shows how much a plant has left to give and counts down its wait; Create hands over the plant,
 * OnCreate reads it, and a tap swaps the bubble for the window that offers to end the wait.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Floats over a tree that bears again, counts down, and offers to pay for the rest of the wait.</summary>
public sealed class UICollectTipsLogic : UICollectTips
{
    private UIPlant? _plant;

    public static UICollectTipsLogic Create(UIPlant piece)
    {
        UICollectTipsLogic bubble = UIControl.Hover<UICollectTipsLogic>(piece.Transform.Position);
        bubble._plant = piece;
        return bubble;
    }

    protected override void OnCreate()
    {
        // Create sets the plant only after Hover has returned, so the labels and the countdown
        // depend on this running later.
        if (_plant == null)
            return;
        m_Title.Text = GameManager.Instance.GetTranslation("piece.name." + Plant.GetObid(_plant.Plant.objType, Plant.Ripe)) + ":";
        (m_Life.curValue, m_Life.maxValue) = (_plant.Plant.curLimit, _plant.Harvests);
        m_Life.ForceUpdate();
        m_Countdown.RunFor(_plant.SecondsLeft, ended: OnClose);
    }

    protected override void OnClick(string name)
    {
        // Taken before closing, so the window does not depend on the field afterwards.
        UIPlant? plant = _plant;
        OnClose();
        if (plant != null)
            Windows.CompleteNow(plant.SecondsLeft, plant.Collect, isDay: false, plant).Open();
    }
}
