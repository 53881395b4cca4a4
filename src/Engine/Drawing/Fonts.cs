using Engine.Drawing.Text;

namespace Engine.Drawing;

/// <summary>The letters of all texts.</summary>
public static class Fonts
{
    /// <summary>Makes the usual letters of the player's language beside the game. Called while the game loads, it spares the first windows a moment.</summary>
    public static void Prepare() => World.Current.Service<EarlyLetters>().Begin();
}
