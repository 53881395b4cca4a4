namespace Quillmere;

/// <summary>A picture of each thing that a chest or pack can hold.</summary>
public sealed partial class ChestItemList : UIPart
{
    public void Show(IReadOnlyList<string> obids)
    {
        m_Items.Show(obids, (row, obid) => row.Show(obid));
        m_Content.Host.Require<FillingGrid>().Fill(obids.Count);
    }
}
