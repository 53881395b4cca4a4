namespace CorvellGame;

/// <summary>What is known about newer versions of the game, such as "1.0.13".</summary>
/// <param name="currentVersion">The newest one.</param>
/// <param name="forceUpdateVersion">Whoever has an older one must update.</param>
public sealed record VersionUpdate(string currentVersion = "", string forceUpdateVersion = "");
