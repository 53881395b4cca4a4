namespace Quillmere.Demos;

/// <summary>A bridge for tests and demos: it shows nothing, and an ad ends when and how it is told to.</summary>
public sealed class ScriptedAds : OrvikAdBase
{
    public bool IsLoaded { get; set; } = true;

    /// <summary>The placement of the rewarded ad that runs; null: none does.</summary>
    public string? Playing { get; private set; }

    /// <summary>The placements of all interstitials so far.</summary>
    public List<string> Interstitials { get; } = [];

    /// <summary>Puts a new one into the running game. A restart takes it out again.</summary>
    public static ScriptedAds Install()
    {
        var ads = new ScriptedAds();
        Instance = ads;
        return ads;
    }

    public override bool IsVideoLoaded() => IsLoaded;

    public override void ShowRewardedVideo(string scene) => Playing = scene;

    public override void ShowRewardedVideo(string scene, Action? callback)
    {
        base.ShowRewardedVideo(scene, callback);
        ShowRewardedVideo(scene);
    }

    public override void loadAndShowInters(string scene) => Interstitials.Add(scene);

    /// <summary>The running ad is seen to its end.</summary>
    public void Finish()
    {
        End(AdEvent.rewardvideo_finished);
        Call();
    }

    /// <summary>The player leaves the running ad.</summary>
    public void BreakOff() => End(AdEvent.rewardvideo_closed);

    private void End(AdEvent how)
    {
        if (Playing is null)
            throw new InvalidOperationException("No ad is running.");
        Playing = null;
        Call(how);
    }
}
