namespace Quillmere;

/// <summary>One reward of a compensation.</summary>
public sealed partial class ParcelRow : UIRow
{
    public void Show(ShownReward reward) => m_Slot.Show(reward);
}
