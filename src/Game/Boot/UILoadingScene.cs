using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Loads everything in the order of <see cref="StartupList"/> while the title picture is up, and lets the island be built.</summary>
public sealed class UILoadingScene : Component
{
    private const float SecondsBetween = 0.1f;

    /// <summary>All in one frame would stop the loading bar. They are counted and not timed, so that every start runs alike.</summary>
    private const int ManagersInFrame = 2;

    public static void StartLoad() => TAEvent.SendSimpleEvent(TAEvent.START_LOADING);

    public static void EndLoad()
    {
        TAEvent.SendSimpleEvent(TAEvent.END_LOADING);
        TAEvent.SendUserProps(TAEventType.SET, TAEvent.USER_CHANNEL, OrvikBase.Instance.getChannelName());
        TAEvent.SendUserProps(TAEventType.SET, TAEvent.USER_CUR_PACKAGE_NAME, OrvikBase.Instance.getPackageName());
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
            bool isSpread = part == StartupList.Managers;
            int calls = 0;
            foreach (Step step in part)
            {
                if (!StartFailure.Tries(() => step.Run("start"), step.Subject))
                    yield break;
                if (isSpread && ++calls % ManagersInFrame == 0)
                    yield return Wait.Frame;
            }
            yield return isSpread || part == StartupList.Island ? Wait.Frame : Wait.Seconds(SecondsBetween);
        }
        // Last, because the title picture stays for a while yet, and nothing else is left to do.
        Fonts.Prepare();
    }
}
