using CorvellGame;

namespace Quillmere;

/// <content>What the event slot remembers for its island.</content>
public sealed partial class DataRush
{
    public void SetTutorialState(bool isDue)
    {
        if (EventSlot.InTutorialEvent != isDue)
            Change(() => EventSlot.InTutorialEvent = isDue);
    }

    public bool GetTutorialState() => EventSlot.InTutorialEvent;

    /// <param name="v">0 forbids the tutorial island.</param>
    public void SetRemoteTutorialEvent(long v)
    {
        if (EventSlot.RemoteTutorial != (v != 0))
            Change(() => EventSlot.RemoteTutorial = v != 0);
    }

    /// <summary>The player has seen a scene of the event to its end.</summary>
    public void SetExistStory(string id) => ChangeEvent(() => EventSlot.existStroy.Add(id));

    public bool IsExistStory(string id) => EventSlot.existStroy.Contains(id);

    public bool GetOpenAnimationEnd() => EventSlot.openingAnimationEnd;

    public void SetOpenAnimationEnd(bool hasEnded) => ChangeEvent(() => EventSlot.openingAnimationEnd = hasEnded);

    public bool GetSuperChestRewardCompleted() => EventSlot.superChestRewardCompleted;

    public void SetSuperChestRewardCompleted(bool isTaken) => ChangeEvent(() => EventSlot.superChestRewardCompleted = isTaken);

    public IReadOnlyList<string> GetSpecialChestRewardCompleteList() => EventSlot.SpecialChestRewardCompleteList;

    public void SetSpecialChestRewardCompleteList(string chestId)
    {
        if (!EventSlot.SpecialChestRewardCompleteList.Contains(chestId))
            ChangeEvent(() => EventSlot.SpecialChestRewardCompleteList.Add(chestId));
    }

    public Rule? GetRuleAData() => EventSlot.RuleA;

    public void SetRuleAData(Rule? rule) => Change(() => EventSlot.RuleA = rule);

    public Rule? GetRuleBData() => EventSlot.RuleB;

    public void SetRuleBData(Rule? rule) => Change(() => EventSlot.RuleB = rule);

    public bool GetIsShowedChangeArrow() => EventSlot.IsShowedChangeArrow;

    public void SetIsShowedChangeArrow(bool wasShown) => ChangeEvent(() => EventSlot.IsShowedChangeArrow = wasShown);

    public bool GetIsShowedEndExplain() => EventSlot.IsShowedEndExplain;

    public void SetIsShowedEndExplain(bool wasShown) => Change(() => EventSlot.IsShowedEndExplain = wasShown);

    /// <summary>Keeps pieces for the main island until the player is back. Without an event nothing is kept.</summary>
    public void UpdateEventLooks(string obid, int amount)
    {
        if (EventSlot.HasEvent)
            EventSlot.eventLooks[obid] = Math.Clamp(Utils.CappedSum(EventSlot.eventLooks.GetValueOrDefault(obid), amount), 0, OwnedAttribute.MostLoot);
        Save();
        EventDefine.TRAVEL_REDPOINT.Send();
    }

    public void ClearEventLooks()
    {
        Change(EventSlot.eventLooks.Clear);
        EventDefine.TRAVEL_REDPOINT.Send();
    }

    /// <summary>What still happens on the island after its event has left the slot must not count for the next one.</summary>
    private void ChangeEvent(Action change)
    {
        if (EventSlot.HasEvent)
            Change(change);
    }
}
