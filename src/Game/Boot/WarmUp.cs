using Engine.Assets;
using Engine.UI;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>
/// The first template, table and record of each kind take far longer than all others, because code is compiled and types are
/// inspected for them. Other cores do that while the system opens the window, so that the loading bar is not held up later.
/// </summary>
public static class WarmUp
{
    /// <summary>The classes of saved records, found by their names.</summary>
    private static IEnumerable<Type> Records =>
        typeof(WarmUp).Assembly.GetTypes().Where(static type => type.Name.EndsWith("Save", StringComparison.Ordinal));

    /// <summary>
    /// Touches no file and nothing of a running game. There is no need to wait for the task: what is late or fails here is
    /// made at its first use.
    /// </summary>
    public static Task Begin() => Task.WhenAll(
        Task.Run(PrepareFirstFrame),
        Task.Run(static () => PrepareJson(GameTables.All.Select(static table => table.Parsed))),
        Task.Run(static () =>
        {
            Templates.Prepare();
            PrepareJson(Records);
        }),
        Task.Run(PieceTypeRows.All));

    /// <summary>It writes a note as <see cref="CorvellGame.EventFile"/> does, and reads a map like that of <see cref="Settings"/>.</summary>
    private static void PrepareFirstFrame() =>
        Json.Read<Dictionary<string, string>>(Json.Write(new OrderedDictionary<string, object?> { ["key"] = "value" }));

    private static void PrepareJson(IEnumerable<Type> types)
    {
        foreach (Type type in types)
            Json.Prepare(type);
    }
}
