namespace Engine;

/// <summary>What has happened to an object since its canvas last listed it.</summary>
[Flags]
internal enum ListChange
{
    None = 0,

    /// <summary>It came, went, or has other components or another turn.</summary>
    Itself = 1,

    /// <summary>That has happened to something below it.</summary>
    Below = 2,
}

/// <summary>Where an object and all below it stand in the list of their canvas.</summary>
internal struct Gathered
{
    /// <summary>From the first item of its parent on, so that it stays true when the parent moves in the list.</summary>
    public int Offset;
    public int Count;
    public ListChange Change;
}
