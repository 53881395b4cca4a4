namespace Quillmere.Demos;

/// <summary>A character greets a player who is back, and her gift falls beside her.</summary>
public sealed class GreetingDemo : IslandDemo
{
    protected override void Open()
    {
        if (Island.GetAllPiecesByObid("NPC_A").Count == 0)
            Put("NPC_A");
        if (GreetingManager.Instance.GetGreetingObject("hello_tamsin_gift_1") is { } greeting)
            GreetingManager.Instance.Greet(greeting);
        Stage.Run(2);
    }

    protected override void Steps() => Step("takes the gift", () =>
    {
        int before = Island.Pieces.Count();
        Stage.Click("MaskBtn");
        Assert.That(Island.Pieces.Count(), Is.EqualTo(before + 1));
    });
}
