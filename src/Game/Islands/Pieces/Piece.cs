using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>A piece on an event island.</summary>
public class Piece : Component
{
    private const float SecondsOfSlide = 0.2f;

    private PieceData? _data;

    public PieceData data => _data ?? throw new InvalidOperationException("A piece is made by Piece.Create.");

    public string obid => data.obid;

    /// <summary>Null while it stands on none.</summary>
    public TileData? AttachTileData => LandManager.Instance.GetTileDataByPiece(this);

    /// <summary>The view alone; <see cref="LandBase.CreatePieceToMap"/> also gives it a tile and saves it.</summary>
    public static Piece Create(SceneObject parent, PieceData data, Vector2 pos)
    {
        Piece piece = new SceneObject(data.obid, parent).Add<Piece>();
        piece._data = data;
        piece.Transform.Position = pos;
        EventDefine.LAND_PIECE_CREATED.Send(data);
        return piece;
    }

    /// <summary>A drop may push it aside.</summary>
    public bool IsPlaceable() => data is { isDragable: true, isActive: true };

    /// <summary>It has come to stand on its tile.</summary>
    public virtual void Init() => SetGray(AttachTileData is { FogStatus: not TileFog.None });

    /// <summary>Its fog is gone.</summary>
    /// <param name="actualUnlock">False while its tile may still be enclosed.</param>
    /// <param name="isFly">It has fallen out of another piece.</param>
    public virtual void FogUnLock(bool actualUnlock, bool isFly)
    {
        SetGray(false);
        if (actualUnlock)
            SetPurple(false);
    }

    /// <summary>It stands under fog, or no longer.</summary>
    public virtual void SetGray(bool isGray) => data.IsAvailable = !isGray;

    /// <summary>Its tile is enclosed, or no longer.</summary>
    public virtual void SetPurple(bool isPurple)
    {
        data.IsAvailable = !isPurple;
        if (!isPurple)
            ActualUnlockPiece();
    }

    /// <summary>Tells both codices that the player can use it. That may happen more than once.</summary>
    public virtual void ActualUnlockPiece()
    {
        EventDefine.LAND_ACTUAL_UNLOCK_PIECE.Send(data);
        EventDefine.EVENT_LAND_ACTUAL_UNLOCK_PIECE.Send(data);
    }

    /// <summary>Slides to a place.</summary>
    public void MoveTo(Vector2 to, Action? cb = null) => Transform.MoveTo(to, SecondsOfSlide).Done(() => cb?.Invoke());

    /// <summary>Its tile has let it go; the picture stays for so many seconds.</summary>
    internal void Leave(float delay)
    {
        if (delay > 0)
            After(delay, Host.Destroy);
        else
            Host.Destroy();
    }
}
