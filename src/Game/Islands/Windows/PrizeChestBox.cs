namespace Quillmere;

/// <summary>A prize chest on the bar of an event island: locked, or ticked off.</summary>
public sealed partial class PrizeChestBox : UIPart
{
    private Action? _clicked;

    /// <param name="obid">The chest.</param>
    /// <param name="isOpened">It has paid.</param>
    /// <param name="clicked">Runs for a click on a locked one.</param>
    public void Show(string obid, bool isOpened, Action clicked)
    {
        Active = true;
        _clicked = clicked;
        m_Chest.Sprite = SpritesManager.Instance.GetLandSpriteById(obid);
        m_Motion.PutBack();
        ShowState(isOpened);
    }

    public void Unlock()
    {
        m_eff_1.Active = true;
        m_Motion.Play("UIHalloweenProgressPanel_box_unlock", () => ShowState(isOpened: true));
    }

    protected override void OnClick(string name) => _clicked?.Invoke();

    private void ShowState(bool isOpened) => (m_Question.Active, m_Lock.Active, m_Finish.Active) = (!isOpened, !isOpened, isOpened);
}
