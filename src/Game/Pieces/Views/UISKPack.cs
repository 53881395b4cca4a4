using CorvellGame;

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
        if (AttachGrass is not { Locked: false })
            return;
        // The friend for whom it was rolled may have come home since.
        Keepsakes.Redirect(data.loots, PieceManager.Instance.Island);
        if (Spill(CreatePieceSource.Normal))
            RemoveClickAnimate();
    }

    protected override OrderedDictionary<string, int> RollContents() => GameManager.Instance.CalSKPackObjects(Pack);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Listen(EventDefine.SKPACK_SHOW_ARROW, ShowArrow);
    }

    private void ShowArrow()
    {
        if (IsInReach && AreaId == LessonAreas.OfPack)
            ShowArrowDelay(-1);
    }
}
