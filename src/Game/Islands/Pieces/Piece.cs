using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.UI;

namespace Quillmere;

/// <summary>What the player sees of a piece on an event island. Kinds with a life of their own derive from it.</summary>
public class Piece : PieceView
{
    private PieceData? _data;
    private LandBase? _board;

    public override PieceData data => _data ?? throw NotCreated();

    /// <summary>Null once it has left the board. The tile sets it.</summary>
    public TileData? AttachTileData { get; internal set; }

    public override TileData? AttachGrass => AttachTileData;

    public override TileData Tile => AttachTileData ?? throw HasLeft();

    public override LandBase Board => _board != null ? _board : throw NotCreated();

    /// <summary>The view alone; <see cref="LandBase.CreatePieceToMap"/> also gives it a tile and saves it.</summary>
    public static Piece Create(LandBase board, PieceData data, Vector2 pos)
    {
        SceneObject made = Templates.Make(data is ObstaclePieceData ? "Prefabs/Lands/Pieces/Obstacle" : "Prefabs/Lands/Pieces/Piece", UIGame.Instance.uiPiecesParent.Host);
        made.Name = data.obid;
        made.Transform.Position = pos;
        Piece piece = data switch
        {
            ObstaclePieceData => made.Add<ObstaclePiece>(),
            EventBuildingData => made.Add<EventBuildingPiece>(),
            NPCData => made.Add<NPCPiece>(),
            ChestData => made.Add<ChestPiece>(),
            EventSpecialData => made.Add<EventSpecialPiece>(),
            CurrencyData => made.Add<CurrencyPiece>(),
            EnergyData => made.Add<EnergyPiece>(),
            BoostCRData => made.Add<BoostCRPiece>(),
            _ => made.Add<Piece>(),
        };
        (piece._data, piece._board) = (data, board);
        piece.BeforeFirstSave();
        piece.BindParts();
        if (data is not NPCData)
            EventDefine.LAND_PIECE_CREATED.Send(data);
        return piece;
    }

    public override Sprite? PictureOf(string obid) => SpritesManager.Instance.GetLandSpriteById(obid);

    public override void Init() => SetGray(AttachTileData is { FogStatus: not TileFog.None });

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        SetGray(false);
        if (!actualUnlock)
            return;
        SetPurple(false);
        ActualUnlockPiece();
    }

    /// <summary>Tells both codices that the player can use it. That may happen more than once.</summary>
    public override void ActualUnlockPiece()
    {
        EventDefine.LAND_ACTUAL_UNLOCK_PIECE.Send(data);
        EventDefine.EVENT_LAND_ACTUAL_UNLOCK_PIECE.Send(data);
    }

    /// <summary>On an event island the tokens don't wait for a tap.</summary>
    public void CreateTokenSprite() => RushManager.Instance.GetEventToken(obid, UIControl.GameToUiPosition(Tile.PiecePlace));

    /// <summary>Its picture vanishes in 0.4 seconds. <see cref="TileData.RemovePiece"/> takes it off the board.</summary>
    public void RemoveClickAnimate() => Play("effects_building_click3");

    /// <summary>The same in 0.13 seconds, for what the player taps away in rows.</summary>
    public void FastRemoveClickAnimate() => Play("effects_building_click4");

    internal override void LeaveTiles() => AttachTileData?.Piece = null;

    internal void JumpAfter(float delay, TileData start, TileData end)
    {
        if (delay > 0)
            After(delay, () => JumpTo(start, end));
        else
            JumpTo(start, end);
    }

    /// <summary>Its tile has let it go; the picture stays for so many seconds.</summary>
    internal void Leave(float delay)
    {
        CloseOperation();
        CloseLootsTips();
        if (delay > 0)
            After(delay, Host.Destroy);
        else
            Host.Destroy();
    }

    protected override UILootTips CreateLootTips() => UILandLootTipsLogic.Create(this);

    /// <summary>A kind completes its data here. It has no tile yet.</summary>
    protected virtual void BeforeFirstSave()
    {
    }

    /// <summary>It leaves the board, and what it is worth goes to the purse.</summary>
    protected void PickUp(Define.Currency kind)
    {
        Vector2 place = Transform.Position;
        UICurrency.PlayPickUpSound(kind);
        Tile.RemovePiece();
        LandManager.Instance.UpdateSpawnResourcesRewards(obid, place);
        Board.SetInvalidTime();
    }

    protected override UITileEffect EffectOf(Component picture) => picture.Host.GetOrAdd<TileEffect>();
}
