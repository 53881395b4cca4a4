namespace Quillmere;

/// <summary>One field of the scratch ticket.</summary>
public sealed partial class ScratchField : UIRow
{
    public void Cover()
    {
        m_Gift.Active = true;
        m_Prize.Active = m_Rewarded.Active = false;
    }

    public void Shimmer() => m_Foil.Play("shimmer");

    /// <summary>Another field was chosen.</summary>
    public void ShowBlank()
    {
        m_Gift.Active = false;
        m_Rewarded.Active = true;
    }

    /// <summary>The foil flakes off, and the number jumps out.</summary>
    public void ShowPrize(int amount)
    {
        m_Amount.Text = $"x{amount}";
        m_Prize.Active = true;
        m_Foil.Play("effects_UIbtngift_open", () => m_Gift.Active = false);
    }
}
