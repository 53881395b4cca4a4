namespace Quillmere;

/// <summary>A pack of seeds. It is opened like a chest, but quietly: no quest counts it, and nothing is reported.</summary>
public sealed class UISKPack : UIContainer
{
    private SKPack Pack => (SKPack)data;

    public override void OpenUI()
    {
        HideArrowDelay();
        base.OpenUI();
        Windows.SKPacks(Pack, OpenSK).Open();
    }

    public void OpenSK()
    {
        if (AttachGrass is { Locked: false } && Spill(CreatePieceSource.Normal))
            RemoveClickAnimate();
    }

    protected override OrderedDictionary<string, int> RollContents() => GameManager.Instance.CalSKPackObjects(Pack);
}
