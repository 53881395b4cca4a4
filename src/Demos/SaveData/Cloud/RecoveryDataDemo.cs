/*
 * Opens the recovery card, puts the settings on top, and goes back with Escape to sign in from the
 * card.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A card for players who may have an island elsewhere, beside which one plays on.</summary>
public sealed class RecoveryDataDemo : IslandDemo
{
    protected override void Open() => Windows.RecoveryData().Open();

    protected override void Steps()
    {
        Step("opens another window", () =>
        {
            Windows.Setting().Push();
            Stage.Run(1);
        });
        Step("signs in", () =>
        {
            Stage.Press(Engine.Key.Escape);
            Stage.Run(1);
            Stage.Click("RecoveryBtn");
            Stage.Run(1);
            // Neither window may be left, and the resume source must say that the sign-in began at
            // this card.
            Assert.That((Stage.All<UIBase>().Count(window => window is UIRecoveryDataLogic or UISettingLogic), DataStorage.Instance.GetResumeSource()), Is.EqualTo((0, FacebookManager.FromRecovery)));
        });
    }
}
