using Engine.Drawing;

namespace Game.Tests.Board;

/// <summary>What the real island asks of a graphics card.</summary>
public sealed class IslandDrawingTests
{
    private const float Farthest = 600;

    [Test]
    public void The_title_is_given_back_and_the_far_view_leaves_out_what_is_covered()
    {
        using var game = new BoardStage();
        long withTitle = game.Stage.Backend.TextureBytes;
        Camera.Main.Size = Farthest;
        game.Stage.DrawsEachFrame = true; // Only drawn frames count until a page is given back.

        game.Stage.Run(12);

        Assert.That(game.Stage.Backend.TextureBytes, Is.LessThan(withTitle).And.LessThan(120e6));
        Assert.That(game.Stage.Backend.Layers, Is.LessThan(4.5));
    }
}
