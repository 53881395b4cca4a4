namespace CorvellSDK;

/// <summary>Asks whether the game is to be put aside, below the poster of a promoted game.</summary>
public sealed partial class SelfAdQuitDialog : PosterDialog
{
    public void ShowQuitDialog() => ShowWithPoster(m_Poster);

    public void OnExitBtn()
    {
        Close();
        AdSdk.SentToBack();
    }

    public void onCancelBtn() => Close();

    protected override void OnClick(string name)
    {
        if (name == Buttons.AdBtn)
            OnAdClick();
        else if (name == Buttons.ExitBtn)
            OnExitBtn();
        else
            onCancelBtn();
    }
}
