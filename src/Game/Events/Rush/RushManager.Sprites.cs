using System.Numerics;

namespace Quillmere;

/// <content>The marks on pieces that would pay tokens, and the token sprites that they leave.</content>
public sealed partial class RushManager
{
    /// <summary>What a merge to a chest of level 2 pays for.</summary>
    public const string FiveTokens = "Event_CH5_Token";

    /// <summary>The same for level 3.</summary>
    public const string TenTokens = "Event_CH10_Token";

    public TokenSprites rushActivitySpriteList => field ??= new TokenSprites("effects_MergeContest_Crown", Slots, RemoveActivitySprite);

    /// <summary>Constructions that were finished while the game was closed, and wait for the schedule to say whether they pay.</summary>
    private List<int> buildingIndexList { get; } = [];

    public bool IsActiveChest() => IsActive(RushNames.Chest);

    public bool IsActiveOrder() => IsActive(RushNames.Order);

    public bool IsActiveGnome() => IsActive(RushNames.Gnome);

    public bool IsActiveMerge() => IsActive(RushNames.Merge);

    /// <summary>Leaves a token sprite over a piece, if this rush runs and pays for it.</summary>
    /// <param name="obid">What it pays for.</param>
    /// <param name="pos">The position of the piece.</param>
    public void CreateChestActivitySprite(string obid, Vector2 pos) => CreateSprite(IsActiveChest(), obid, pos);

    /// <inheritdoc cref="CreateChestActivitySprite"/>
    public void CreateOrderActivitySprite(string obid, Vector2 pos) => CreateSprite(IsActiveOrder(), obid, pos);

    /// <inheritdoc cref="CreateChestActivitySprite"/>
    public void CreateGnomeActivitySprite(string obid, Vector2 pos) => CreateSprite(IsActiveGnome(), obid, pos);

    /// <inheritdoc cref="CreateChestActivitySprite"/>
    public void CreateMergeActivitySprite(string obid, Vector2 pos) => CreateSprite(IsActiveMerge(), obid, pos);

    /// <summary>A token sprite was tapped: its record goes and its tokens come in this frame.</summary>
    /// <param name="obid">What it pays for.</param>
    /// <param name="spriteIndex">Its number.</param>
    /// <param name="startPos">Its place on the board.</param>
    public void RemoveActivitySprite(string obid, int spriteIndex, Vector2 startPos)
    {
        int amount = obid switch { FiveTokens => 5, TenTokens => 10, _ => GetToken(obid) };
        if (!Slots.RemoveActivitySprite(spriteIndex) || amount <= 0)
            return;
        RushAnalytics.Collected(Slots.MainSlot, obid, amount);
        GameManager.Instance.PlayTokenAnimate(UIControl.GameToUiPosition(startPos), amount);
    }

    /// <summary>Pays the tokens of a piece on an event island, which leaves no sprite.</summary>
    /// <param name="obid">The piece.</param>
    /// <param name="startPos">The place on the screen, in the units of windows.</param>
    public void GetEventToken(string obid, Vector2 startPos)
    {
        if (Slots.EventSlot.HasEvent)
            GameManager.Instance.PlayEventTokenAnimate(startPos, GetToken(obid));
    }

    /// <summary>A construction is about to finish because its time ran out unseen.</summary>
    public void AddBuildingIndex(int objectIndex)
    {
        // Once the schedule is known, finishing leaves the sprite by itself.
        if (eventConfigList is null)
            buildingIndexList.Add(objectIndex);
    }

    /// <summary>Puts the token sprites of the running rush onto the board; those that are there stay.</summary>
    public void RefreshRushActivitySpriteList()
    {
        if (eventConfigList is null)
            return;
        Slots.DataProcess();
        UIMap? board = UIMap.Current;
        if (board != null && isStartEvent && Slots.MainSlot.delayActivityEndTime > 0)
        {
            Slots.GetActivitySpriteList().ForEach(record => rushActivitySpriteList.Show(record));
            foreach (UIConstruction finished in buildingIndexList.Select(board.GetPieceByObjectIndex).OfType<UIConstruction>())
                finished.CreateTokenSprite();
        }
        buildingIndexList.Clear();
    }

    /// <summary>Marks the pieces that would pay tokens to a slot.</summary>
    internal void ShowMarks(RushDataSave slot) => MarkedPieces(slot).ForEach(piece => piece.ShowStarEffect());

    internal void HideMarks(RushDataSave slot) => MarkedPieces(slot).ForEach(piece => piece.HideStarEffect());

    private static List<UIPiece> MarkedPieces(RushDataSave slot)
    {
        UIMap? board = UIMap.Current;
        if (board == null || !slot.IsMain)
            return [];
        return slot.currentRush switch
        {
            RushNames.Chest => board.GetAllChestPieces(),
            RushNames.Order => board.GetAllFoodPieces(),
            RushNames.Gnome => board.GetAllBuildingPieces(),
            _ => [],
        };
    }

    /// <summary>This rush runs, and has steps left to reach.</summary>
    private bool IsActive(string name) =>
        isStartEvent && Slots.MainSlot is { delayActivityEndTime: > 0 } slot && slot.currentRush == name && slot.stepRewards.Count < GetCurrActivityData()?.Count;

    private void CreateSprite(bool isActive, string obid, Vector2 pos)
    {
        if (!isActive || (obid is not (FiveTokens or TenTokens) && GetRushRewardData(obid) is null))
            return;
        int index = Slots.CreateActivitySprite(obid, pos.X, pos.Y + TokenSprites.Height, 0);
        rushActivitySpriteList.Show(Slots.MainSlot.activitySpriteDataList[index]);
    }
}
