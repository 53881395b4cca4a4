namespace CorvellSDK;

/// <summary>Asks once whether ads may be chosen by how the player plays.</summary>
public sealed partial class UIGDPRConfirmDialog : UIDialog
{
    /// <summary>No answer is none of the two.</summary>
    public override void OnEscape()
    {
    }

    protected override void OnClick(string name)
    {
        DataGDPRConfirm.Instance.SetGDPRAgreeState(name == Buttons.AgreeBtn);
        Close();
    }

    protected override void AfterShow() => DataGDPRConfirm.Instance.SetGDPRFirstShow(false);

    protected override void AfterClose() => Host.Destroy();
}
