using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Lets whoever counts the pieces of an event island count again, once in each frame in which they or their tiles have changed.</summary>
public sealed class LandStockWatch : Component
{
    private bool _isChanged = true;

    protected override void OnAdded()
    {
        Listen(DataEventLand.Instance.PiecesChanged, Note);
        foreach (TileData tile in LandManager.Instance.Tiles.All)
            Listen(tile.Changed, Note);
    }

    protected override void OnLateFrame()
    {
        if (!_isChanged)
            return;
        _isChanged = false;
        EventDefine.REFRESH_CHANGE.Send();
        EventDefine.REFRESH_EVENT_CHANGE_PROGRESS.Send();
    }

    private void Note() => _isChanged = true;
}
