namespace Engine.Motion;

/// <summary>The chance of what is only seen. It is not the game's own, so that an effect more or less changes no loot.</summary>
internal sealed class Chance
{
    public Random Random { get; } = new(1);
}
