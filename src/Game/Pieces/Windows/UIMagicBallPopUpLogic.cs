using CorvellGame;

namespace Quillmere;

/// <summary>Tells what a magic ball is for.</summary>
public sealed class UIMagicBallPopUpLogic : UIMagicBallPopUp
{
    public static UIMagicBallPopUpLogic Create() => CreateUI<UIMagicBallPopUpLogic>(CoreUILayer.Normal);
}
