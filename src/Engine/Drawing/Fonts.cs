using Engine.Drawing.Text;

namespace Engine.Drawing;

/// <summary>The letters of all texts.</summary>
public static class Fonts
{
    /// <summary>Paints the usual letters of the player's language in the background. Called while the game loads, so that the first windows need not wait for them.</summary>
    public static void Prepare() => World.Current.Service<EarlyLetters>().Begin();
}
