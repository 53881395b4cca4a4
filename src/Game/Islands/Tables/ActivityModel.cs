using System.Numerics;
using System.Text.Json.Serialization;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>One row of "ActivityConfig/item_tbactivity": the main island or an event island.</summary>
public sealed record ActivityModel
{
    public const string InfoFolder = "Prefabs/Lands/Event/TokenInfo/";

    public int Id { get; init; }

    /// <summary>"Main" for the main island; an event island's folder of tables has the same name.</summary>
    public string Name { get; init; } = "";

    [TextKey]
    public string ActivityTitle { get; init; } = "";

    [TextKey]
    public string ActivityRushDesc { get; init; } = "";

    [TextKey]
    public string ActivityDesc { get; init; } = "";

    [Picture]
    public string ActivityBg { get; init; } = "";

    [Picture]
    public string ActivityRewardBg { get; init; } = "";

    [Sound]
    public string Bgm { get; init; } = "";

    /// <summary>The effect that draws a firefly.</summary>
    [Template(Folder = "Prefabs/Effects/")]
    public string Magicspirit { get; init; } = "";

    /// <summary>The effect in which a caught firefly lands.</summary>
    [Template(Folder = "Prefabs/Effects/")]
    [JsonPropertyName("Magicspirit_Explode")]
    public string MagicspiritExplode { get; init; } = "";

    /// <summary>What a firefly may drop once the codex knows it.</summary>
    [Piece]
    [JsonPropertyName("MagicSpirite_Drop")]
    public IReadOnlyList<string> MagicSpiriteDrop { get; init; } = [];

    [Piece]
    [JsonPropertyName("MagicSpirit_Drop_Default")]
    public string MagicSpiritDropDefault { get; init; } = "";

    [Template]
    public string EffectPrefab { get; init; } = "";

    [Template]
    public string OceanPrefab { get; init; } = "";

    public float CameraSize { get; init; }

    public Vector3 CameraPos { get; init; }

    public Edge CameraEdge { get; init; }

    [Picture]
    public string DragableImg { get; init; } = "";

    [Picture]
    public string NotDragableImg { get; init; } = "";

    [Template(Folder = "Prefabs/Effects/")]
    public string BuildingTrail { get; init; } = "";

    /// <summary>The panel that tells how its tokens are earned.</summary>
    [Template(Folder = InfoFolder)]
    public string ActivityInfoPrefab { get; init; } = "";

    [TextKey]
    public string PortalName { get; init; } = "";

    [TextKey]
    public string PortalDesc { get; init; } = "";

    [Picture]
    public string PortalImage { get; init; } = "";

    [Picture]
    public string TokenImage { get; init; } = "";

    /// <summary>The picture of fog that can be cleared.</summary>
    [Picture]
    public string FogAlpha { get; init; } = "";

    /// <summary>The picture of fog that is still locked.</summary>
    [Picture]
    public string Fog { get; init; } = "";

    [TextKey]
    public string CollectionId { get; init; } = "";

    public Vector3 CameraStartPos { get; init; }

    public float CameraStartSize { get; init; }

    /// <summary>The camera passes here on its first flight; 0, 0, 0: it flies straight.</summary>
    public Vector3 TargetPos { get; init; }

    public IReadOnlyList<TargetReward> TargetReward { get; init; } = [];

    /// <summary>The island's hosts; the first is host A.</summary>
    [Piece]
    public IReadOnlyList<string> NPCList { get; init; } = [];

    /// <summary>Empty where nobody swaps anything.</summary>
    [Picture]
    public string NPCIcon { get; init; } = "";

    public string EventChangeInfoImage1 { get; init; } = "";

    public string EventChangeInfoImage2 { get; init; } = "";

    public string EventChangeInfoImage3 { get; init; } = "";

    [TextKey]
    public string EventChangeInfoDesc { get; init; } = "";
}

/// <summary>How far a camera may be dragged, in world units.</summary>
public readonly record struct Edge(
    [property: JsonPropertyName("MIN_X")] float MINX,
    [property: JsonPropertyName("MAX_X")] float MAXX,
    [property: JsonPropertyName("MIN_Y")] float MINY,
    [property: JsonPropertyName("MAX_Y")] float MAXY);
