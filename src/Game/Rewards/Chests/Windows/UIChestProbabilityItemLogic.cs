namespace Quillmere;

/// <summary>One sort of things in the odds of a chest: a band, and below it the pieces with their chances.</summary>
public sealed partial class UIChestProbabilityItemLogic : UIRow
{
    /// <param name="title">On the band.</param>
    /// <param name="things">Below it.</param>
    /// <param name="mostThings">Of the fullest group, so that the pictures of all groups have one size.</param>
    /// <param name="groups">How many groups the window has.</param>
    public void Show(string title, IEnumerable<(string Obid, string Chance)> things, int mostThings, int groups)
    {
        m_Title.Text = title;
        m_Item.Show(things, (row, thing) => row.Show(thing.Obid, thing.Chance));
        m_ItemList.Host.Require<FillingGrid>().Fill(mostThings, groups);
    }
}
