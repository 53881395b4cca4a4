namespace CorvellSDK;

/// <summary>Asks whether the game is to be put aside.</summary>
public sealed partial class UIQuitWindow : UIDialog
{
    public void Exit()
    {
        Close();
        AdSdk.SentToBack();
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.ExitBtn)
            Exit();
        else
            Close();
    }
}
