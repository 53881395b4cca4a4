using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Leads a new player through the lessons, and tells everybody else what he may do meanwhile.</summary>
public sealed partial class GuideManager : Singleton<GuideManager>
{
    /// <summary>The lessons' name among the <see cref="Engine.App.Has">extras</see>.</summary>
    public const string Extra = "lessons";

    /// <summary>The lesson about the second dish.</summary>
    public const int SecondOrder = 18;

    private const int LastWithoutOrders = 12;
    private const int FirstOrder = 13;
    private const float SecondsBetweenChecks = 0.2f;

    /// <summary>The step that runs. It is 0 before the first, and all through a run that began with the lessons over.</summary>
    public int curStep { get; set; }

    /// <summary>A copy of the row of the step that runs; null between two steps and after the last.</summary>
    public GuideStepObject? curStepObject { get; set; }

    /// <summary>Friends may ask for dishes while a lesson runs.</summary>
    public bool CanMackOrder { get; set; } = true;

    /// <summary>A lesson holds the camera.</summary>
    public bool isUnLockCamerMove => !IsGuideFinished() && curStepObject is not { isLockMap: false };

    /// <summary>This lesson is about cooking.</summary>
    public bool IsAboutOrders => IsAt(SecondOrder) || (IsAt(FirstOrder) && UIMap.Current != null && UIMap.Current.GetAllPiecesByObid("PR_C5").Count == 0);

    /// <summary>Somebody waits in <see cref="WaitForContinue"/>.</summary>
    public bool isWaiting { get; private set; }

    /// <summary>Ends <see cref="WaitForContinue"/>.</summary>
    public bool isContinue { get; set; }

    public int GetCurrentStep() => curStep;

    public void SetCurrentStep(int step) => curStep = step;

    public GuideStepObject? GetGuideStepObject() => curStepObject;

    public bool IsGuideFinished() => DataGuide.Instance.IsGuideFinish();

    public bool CheckGuideFinished() => IsGuideFinished();

    /// <summary>This step runs.</summary>
    public bool IsAt(int step) => !IsGuideFinished() && curStep == step;

    /// <summary>The lessons still run, and have not come further than this step.</summary>
    public bool IsAtOrBefore(int step) => !IsGuideFinished() && curStep <= step;

    /// <summary>The kitchen has been explained.</summary>
    public bool isOpenOrder() => !IsAtOrBefore(LastWithoutOrders);

    /// <summary>Waits until <see cref="isContinue"/> is set, but no longer than so many seconds.</summary>
    public IEnumerator<Wait> WaitForContinue(float seconds)
    {
        (isWaiting, isContinue) = (true, false);
        double end = Time.Now + seconds;
        while (!isContinue && Time.Now < end)
            yield return Wait.Seconds(SecondsBetweenChecks);
        isWaiting = false;
    }

    /// <summary>Waits until the lessons have come to a step.</summary>
    public IEnumerator<Wait> WaitForStep(int nextStep)
    {
        while (curStep < nextStep)
            yield return Wait.Seconds(SecondsBetweenChecks);
    }

    /// <summary>For a game without this <see cref="Extra"/>: the lessons are over, and an island where nobody has been gets all their pieces.</summary>
    internal static void SkipLessons(DataMapSave save)
    {
        if (!DataGuide.Instance.IsGuideFinish())
            DataGuide.Instance.DoGuideFinish();
        if (save.pieces.Count > 0 || save.areas.Count > 0)
            return;
        List<MapTile> ground = [.. MapManager.Instance.Ground];
        foreach ((string obid, List<PositionObject> places) in GameTables.Guide.Rows())
        {
            foreach (PositionObject place in places)
                DataMap.Instance.UpdatePieces(0, PieceFactory.CreateKnown(obid).Save(ground.FindIndex(tile => tile.Cell == BoardGrid.ToCell(place))));
        }
    }
}
