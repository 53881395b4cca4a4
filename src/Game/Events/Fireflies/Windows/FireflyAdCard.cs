using Engine.Assets;

namespace Quillmere;

/// <summary>One of the rewards in the window of a firefly's ad.</summary>
public sealed partial class FireflyAdCard : UIPart
{
    private string _description = "";
    private Action? _watch;

    /// <param name="row">The reward.</param>
    /// <param name="watch">Null: there is no ad just now.</param>
    public void Show(FireflyAdRewardObject row, Action? watch)
    {
        (_description, _watch) = (row.Description, watch);
        m_AdBtn.Interactable = watch is not null;
        if (row.Reward is not { } reward)
            return;
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(reward.Currency);
        m_RewardCount.Text = $"×{reward.Amount}";
        m_Name.Text = Texts.Get($"piece.name.{reward.Currency}");
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.AdBtn)
            _watch?.Invoke();
        else
            Windows.Explain(Texts.Get(_description)).Open();
    }
}
