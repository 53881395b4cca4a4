using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>All that the track of the event slot asks of its island: the way there and the way home.</summary>
internal static class RushIsland
{
    /// <summary>The island whose track has a template of its own.</summary>
    public const string Halloween = "Halloween_event";

    /// <summary>The island that sends the player home without a notice.</summary>
    private const string Holiday = "Holiday3";

    public static bool IsShown => GameManager.Instance.currentLandName != GameManager.MainLand;

    public static void Enter(string name) => Step.Later($"LandManager.CreateEventLand({name})", "event islands").Run("rush");

    /// <summary>Tells a player on the island that its event is over, and takes him home when he has read it.</summary>
    public static void AnnounceEnd()
    {
        if (!IsShown)
            return;
        Windows.Explain(Texts.Get("window.event.end"), () =>
        {
            GoHome();
            TAEvent.SendEvent("island_enter", new OrderedDictionary<string, object?> { ["island_name"] = "Home" });
        }).Push(isHideUI: false, delay: 0.2f);
    }

    /// <summary>The ended event has paid and left its slot.</summary>
    public static void Expired()
    {
        if (GameManager.Instance.currentLandName == Holiday)
            GoHome();
    }

    private static void GoHome() => Step.Later("MapManager.CreateMainLand", "event islands").Run("rush");
}
