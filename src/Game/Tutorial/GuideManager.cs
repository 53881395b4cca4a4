namespace Quillmere;

/// <summary>Until there are lessons none runs: nothing is held and everything may be used.</summary>
public sealed class GuideManager : Singleton<GuideManager>
{
    /// <summary>The lesson about the second dish.</summary>
    public const int SecondOrder = 18;

    private const int LastWithoutOrders = 12;
    private const int FirstOrder = 13;

    /// <summary>The lesson that runs; 0: none.</summary>
    public int curStep { get; set; }

    /// <summary>Friends may ask for dishes while a lesson runs.</summary>
    public bool CanMackOrder { get; set; } = true;

    /// <summary>A lesson holds the camera.</summary>
    public bool isUnLockCamerMove => false;

    /// <summary>This lesson is about cooking.</summary>
    public bool IsAboutOrders => curStep == SecondOrder || (curStep == FirstOrder && UIMap.Current != null && UIMap.Current.GetAllPiecesByObid("PR_C5").Count == 0);

    public bool IsGuideFinished() => curStep == 0;

    /// <summary>The kitchen has been explained.</summary>
    public bool isOpenOrder() => IsGuideFinished() || curStep > LastWithoutOrders;
}
