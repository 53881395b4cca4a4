using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>An island that has to be drawn anew, and the gift for it.</summary>
public sealed class ResetDataTipDemo : WindowDemo
{
    private bool _agreed;

    protected override void Open() =>
        UIResetDataTipLogic.Create(Texts.Get("window.savedataclear.text"), UIResetDataTipLogic.MessageType.Reset, () => _agreed = true);

    protected override void Steps()
    {
        Step("agrees", () =>
        {
            Stage.Click("OKBtn");
            Assert.That(_agreed);
        });
        Step("gets a gift", () => UIResetDataTipLogic.Create(Texts.Get("window.savedataclear.reward.text"), UIResetDataTipLogic.MessageType.Reward, ok: null));
    }
}
