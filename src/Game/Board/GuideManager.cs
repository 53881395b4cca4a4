namespace Quillmere;

/// <summary>Until there are lessons, they are over: nothing is held and everything may be used.</summary>
public sealed class GuideManager : Singleton<GuideManager>
{
    /// <summary>A lesson holds the camera.</summary>
    public bool isUnLockCamerMove => false;

    public bool IsGuideFinished() => true;
}
