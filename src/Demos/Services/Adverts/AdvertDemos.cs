/*
 * Shows the dialogs of the advert library, each in its own demo. The base class starts the library
 * once against an AdvertServer and then calls Begin, where a demo opens its dialog. Posters arrive
 * only after some frames, so demos wait for them with WaitFor before any step clicks. Leave clears
 * away what is still there.
 */
using CorvellGame;
using CorvellSDK;
using Engine.UI;
using UIDialog = CorvellSDK.UIDialog;

namespace Quillmere.Demos;

/// <summary>A demo of the advert library, which runs against a server on this computer.</summary>
public abstract class AdvertDemo : IslandDemo
{
    public override void Leave()
    {
        // Hidden dialogs are destroyed too, or a later demo could find them.
        foreach (UIDialog dialog in LayerManager.Instance.GetMainCanvasTransform().Host.GetAll<UIDialog>(inactive: true))
            dialog.Host.Destroy();
        base.Leave();
    }

    protected sealed override void Open()
    {
        // A library that is ready from an earlier demo is used again, without a new server.
        if (!AdSdk.Instance.IsShowSelfAd())
        {
            // The question of consent is held back while the library starts; AskForConsent turns
            // it on again for the demos about it.
            DataGDPRConfirm.Instance.SetGDPRFirstShow(false);
            // The server ends with this block, before Begin runs. The wait below must therefore
            // stay inside it, so that the adverts have come by then.
            using var server = new AdvertServer();
            server.Connect(Stage);
            AdvertServer.WaitUntil(Stage, AdSdk.Instance.IsShowSelfAd);
        }
        Begin();
    }

    /// <summary>The library is ready.</summary>
    protected abstract void Begin();

    protected static void AskForConsent()
    {
        DataGDPRConfirm.Instance.SetGDPRFirstShow(true);
        AdLogicManager.ShowGDPRDialog(null);
    }

    protected void WaitFor<T>()
        where T : UIDialog => AdvertServer.WaitUntil(Stage, () => Stage.All<T>().Count > 0);
}

/// <summary>The whole library: consent, a poster and a film.</summary>
public sealed class AdvertsDemo : AdvertDemo
{
    protected override void Begin() => AskForConsent();

    protected override void Steps()
    {
        Step("agrees, and a poster comes", () =>
        {
            Stage.Click("AgreeBtn");
            // The poster may take some frames, so the step waits until its dialog exists.
            AdSdk.Instance.ShowInterstitial();
            WaitFor<SelfAdInterstitial>();
        });
        Step("closes it", () =>
        {
            Stage.Press(Key.Escape);
            Assert.That(Stage.All<SelfAdInterstitial>(), Is.Empty);
            Assert.That(Stage.All<UIMessageBoxExLogic>(), Is.Empty, "Escape does nothing else");
        });
        Step("watches a film", () =>
        {
            AdSdk.Instance.ShowRewardedVideo(null);
            Stage.Run(3);
            // After three seconds the film must still be running, and only once.
            Assert.That(Stage.All<UIFilmLogic>(), Has.Count.EqualTo(1));
        });
    }
}

/// <summary>The question of consent.</summary>
public sealed class GDPRConfirmDialogDemo : AdvertDemo
{
    protected override void Begin() => AskForConsent();

    protected override void Steps() => Step("says no", () =>
    {
        Stage.Click("DisagreeBtn");
        // Asking again right after the refusal must open no second dialog.
        AdLogicManager.ShowGDPRDialog(null);
        Assert.That(DataGDPRConfirm.Instance.GetGDPRAgreeState(), Is.False);
        Assert.That(Stage.All<UIGDPRConfirmDialog>(), Is.Empty, "he is asked once");
    });
}

/// <summary>The poster of a promoted game.</summary>
public sealed class AdsWindowDemo : AdvertDemo
{
    protected override void Begin()
    {
        // A missing icon stops the demo here, rather than after a long wait for a poster.
        AdSdk.Instance.ShowSelfAd(SelfAd.Instance.GetRandomIcon("", needAdUnit: true) ?? throw new InvalidOperationException("No icon has come."));
        WaitFor<SelfAdInterstitial>();
    }

    protected override void Steps() => Step("closes it", () => Stage.Click("CloseBtn"));
}

/// <summary>Putting the game aside, with a poster.</summary>
public sealed class AdQuitDemo : AdvertDemo
{
    protected override void Begin()
    {
        AdSdk.Instance.ShowQuit();
        WaitFor<SelfAdQuitDialog>();
    }

    protected override void Steps() => Step("stays", () =>
    {
        Stage.Click("MoreBtn");
        // Besides the dialog, the library's own state must say that quitting is over.
        Assert.That(AdSdk.Instance.IsShowingQuitDialog(), Is.False);
    });
}

/// <summary>Putting the game aside, without a poster.</summary>
public sealed class QuitWindowDemo : AdvertDemo
{
    protected override void Begin() => UIDialog.Create<UIQuitWindow>(null).Show();

    protected override void Steps() => Step("stays", () => Stage.Click("StayBtn"));
}

/// <summary>The library's own five stars.</summary>
public sealed class TipRateDemo : AdvertDemo
{
    protected override void Begin() => UIDialog.Create<UITipRate>(null).Show();

    protected override void Steps()
    {
        Step("holds the fourth", () =>
        {
            // The press is held without a release, so the stars can be counted before the rating
            // is given. The next step lets go.
            Stage.Press(Stage.Where("Star4"));
            Assert.That(Stage.All<Toggle>().Count(star => star.Mark is { Active: true }), Is.EqualTo(4));
        });
        Step("gives four", () =>
        {
            Stage.Release();
            Stage.Run(0.2f);
            // Letting go counts as the rating: it is noted, and the dialog has closed.
            Assert.That((RateController.Instance.rated, Stage.All<UITipRate>().Count), Is.EqualTo((true, 0)));
        });
    }
}
