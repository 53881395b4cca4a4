using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>Floats over a tree that bears again, counts down, and offers to pay for the rest of the wait.</summary>
public sealed class UICollectTipsLogic : UICollectTips
{
    private const float Height = 240;

    private UIPlant? _plant;

    public static UICollectTipsLogic Create(UIPlant piece)
    {
        UICollectTipsLogic bubble = UIControl.Hover<UICollectTipsLogic>("Prefabs/UI/UICollectTips", piece.Transform.Position + new Vector2(0, Height));
        bubble._plant = piece;
        return bubble;
    }

    protected override void OnCreate()
    {
        if (_plant == null)
            return;
        m_Title.Text = GameManager.Instance.GetTranslation("piece.name." + Plant.GetObid(_plant.Plant.objType, 5)) + ":";
        FindChild("Border/Life")!.GetOrAdd<UIGreenBar>().Show(_plant.Plant.curLimit, _plant.Harvests); // The template has it.
        AddLoopTimer(0, 1, _ =>
        {
            m_Time.Text = Utils.GetTimeText(_plant.SecondsLeft);
            if (_plant.SecondsLeft <= 0)
                OnClose();
            return !UIIsClose();
        });
        UIMap.Current!.CalCameraPosWithUI(RectTransform.Size, Transform.Position); // It floats over it.
    }

    protected override void OnClick(string name)
    {
        UIPlant? plant = _plant;
        OnClose();
        if (plant != null)
            Windows.CompleteNow(plant.SecondsLeft, plant.BearAgain, isDay: false, plant).Open();
    }
}
