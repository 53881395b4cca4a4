/*
 * Opens a pop-up on the normal layer and, on closing, starts the speaker's exit animation before
 * the base class carries on.
 */
using CorvellGame;
using Engine.Motion;

namespace Quillmere;

/// <summary>Tells what a magic ball is for.</summary>
public sealed class UIMagicBallPopUpLogic : UIMagicBallPopUp
{
    public static UIMagicBallPopUpLogic Create() => CreateUI<UIMagicBallPopUpLogic>(CoreUILayer.Normal);

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_Speaker.Host.Require<Animator>().Play("effects_UIcharacter_out");
        base.CloseAnimator(m);
    }
}
