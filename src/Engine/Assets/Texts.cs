namespace Engine.Assets;

/// <summary>The texts that a player reads, in the chosen language.</summary>
public static class Texts
{
    /// <summary>"English", "German" …; remembered. Labels with a key follow.</summary>
    public static string Language
    {
        get => throw new NotImplementedException();
        set => throw new NotImplementedException(value);
    }

    /// <summary>Fills {0}; without a text the key itself, logged once.</summary>
    public static string Get(string key, params object[] values) => throw new NotImplementedException(key);

    public static string? Find(string key) => throw new NotImplementedException(key);
}
