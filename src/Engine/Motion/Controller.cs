namespace Engine.Motion;

/// <summary>The states that an <see cref="Animator"/> can play, as a file of the content describes them.</summary>
/// <param name="Name">As templates write it, such as "Windows2".</param>
/// <param name="Start">The state in which it begins when it is switched on; null: none.</param>
/// <param name="States">All by name.</param>
internal sealed record Controller(string Name, ClipState? Start, IReadOnlyDictionary<string, ClipState> States)
{
    /// <summary>What an object needs below it for this controller.</summary>
    public IEnumerable<string> Paths => States.Values.SelectMany(state => state.Tracks).Select(track => track.Of).Where(path => path.Length > 0).Distinct();
}

/// <summary>One clip and what comes after it.</summary>
internal sealed record ClipState(string Name, float Seconds)
{
    public bool IsLoop { get; init; }

    /// <summary>The states that follow it, one by chance; none: it stays at its end.</summary>
    public IReadOnlyList<string> Then { get; init; } = [];

    /// <summary>The parameter that says how fast it runs; empty: none.</summary>
    public string SpeedParameter { get; init; } = "";

    public IReadOnlyList<Track> Tracks { get; init; } = [];

    /// <summary>In the order of their times.</summary>
    public IReadOnlyList<ClipCall> Calls { get; init; } = [];

    public IReadOnlyList<Change> Changes { get; init; } = [];
}

/// <summary>Told to the components beside the animator at a moment of the clip.</summary>
internal readonly record struct ClipCall(float At, string Name, string Value);

/// <summary>Leads to another state as soon as a parameter has a value.</summary>
internal readonly record struct Change(string Parameter, float Value, string Go);
