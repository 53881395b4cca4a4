using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>The board of the event island that is shown. Its tiles belong to <see cref="LandManager"/>.</summary>
public partial class LandBase : PieceBoard<TileData, Piece>
{
    private readonly Dictionary<TileData, TileView> _tileViews = [];

    public override IEnumerable<Piece> Pieces => Tiles.All.Select(tile => tile.Piece).OfType<Piece>();

    public override bool IsViewHeld => Land.IsArriving;

    /// <summary>Lies over all of the board, for marks that only tests and demos make.</summary>
    public SceneObject TestsParent => field == null ? field = MakeTestsParent() : field;

    internal override BoardTiles<TileData> Tiles => Land.Tiles;

    protected override (Vector2 Min, Vector2 Max) CameraLimits => Land.CameraLimits;

    private static LandManager Land => LandManager.Instance;

    /// <inheritdoc cref="LandManager.IsLandFull"/>
    public override bool GrassIsFull() => Land.IsLandFull();

    public override void SaveCameraPos(Vector2 pos)
    {
        // The arrival saves the places at which it stops.
        if (Land.IsArriving)
            return;
        DataUser.Instance.SetLandGameCameraPos(LandUnits.ToLand(pos));
        // A saved place brings the saved size into force, which may be that of an earlier event.
        SaveCameraSize(Camera.Main.Size);
    }

    public override void SaveCameraSize(float size) => DataUser.Instance.SetLandGameCameraSize(LandUnits.ToLand(size));

    public override void UpdatePiecePlace(TileData grass, Piece piece)
    {
        grass.Piece = piece;
        piece.Transform.Order = grass.sortOrder;
    }

    /// <summary>Adds what belongs to this island alone, before its fog and its pieces.</summary>
    protected virtual void Decorate()
    {
    }

    /// <summary>Puts an effect into the air, and a sea of the island's own under its ground. Blank: none.</summary>
    protected void Decorate([ContentName(ContentKind.Template)] string effect, [ContentName(ContentKind.Template)] string ocean)
    {
        if (!string.IsNullOrWhiteSpace(ocean))
            Templates.Make(ocean, Host).Transform.ToFirst();
        if (!string.IsNullOrWhiteSpace(effect))
            Templates.Make(effect, UIControl.Shown.uiEffect.Host);
    }

    protected override void SavePiece(Piece piece) => DataEventLand.Instance.UpdatePieces(piece);

    protected override void OnFirstFrame() => Run(OnMapDataInit());

    protected override void OnDestroy() => EventDefine.LAND_GAME_LEAVE.Send();

    private IEnumerator<Wait> OnMapDataInit()
    {
        EventDefine.REFRESH_EVENT_EXCHANGE_RULE_LIST.Send("");
        yield return Wait.Frame;
        Decorate();
        CreateFogs();
        LoadUserData();
        IsReady = true;
        InitTouch();
        Host.Add<LandStockWatch>();
        EventDefine.LAND_GAME_START.Send();
    }

    private void CreateFogs()
    {
        foreach (TileData tile in Tiles.All.Where(tile => tile.isGrass))
        {
            ShowFog(tile);
            ShowGround(tile);
            Listen(tile.Changed, () =>
            {
                ShowFog(tile);
                ShowGround(tile);
            });
        }
    }

    private static SceneObject MakeTestsParent()
    {
        var layer = new SceneObject(nameof(TestsParent), UIControl.Shown.Host);
        layer.Transform.Order = 3000;
        return layer;
    }

    private static void ShowFog(TileData tile)
    {
        if (tile.FogStatus == TileFog.None)
        {
            if (tile.fog != null)
                tile.fog.Lift();
            tile.fog = null;
            return;
        }
        if (tile.fog == null)
            tile.fog = Fog.Create(tile, Land.Island);
        tile.fog.Show(isAlpha: tile.FogStatus == TileFog.Thin);
        tile.fog.PlayFade();
    }

    /// <summary>Only a tile that has something to show gets a view.</summary>
    private void ShowGround(TileData tile)
    {
        if (!_tileViews.TryGetValue(tile, out TileView? view))
        {
            if (!tile.IsPurple)
                return;
            _tileViews[tile] = view = Templates.Make("Prefabs/Lands/InvalidGrass", UIGame.Instance.mapParent.Host).Require<TileView>();
            view.Transform.Position = BoardGrid.ToWorld(tile.Cell);
        }
        view.ShowEnclosed(tile.IsPurple, tile.tileIndex);
    }
}
