using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Who can speak in a dialogue. Each is known by the name of his picture.</summary>
public static class StorySpeakers
{
    /// <summary>The characters of the board, from "NPC_A" on.</summary>
    private static readonly string[] Characters =
    [
        "NPC_Tamsin", "NPC_Bodo", "NPC_Fenna", "NPC_Osk", "NPC_Lisbet", "NPC_Marlo", "NPC_Sela",
        "NPC_Sherbet", "NPC_Quent", "NPC_Aurel", "NPC_Pim", "NPC_Odo", "NPC_Merrit",
    ];

    private static readonly string[] Others = ["NPC_Vessa", "NPC_Nib", "NPC_Smudge", "NPC_Coral", "NPC_Bracken", "NPC_Flurry", "NPC_Pippa"];

    /// <summary>The text key of each speaker's name: "npc.bodo" for "NPC_Bodo".</summary>
    public static IReadOnlyDictionary<string, string> npcMapName { get; } =
        Characters.Concat(Others).ToDictionary(speaker => speaker, speaker => speaker.Replace('_', '.').ToLowerInvariant());

    /// <summary>Empty for an unknown speaker.</summary>
    public static string NameOf(string speaker)
    {
        if (npcMapName.TryGetValue(speaker, out string? key))
            return Texts.Get(key);
        Log.Warn($"The speaker \"{speaker}\" has no name.");
        return "";
    }

    /// <summary>The large picture of a character of the board; null if he has none.</summary>
    public static Sprite? PortraitOf(Define.Character character) =>
        Characters.ElementAtOrDefault(character - Define.Character.A) is { } speaker ? Sprites.Find(speaker) : null;
}
