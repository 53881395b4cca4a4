using CorvellGame;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "Greetings": who says hello to a player who comes back.</summary>
public sealed record GreetingObject
{
    /// <summary>Also the scene in "Story" that is played.</summary>
    public string Name { get; init; } = "";

    public string NeedCharactor { get; init; } = "";

    /// <summary>1 only talks, 2 and 3 bring a gift.</summary>
    public int Type { get; init; }

    /// <summary>Gifts with commas between; one of them is drawn.</summary>
    public string Rewards { get; init; } = "";

    /// <summary>The character beside whom the gift falls; the player must have it. Speakers that are no pieces use "NPC_A".</summary>
    [Piece]
    public string GiftCharactor { get; init; } = "";

    /// <summary>The first and the last hour of the day, such as "8~20".</summary>
    public string Time { get; init; } = "";

    /// <summary>Never without <see cref="Time"/>.</summary>
    public bool IsSaidAt(int hour) =>
        Time.Split('~') is [var first, var last] && Utils.ParserInt(first, int.MaxValue) <= hour && hour <= Utils.ParserInt(last, -1);
}
