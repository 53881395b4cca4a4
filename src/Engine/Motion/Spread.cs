namespace Engine.Motion;

/// <summary>One number, or two between which chance picks; written "0.4" or "0.5 0.9".</summary>
public readonly record struct Spread(float Least, float Most)
{
    public static implicit operator Spread(float always) => new(always, always);

    public static Spread Parse(string text) => text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) switch
    {
        [string always] => Curve.Number(always),
        [string least, string most] => new Spread(Curve.Number(least), Curve.Number(most)),
        _ => throw new FormatException($"\"{text}\" is neither one number nor two"),
    };

    internal float Pick(Random chance) => At(chance.NextSingle());

    /// <param name="part">0 for the least, 1 for the most.</param>
    internal float At(float part) => float.Lerp(Least, Most, part);
}
