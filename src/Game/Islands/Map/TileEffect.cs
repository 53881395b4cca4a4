namespace Quillmere;

/// <summary>How an event island's piece looks while it cannot be used.</summary>
public sealed class TileEffect : UITileEffect;
