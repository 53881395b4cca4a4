using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>What chests and packs share: their contents are rolled when they are first shown, and anew for each level of the player.</summary>
public abstract class UIContainer : UIPiece
{
    /// <summary>The weights of the new level come first.</summary>
    private const float SecondsUntilRefresh = 0.1f;

    private Routine? _refresh;
    private bool _hasAppeared;

    public override void Init()
    {
        if (data.loots.Count == 0)
        {
            data.loots = RollContents();
            UIMap.Save(this);
        }
        base.Init();
    }

    public override void SetGray(bool isGray)
    {
        base.SetGray(isGray);
        if (isGray || _hasAppeared)
            return;
        _hasAppeared = true;
        NewAnimate(isFly: false);
    }

    /// <summary>A bubble would only hide the piece.</summary>
    public override void OpenLootsTips()
    {
    }

    public override void BeginDrag()
    {
        base.BeginDrag();
        HideArrowDelay();
    }

    protected abstract OrderedDictionary<string, int> RollContents();

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Listen(EventDefine.LEVEL_UP, _ => LevelUpRefreshLoot());
    }

    protected void LevelUpRefreshLoot()
    {
        _refresh?.Stop();
        _refresh = After(SecondsUntilRefresh, RollAgain);
    }

    protected virtual void RollAgain() => data.loots = ChestContents.RollAgain(data);

    /// <summary>Drops the contents and keeps what finds no room.</summary>
    /// <returns>It is empty now, and the caller takes it off the board in this frame.</returns>
    protected bool Spill(CreatePieceSource source, float delay = 0)
    {
        data.loots = GameManager.Instance.LooksDrop(Tile, data.loots, source, delay);
        if (data.loots.Count == 0)
            return true;
        UIMap.Save(this);
        return false;
    }
}
