namespace Quillmere;

/// <summary>The figures by which the player tells two saves apart: "Parts/IslandFigures".</summary>
public sealed partial class IslandFigures : UIPart
{
    public void Show(string level, string exp, string coins, string gems) =>
        (m_Level.Text, m_Exp.Text, m_Coins.Text, m_Gems.Text) = (level, exp, coins, gems);
}
