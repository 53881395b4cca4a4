using Engine;

namespace Quillmere;

/// <summary>Lets its object outlive a change of the scene.</summary>
public sealed class DontDestroy : Component
{
    protected override void OnAdded() => Host.KeepAcrossScenes = true;
}
