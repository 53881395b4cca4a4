using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Floats over a withered plant and offers to send a Nib.</summary>
public sealed class UIRemoveTipsLogic : UIRemoveTips
{
    private const float Height = 240;

    private UIPlant? _plant;
    private ObstacleConfig? _clearing;

    /// <param name="piece">The plant.</param>
    /// <param name="clearing">What it takes.</param>
    public static UIRemoveTipsLogic Create(UIPlant piece, ObstacleConfig clearing)
    {
        UIRemoveTipsLogic bubble = UIControl.Hover<UIRemoveTipsLogic>("Prefabs/UI/UIRemoveTips", piece.Transform.Position + new Vector2(0, Height));
        (bubble._plant, bubble._clearing) = (piece, clearing);
        return bubble;
    }

    protected override void OnCreate()
    {
        if (_clearing is null)
            return;
        m_Time.Text = Utils.GetTimeText(_clearing.delay);
        m_Num.Text = $"{_clearing.EnergyCost}";
        m_Num.Color = DataUser.Instance.dataUserSave.curEnergy < _clearing.EnergyCost ? Color.Parse("#f84547") : Color.White;
        UIMap.Current!.CalCameraPosWithUI(RectTransform.Size, Transform.Position); // It floats over it.
    }

    protected override void OnClick(string name)
    {
        if (_plant != null)
            _plant.StartClearing();
    }
}
