using System.Text.Json.Nodes;
using Engine.Assets;
using Quillmere;

namespace Game.Tests.SaveData;

/// <summary>Finds what was changed in a record and not saved, so that a killed game would lose it.</summary>
internal static class UnsavedRecords
{
    /// <summary>The camera moves all the time, so its place is saved two seconds later.</summary>
    private static readonly string[] SavedLater =
    [
        .. from member in new[] { nameof(DataUserSave.gameCameraPos), nameof(DataUserSave.cameraSize), nameof(DataUserSave.landGameCameraPos), nameof(DataUserSave.landCameraSize) }
           select $"{DataUser.DataUserSaveName}.{member}",
    ];

    /// <returns>Each such value: "ShopDataSave.shopList.0.capacity is 2, but saved is 1".</returns>
    public static IReadOnlyList<string> Look()
    {
        GameSaveData save = GameSaveData.Instance;
        if (save.IsLocked)
            return [];
        // Records that gather their changes write them now.
        Preferences.Saving.Send();
        return
        [
            .. from keeper in save.Keepers
               let saved = save.GetData(keeper.RecordName)
               let inMemory = Json.Write(keeper.Record)
               where inMemory != saved
               from difference in Differences(keeper.RecordName, JsonNode.Parse(inMemory), saved.Length > 0 ? JsonNode.Parse(saved) : null)
               select difference,
        ];
    }

    /// <summary>The same for the pieces of the main island: each knows more than its record until it is saved.</summary>
    public static IReadOnlyList<string> LookAtPieces()
    {
        UIMap? board = UIMap.Current;
        return board == null ? [] :
        [
            .. from piece in board.Pieces
               // At a new level chests and packs are filled anew, and saved with their next change.
               where piece is not UIContainer
               let saved = DataMap.Instance.GetPieceByIndex(piece.data.objectIndex)
               from difference in Differences(piece.obid, Node(piece.data.Save(piece.Tile.GrassIndex)), saved is null ? null : Node(saved))
               select difference,
        ];

        static JsonNode? Node(PieceSaveData record) => JsonNode.Parse(Json.Write(record));
    }

    private static IEnumerable<string> Differences(string place, JsonNode? inMemory, JsonNode? saved) => (inMemory, saved) switch
    {
        _ when SavedLater.Contains(place) || JsonNode.DeepEquals(inMemory, saved) => [],
        (JsonObject one, JsonObject other) => one.Concat(other).Select(member => member.Key).Distinct().SelectMany(name => Differences($"{place}.{name}", one[name], other[name])),
        (JsonArray one, JsonArray other) when one.Count == other.Count => one.Zip(other).SelectMany((pair, i) => Differences($"{place}.{i}", pair.First, pair.Second)),
        _ => [$"{place} is {Text(inMemory)}, but saved is {Text(saved)}"],
    };

    private static string Text(JsonNode? value) => value?.ToJsonString() ?? "nothing";
}
