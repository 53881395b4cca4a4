namespace Engine.Motion;

/// <summary>Random numbers for effects. They are separate from the game's, so that an effect more or less changes no loot.</summary>
internal sealed class Chance
{
    public Random Random { get; } = new(1);
}
