using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows the game's own films as its ads, one at a time. What becomes of each it tells only to its listener.</summary>
/// <param name="films">Asked at the first ad.</param>
public sealed class OrvikAdTheatre(Func<IReadOnlyList<FilmObject>> films) : OrvikAdBase
{
    private const string Platform = "theatre";
    private const int CannotBeShown = 1;

    private RewardAdsListener? _listener;
    private FilmProgramme? _programme;
    private bool _isRunning;

    public override bool IsShowing => _isRunning;

    private RewardAdsListener Listener => _listener ??= new RewardAdsListener(this);

    public override void Init() => Listener.onVideoAdLoaded();

    public override bool IsVideoLoaded() => !_isRunning;

    public override void ShowRewardedVideo(string scene, Action? callback)
    {
        if (_isRunning)
            return;
        base.ShowRewardedVideo(scene, callback);
        ShowRewardedVideo(scene);
    }

    public override void ShowRewardedVideo(string scene)
    {
        if (_isRunning)
            return;
        if (!TryShow(hasGift: true, ended: isSeen => EndRewarded(scene, isSeen)))
        {
            Listener.onVideoAdError(CannotBeShown, scene);
            return;
        }
        Listener.onVideoAdShow(Platform, scene);
        Listener.onVideoPlayStart();
    }

    public override void loadAndShowInters(string scene, Action? callback)
    {
        if (_isRunning)
            return;
        base.loadAndShowInters(scene, callback);
        loadAndShowInters(scene);
    }

    public override void loadAndShowInters(string scene)
    {
        if (!_isRunning && !TryShow(hasGift: false, ended: _ => Listener.onIntersAdClose(Platform, scene)))
            Listener.onIntersAdClose(Platform, scene);
    }

    private void EndRewarded(string scene, bool isSeen)
    {
        if (isSeen)
        {
            Listener.onVideoPlayFinish();
            Listener.onAdReward();
        }
        Listener.onVideoAdClose(Platform, scene);
    }

    private bool TryShow(bool hasGift, Action<bool> ended)
    {
        _isRunning = true;
        _programme ??= new FilmProgramme(films(), App.Random);
        FilmObject film = _programme.Next();
        // The curtain of the last film may still be falling.
        UIManager.Instance.CloseUI(ModuleEnum.UIFilmLogic);
        if (Templates.Has(FilmObject.Folder + film.Uid) && Windows.Film(film, hasGift, End).Open() != null)
            return true;
        Log.Warn($"The film \"{film.Uid}\" cannot be shown.");
        LetNextOneIn();
        return false;

        void End(bool isSeen)
        {
            LetNextOneIn();
            ended(isSeen);
        }
    }

    /// <summary>In the queue, just before the reports: any earlier, a new request could replace an action that has not run yet.</summary>
    private void LetNextOneIn() => OrvikHandler.Instance.ExecuteOnMainThread(() => _isRunning = false);
}
