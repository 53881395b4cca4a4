using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Loads everything in the order of <see cref="StartupList"/> while the title picture is up, and lets the island be built.</summary>
public sealed class UILoadingScene : Component
{
    private const float SecondsBetween = 0.1f;

    public static void StartLoad() => TAEvent.SendSimpleEvent("start_loading");

    public static void EndLoad()
    {
        TAEvent.SendSimpleEvent("end_loading");
        TAEvent.SendUserProps(TAEventType.SET, "user_channel", OrvikBase.Instance.getChannelName());
        TAEvent.SendUserProps(TAEventType.SET, "user_cur_package_name", OrvikBase.Instance.getPackageName());
    }

    // The routine has no owner, because the scene in which it begins is unloaded before it ends.
    protected override void OnAdded() => Routine.Run(Loading());

    private IEnumerator<Wait> Loading()
    {
        if (!StartFailure.Tries(ResourceManager.Instance.ReadAhead, nameof(ResourceManager)))
            yield break;
        yield return Wait.Seconds(SecondsBetween);
        StartLoad();
        IReadOnlyList<Step>[] parts =
            [StartupList.Managers, StartupList.Records, StartupList.Pictures, StartupList.Exchanges, StartupList.MainScreen, StartupList.Island, StartupList.End];
        foreach (IReadOnlyList<Step> part in parts)
        {
            if (part == StartupList.Island)
                Host.Add<IslandWatch>();
            if (!part.All(static step => StartFailure.Tries(() => step.Run("start"), step.Subject)))
                yield break;
            yield return part == StartupList.Island ? Wait.Frame : Wait.Seconds(SecondsBetween);
        }
        // Last, because the title picture stays for a while yet, and nothing else is left to do.
        Fonts.Prepare();
    }
}
