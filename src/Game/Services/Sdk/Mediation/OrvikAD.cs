using CorvellSDK;
using Engine;

namespace Quillmere;

/// <summary>The game's own ad bridge as a provider of the mediation. It has rewarded videos only.</summary>
public sealed class OrvikAD : AdBase
{
    public const string Name = "orvik";

    public override string ToString() => Name;

    public override void Init(SceneObject go, AdConfig conf, bool gdprState, Action<AdBase, AdEvent>? callback)
    {
        base.Init(go, conf, gdprState, callback);
        OrvikAdBase.Instance.Init();
        OrvikAdBase.Instance.SetCallback(SafeCallback);
    }

    public override bool IsVideoLoaded() => OrvikAdBase.Instance.IsVideoLoaded();

    /// <summary>The mediation pays by itself, so no earlier video's action may stay with the bridge.</summary>
    public override void ShowRewardedVideo() => OrvikAdBase.Instance.ShowRewardedVideo("globe", callback: null);
}
