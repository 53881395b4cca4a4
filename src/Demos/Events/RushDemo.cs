using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A demo with an event in a slot, whatever the date and the player's level.</summary>
public abstract class RushDemo : IslandDemo
{
    private const int Hour = 3600;

    protected static void SetGems(int gems)
    {
        DataUser.Instance.dataUserSave.crystal = gems;
        DataUser.Instance.Save();
    }

    /// <summary>Puts an event into its slot, in place of whatever was there. No window announces it.</summary>
    /// <param name="name">A rush or an event island.</param>
    /// <param name="tokens">The steps that they reach are noted, with all their prizes unclaimed.</param>
    /// <param name="isPreparing">It begins in some hours.</param>
    protected static RushDataSave Begin(string name, int tokens = 0, bool isPreparing = false)
    {
        bool isMain = RushNames.All.Contains(name);
        DataRush.Instance.ResetData(isMain, !isMain);
        RushDataSave slot = isMain ? DataRush.Instance.MainSlot : DataRush.Instance.EventSlot;
        long now = Utils.GetTimeStamp();
        (slot.currentRush, slot.token, slot.isActivityIn, slot.startTime, slot.endTime) = (name, tokens, !isPreparing, now - Hour, now + (36 * Hour));
        (slot.delayPrepareTime, slot.delayActivityEndTime) = isPreparing ? (now + (9 * Hour), 0L) : (0L, slot.endTime);
        RushManager.Instance.LoadRushData();
        RushTrack track = RushManager.Instance.TrackOf(slot);
        slot.stepRewards.AddRange([.. track.Steps.Where(track.IsReached).Select(row => new RushStepState { step = row.Step })]);
        DataRush.Instance.Save();
        return slot;
    }

    /// <summary>Shows or hides the token buttons of both slots.</summary>
    protected void ShowButtons(bool isShown)
    {
        UIFrameLogic screen = Stage.All<UIFrameLogic>().Single();
        screen.HideOrShowActivityToken(isShown);
        screen.HideOrShowEventToken(isShown);
        screen.UpdateToken();
    }

    /// <summary>Closes the window of a track. Its ship is sunk first, or the next step would meet the window of its arrival.</summary>
    protected void CloseTrack()
    {
        foreach (ShipData ship in DataShip.Instance.GetShipList().ToList())
        {
            ship.loots.Clear();
            DataShip.Instance.UpdateShip(ship);
        }
        Stage.Click("CloseBtn");
        Stage.Run(1.5f);
    }
}
