using CorvellGame;
using Engine.Motion;

namespace Quillmere;

/// <summary>Tells why a red worker who was used up is gone.</summary>
public sealed class UITimeOutPopUpLogic : UITimeOutPopUp
{
    public static UITimeOutPopUpLogic Create() => CreateUI<UITimeOutPopUpLogic>(CoreUILayer.Normal);

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_Speaker.Host.Require<Animator>().Play("effects_UIcharacter_out");
        base.CloseAnimator(m);
    }
}
