namespace Engine.Drawing.Text;

/// <summary>How letters look: an entry of Fonts.xml. Lengths are units at the font's own size.</summary>
internal sealed record Font(string Name)
{
    /// <summary>The first one that has a letter shows it.</summary>
    public IReadOnlyList<Face> Faces { get; init; } = [];

    public float Size { get; init; }

    public Color Color { get; init; } = Color.Black;

    public Color OutlineColor { get; init; }

    public float OutlineWidth { get; init; }

    /// <summary>How far the outline sinks below the letters, so that they look solid.</summary>
    public float Drop { get; init; }

    /// <summary>The distance of lines, in sizes.</summary>
    public float LineHeight { get; init; } = 1.2f;

    /// <summary>How many of the usual letters are made while the game loads.</summary>
    public int Early { get; init; }

    public Face FaceFor(int letter)
    {
        // Not foreach: through the interface it makes garbage for each letter.
        for (int i = 0; i < Faces.Count; i++)
        {
            if (Faces[i].File.Has(letter))
                return Faces[i];
        }
        World.Current.Service<FontList>().Lacks(letter);
        return Faces[0];
    }
}
