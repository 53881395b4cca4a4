namespace Engine.UI;

/// <summary>The keyboard. While the player edits a text, its keys go there.</summary>
public static class Keys
{
    /// <summary>Whether the key went down in this frame. <see cref="Key.Escape"/> is also the back key.</summary>
    public static bool WentDown(Key key) => World.Current.Service<KeyStates>().WentDown(key);
}
