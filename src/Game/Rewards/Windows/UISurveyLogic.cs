using System.Globalization;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>Offers a survey on the web. Following the link earns the reward; nobody checks the answers.</summary>
public sealed class UISurveyLogic : UISurvey
{
    /// <summary>More letters do not fit onto the ribbon in any size that can be read.</summary>
    private const int LongestTitle = 70;

    private OpenUrlActiveClass _survey = new();

    public static UISurveyLogic Create(OpenUrlActiveClass survey)
    {
        UISurveyLogic window = CreateUI<UISurveyLogic>(CoreUILayer.Popup);
        window._survey = survey;
        return window;
    }

    protected override void OnCreate()
    {
        m_Toggle.IsOn = DataUser.Instance.GetOpenUrlActiveNotiBool();
        var title = new StringInfo(InPlayersLanguage(_survey.title));
        m_TitleText.Text = title.LengthInTextElements > LongestTitle ? title.SubstringByTextElements(0, LongestTitle) + "…" : title.String;
        m_DescText.Text = InPlayersLanguage(_survey.content);
        m_Rewards.Show(new Payout(_survey.rewards).Shown);
        m_TimeText.Format = Utils.GetDayTimeText;
        m_TimeText.RunUntil(_survey.Times()?.End ?? 0, OnClose);
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.GoBtn)
        {
            DataUser.Instance.OnSetOpenUrlActiveData(new OpenUrlActiveUserData { hasClicked = true, openUrlData = _survey });
            App.OpenUrl(_survey.url);
            // A browser in front of the game does not pause it, so there may be no return that would bring the reward.
            UISurveySuccessLogic.QueueFor(_survey);
        }
        OnClose();
    }

    protected override void OnToggleChanged(string name, bool isOn) => DataUser.Instance.OnSetOpenUrlActiveNotiBool(isOn);

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_Character.Host.Require<Animator>().Play("effects_UIcharacter_out2_left");
        base.CloseAnimator(m);
    }

    private static string InPlayersLanguage(OrderedDictionary<string, string>? texts) =>
        texts is null ? "" : texts.GetValueOrDefault(Texts.Language) ?? texts.GetValueOrDefault("English") ?? texts.Values.FirstOrDefault() ?? "";
}
