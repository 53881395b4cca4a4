using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>All that the event slot asks of its island: whether the player is there, and how his visit ends.</summary>
internal static class RushIsland
{
    /// <summary>The island whose track has a template of its own.</summary>
    public const string Halloween = "Halloween_event";

    private const int SecondsOfLastDay = 86_400;

    /// <summary>One object, by which the queue of windows knows the notice of the end.</summary>
    private static readonly Action GoHome = static () =>
    {
        if (LandManager.Instance.SailHome())
            LandReports.Entered(LandReports.Home);
    };

    public static bool IsShown => GameManager.Instance.currentLandName != GameManager.MainLand;

    private static bool IsEndAnnounced => UIManager.Instance.IsExistUIWith(ModuleEnum.UIExplainLogic, GoHome);

    /// <summary>Keeps pieces that were won or bought on the island of a running event until the player is back. A ship brings them then.</summary>
    /// <returns>False: he is not there, and nothing is kept.</returns>
    public static bool KeepForHome(IReadOnlyDictionary<string, int> pieces)
    {
        if (!IsShown || !DataRush.Instance.EventSlot.HasEvent)
            return false;
        foreach ((string obid, int amount) in pieces)
            DataRush.Instance.UpdateEventLooks(obid, amount);
        return true;
    }

    /// <summary>Tells a player on the island that its event is over, and takes him home when he has read it.</summary>
    public static void AnnounceEnd()
    {
        if (IsShown && !IsEndAnnounced)
            Windows.Explain(Texts.Get("window.event.end"), GoHome).Push(isHideUI: false, delay: 0.2f, isDue: () => IsShown);
    }

    /// <summary>Calls for the offer of the last day, if the player is on the island and its event ends within a day.</summary>
    public static void CallForLastOffer()
    {
        if (IsShown && Utils.SecondsUntil(DataRush.Instance.EventSlot.delayActivityEndTime) is > 0 and < SecondsOfLastDay)
            EventDefine.EVENTREMAINDATE.Send("Coins");
    }

    /// <summary>The event leaves its slot: the island is emptied, and a player who is there goes home, now or after his notice.</summary>
    public static void EndVisit()
    {
        if (!IsEndAnnounced)
            LandManager.Instance.SailHome();
        DataEventLand.Instance.ClearAllData();
    }
}
