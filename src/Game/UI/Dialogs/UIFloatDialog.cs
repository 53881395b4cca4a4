using Engine;
using Quillmere;

namespace CorvellGame;

/// <summary>A dialog that Escape closes, and that tells when it comes and goes. Escape reaches it only in the layers of the windows.</summary>
public class UIFloatDialog : UIDialog, ITakesEscape
{
    /// <summary>False leaves Escape to what lies behind it.</summary>
    public bool escape { get; set; } = true;

    /// <summary>False silences the next announcement only.</summary>
    public bool dialogMsg { get; set; } = true;

    public bool TakesEscape => escape;

    public void OnEscape()
    {
        // Closing anew would make it jump back.
        if (state < ReadyState.WILL_CLOSE)
            Close(playAnim: true);
    }

    protected override void BeforeShow() => Announce(EventDefine.FLOAT_DIALOG_SHOW);

    protected override void AfterClose() => Announce(EventDefine.FLOAT_DIALOG_HIDE);

    private void Announce(Message message)
    {
        if (dialogMsg)
            message.Send();
        dialogMsg = true;
    }
}
