using CorvellSDK;
using Engine.Motion;
using Quillmere;

namespace CorvellGame;

/// <summary>Asks for one to five stars. Many lead to the game's page in the store, and any close counts as a rating.</summary>
public sealed class UIRatedLogic : UIRated
{
    private const string Light = "Light";

    private Animator Stars => m_Box.Host.Require<Animator>();

    public static UIRatedLogic Create() => CreateUI<UIRatedLogic>(CoreUILayer.Guide);

    /// <summary>Rates with so many stars.</summary>
    public void UpdateStar(int starCount)
    {
        for (int i = 0; i < m_Lit.Length; i++)
            m_Lit[i].Active = i < starCount;
        if (RateController.IsRatePass(starCount))
            RateController.ShowRate();
        else
            After(Stars.Length(Light), static () => GameManager.Instance.ShowTipByKey("common.tips.rate.low.star"));
    }

    public override void OnClose()
    {
        RateController.Instance.SetIsRated(true);
        base.OnClose();
    }

    protected override void OnCreate() => Array.ForEach(m_Lit, static star => star.Active = false);

    protected override void OnClick(string name)
    {
        UpdateStar(1 + Array.IndexOf([Buttons.star1, Buttons.star2, Buttons.star3, Buttons.star4, Buttons.star5], name));
        OnClose();
    }

    /// <summary>The player sees his stars light up before the window goes.</summary>
    protected override void CloseAnimator(ModuleEnum m)
    {
        if (m_Lit[0].Active)
            Stars.Play(Light, () => base.CloseAnimator(m));
        else
            base.CloseAnimator(m);
    }
}
