using CorvellGame;

namespace Quillmere;

/// <summary>A chest, or a pack of seeds: a tap tells what can be in it, and opened it spills that over the board. What finds no room stays inside.</summary>
public sealed class UIChest : UIPiece
{
    private const float SecondsUntilItOpens = 0.3f;

    private bool _isOpening;

    /// <summary>A character's suitcase counts as such.</summary>
    private bool IsFinest => data is Chest && (obid == "CH_NPC" || !data.IsMergeableLevel(data.level));

    public override void Init()
    {
        if (data.loots.Count == 0)
        {
            data.loots = data is Chest chest ? GameManager.Instance.CalChestObjects(chest) : GameManager.Instance.CalSKPackObjects((SKPack)data);
            UIMap.Save(this);
        }
        base.Init();
        ShowMaxHightEffect();
    }

    public override void SetPurple(bool isPurple)
    {
        base.SetPurple(isPurple);
        ShowMaxHightEffect();
    }

    public override void ShowMaxHightEffect() => ShineIf(IsFinest);

    /// <summary>A bubble would only hide the chest.</summary>
    public override void OpenLootsTips()
    {
    }

    public override void OpenUI()
    {
        if (_isOpening)
            return;
        base.OpenUI();
        Windows.Chests(data, Burst).Open();
    }

    protected override void OnFirstFrame()
    {
        // The new level's weights come first.
        Listen(EventDefine.LEVEL_UP, _ => After(0.1f, () => data.loots = ChestContents.RollAgain(data)));
    }

    private void Burst()
    {
        _isOpening = true;
        EffectPool.Instance.PlayEffect("effects_chestopen", Transform.Position);
        After(SecondsUntilItOpens, OpenChest);
    }

    private void OpenChest()
    {
        _isOpening = false;
        UIGrass? tile = AttachGrass;
        if (tile == null)
            return;
        var held = new OrderedDictionary<string, int>(PiecesReproductionManager.Instance.GetObidByCharacterId(data.loots));
        data.loots = GameManager.Instance.LooksDrop(tile, held, CreatePieceSource.OpenChest);
        TAEvent.SendEvent("open_chest", new OrderedDictionary<string, object?> { ["item_id"] = obid });
        if (data.loots.Count > 0)
        {
            UIMap.Save(this);
            LooksClickAnimate();
            return;
        }
        AudioManager.PlaySound("BoxOpen");
        RemoveClickAnimate();
        if (data is Chest chest)
            EventDefine.OPEN_CHEST.Send(chest);
    }
}
