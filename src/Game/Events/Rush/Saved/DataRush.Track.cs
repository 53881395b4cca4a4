using CorvellGame;

namespace Quillmere;

/// <content>The tokens of a slot, the steps that they have reached, and the token sprites that wait on the board.</content>
public sealed partial class DataRush : ITokenSpriteOwner
{
    /// <summary>Adds tokens, or takes some. A free slot has none.</summary>
    /// <param name="token">How many.</param>
    /// <param name="slot">Whose.</param>
    /// <param name="onlyData">True: nobody is told, so no step is reached.</param>
    public void UpdateToken(int token, RushDataSave slot, bool onlyData)
    {
        if (!slot.HasEvent)
            return;
        Change(() => slot.token = Math.Clamp(Utils.CappedSum(slot.token, token), 0, RushDataSave.MostTokens));
        if (onlyData)
            return;
        EventDefine.TOKEN_UPDATED.Send(slot);
        EventDefine.TOKEN_ICON_UPDATED.Send();
    }

    /// <summary>Notes a step as reached. The last step of a rush opens its window, since nothing is left to collect.</summary>
    public void AddRushStep(int step, RushDataSave slot)
    {
        Change(() => StateOf(step, slot));
        EventDefine.EVENTTYPE.Send(slot.currentRush);
        if (!slot.IsMain || RushManager.Instance.GetCurrActivityData()?.Count != slot.stepRewards.Count)
            return;
        RushManager.Instance.OpenTrack(slot, isShowArrow: false);
        RushManager.Instance.HideMarks(slot);
    }

    /// <summary>Null for a step that was not reached.</summary>
    public RushStepState? GetRushStepState(int step, RushDataSave slot) => slot.stepRewards.Find(state => state.step == step);

    /// <inheritdoc cref="GetRushStepState"/>
    public RushStepState? GetRushStep(int step, RushDataSave slot) => GetRushStepState(step, slot);

    public RushStepState? GetLastRushStep(RushDataSave slot) => slot.stepRewards.LastOrDefault();

    /// <summary>Notes the normal reward of a reached step as claimed. <see cref="RushClaims"/> pays it in the same frame.</summary>
    public void UpdateNomralStepReward(int step, RushDataSave slot) => Mark(step, slot, state => state.normalState = RushStepState.Claimed);

    /// <summary>The same for its premium reward.</summary>
    public void UpdatePremiumStepReward(int step, RushDataSave slot) => Mark(step, slot, state => state.premiumState = RushStepState.Claimed);

    /// <summary>A reward waits to be claimed.</summary>
    public bool CheckStepRewardState(RushDataSave slot)
    {
        // A plain loop, because the token buttons ask every second.
        foreach (RushStepState state in slot.stepRewards)
        {
            if (state.normalState < RushStepState.Claimed || (slot.isLockPremiumReward && state.premiumState < RushStepState.Claimed))
                return true;
        }
        return false;
    }

    /// <summary><em>Unlocks</em> the premium rewards.</summary>
    public void SetLockPremiumReward(RushDataSave slot) => Change(() => slot.isLockPremiumReward = true);

    /// <summary>The premium rewards are <em>unlocked</em>.</summary>
    public bool IsLockPremiumReward(RushDataSave slot) => slot.isLockPremiumReward;

    public void SetLastRewarded(RushDataSave slot) => Change(() => slot.lastRewarded = true);

    public bool IsLastRewarded(RushDataSave slot) => slot.lastRewarded;

    /// <returns>The number of the new record.</returns>
    public int CreateActivitySprite(string obid, float x, float y, float z)
    {
        int index = ++MainSlot.spriteIndex;
        Change(() => MainSlot.activitySpriteDataList[index] = new ActivitySpriteData { obid = obid, spriteIndex = index, x = x, y = y, z = z });
        return index;
    }

    public void UpdateActivitySpritePos(int spriteIndex, float x, float y, float z)
    {
        if (MainSlot.activitySpriteDataList.TryGetValue(spriteIndex, out ActivitySpriteData? sprite))
            (sprite.x, sprite.y, sprite.z) = (x, y, z);
        Save();
    }

    /// <returns>There was such a record.</returns>
    public bool RemoveActivitySprite(int spriteIndex)
    {
        bool existed = MainSlot.activitySpriteDataList.Remove(spriteIndex);
        Save();
        return existed;
    }

    public List<ActivitySpriteData> GetActivitySpriteList() => [.. MainSlot.activitySpriteDataList.Values];

    /// <summary>The state of a step; a new one if it has none.</summary>
    private RushStepState StateOf(int step, RushDataSave slot)
    {
        if (GetRushStepState(step, slot) is not { } state)
            slot.stepRewards.Add(state = new RushStepState { step = step });
        return state;
    }

    private void Mark(int step, RushDataSave slot, Action<RushStepState> mark)
    {
        // The table may have changed below the tokens, so that a reached step has no state yet.
        StateOf(step, slot);
        slot.stepRewards.FindAll(state => state.step == step).ForEach(mark);
        Save();
    }
}
