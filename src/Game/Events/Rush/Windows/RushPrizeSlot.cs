using Engine.Drawing;

namespace Quillmere;

/// <summary>One prize on the track. It wiggles while it can be claimed, and has a hook afterwards.</summary>
public sealed partial class RushPrizeSlot : UIPart
{
    private RushPrize? _prize;

    /// <summary>Runs for a click on the prize, whatever its state.</summary>
    public Action<RushPrizeSlot, RushPrize>? Clicked { get; set; }

    public Image Icon => m_Icon;

    public void Show(RushTrack track, RushPrize prize)
    {
        _prize = prize;
        bool isLocked = prize.IsPremium && !track.Slot.isLockPremiumReward;
        (bool canClaim, bool isClaimed) = (track.CanClaim(prize), track.IsClaimed(prize));
        m_Icon.Sprite = prize.Shown.Picture;
        m_Icon.Look = isLocked ? Look.Named("Locked") : null;
        m_Amount.Text = $"x{prize.Shown.Amount}";
        m_BtnClaim.Active = m_Glow.Active = canClaim;
        m_Finished.Active = isClaimed;
        m_Lock.Active = isLocked;
        m_LockEffectloop.Active = prize.IsPremium && !isLocked && !isClaimed;
        m_Tips_icon.Active = !canClaim && !isClaimed && ContainerOf(prize) is not null;
        string state = canClaim ? "Item_icon_activity" : "Item_icon_normal";
        if (m_Wiggle.State != state)
            m_Wiggle.Play(state);
    }

    /// <summary>The lock bursts after so many seconds, and is seen until then.</summary>
    public void Unlock(float delay)
    {
        m_Lock.Active = true;
        After(delay, () => (m_Lock.Active, m_LockEffect.Active) = (false, true));
    }

    protected override void OnClick(string name)
    {
        if (_prize is null)
            return;
        if (name != Buttons.Tips_icon)
            Clicked?.Invoke(this, _prize);
        else if (ContainerOf(_prize) is { } container)
            Windows.ChestInfo(container).Open();
    }

    /// <summary>The prize, if the track tells what it can hold.</summary>
    private static MergeObject? ContainerOf(RushPrize prize) => PieceFactory.Create(prize.Pieces[0].Currency) switch
    {
        Chest chest => chest,
        SKPack pack when !prize.IsPremium => pack,
        _ => null,
    };
}
