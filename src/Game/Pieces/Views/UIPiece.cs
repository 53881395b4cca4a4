using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>
/// What the player sees of a piece on the main island. Kinds of pieces derive from it and say what they do at the moments
/// that the board tells them of.
/// </summary>
public partial class UIPiece : PieceView
{
    private const int OrderOverMask = 310;
    private const float DishLift = 80;

    private MergeObject? _data;
    private UIMap? _board;
    private IReadOnlyList<UIGrass> _tiles = [];

    /// <summary>What it is. The board saves it whenever it changes.</summary>
    public override MergeObject data => _data ?? throw NotCreated();

    public Define.PieceType dataType => data.type;

    /// <summary>The tile that it stands on; of four the lower right one. Null once it has left the board.</summary>
    public override UIGrass? AttachGrass => _tiles.Count > 0 ? _tiles[0] : null;

    public override UIGrass Tile => _tiles.Count > 0 ? _tiles[0] : throw HasLeft();

    public override UIMap Board => _board != null ? _board : throw NotCreated();

    /// <summary>The fog area that its tile belongs to, also when that is cleared.</summary>
    protected string? AreaId => AttachGrass != null ? AttachGrass.data.areaId : null;

    protected override float Lift => data is Food ? DishLift : 0;

    protected override bool CanJump => base.CanJump && data is not Character;

    /// <summary>A view for a piece; the kind decides which.</summary>
    public static UIPiece Create(MergeObject data, Vector2 pos) => PieceViews.Make(data, pos);

    /// <summary>It stands on these tiles from now on; the first is its own.</summary>
    internal void TakeTiles(IReadOnlyList<UIGrass> tiles)
    {
        LeaveTiles();
        _tiles = tiles;
        foreach (UIGrass tile in tiles)
            tile.Piece = this;
    }

    internal override void LeaveTiles()
    {
        foreach (UIGrass tile in _tiles)
        {
            if (tile.Piece == this)
                tile.Piece = null;
        }
        _tiles = [];
    }

    internal void Bind(MergeObject data)
    {
        _data = data;
        _board = Host.GetInParents<UIMap>();
        BindParts();
        // What appears is only the castle's site, which has the same name. Quests that ask for the castle count it when it is built.
        if (data is not Castle)
            EventDefine.PIECE_CREATED.Send(data);
    }

    public override void Init()
    {
        if (AttachGrass is { FogStatus: not TileFog.None })
        {
            SetGray(true);
            return;
        }
        SetGray(false);
        if (AttachGrass is { IsAvailable: false })
            SetPurple(true);
        else if (GameManager.Instance.CanUnlockCollection)
            ActualUnlockPiece();
    }

    public override void FogUnLock(bool actualUnlock, bool isFly)
    {
        SetGray(false);
        NewAnimate(isFly);
        SetPurple(!actualUnlock);
    }

    public override void MergeOperation()
    {
        if (data.newMergePiece)
            CreateMergeTokenSprite();
        base.MergeOperation();
    }

    /// <summary>The player can use it: the collection and the quests hear of it.</summary>
    public override void ActualUnlockPiece()
    {
        if (!data.IsAvailable)
            return;
        // Before the event, because the codex notes the piece when it hears that.
        FlyToCollection();
        EventDefine.ACTUAL_UNLOCK_PIECE.Send(data);
    }

    public override void OpenUI()
    {
        if (dataType is Define.PieceType.CHEST or Define.PieceType.SK)
            ClickAnimate();
        else
            base.OpenUI();
    }

    /// <summary>Whoever works on it stops and is free again.</summary>
    public virtual void StopWork()
    {
    }

    /// <summary>
    /// Takes the piece off the board and out of the save at once, and this view ends. Only its picture stays for 0.4 seconds
    /// and vanishes; so long the tile is locked, though the caller may put an heir on it.
    /// </summary>
    /// <param name="gone">Runs when the picture is gone, so it is for effects only.</param>
    public void RemoveClickAnimate(Action? gone = null) => Tile.RemovePieceWith("effects_building_click3", gone);

    /// <summary>The same in 0.13 seconds, for what the player taps away in rows.</summary>
    /// <inheritdoc cref="RemoveClickAnimate"/>
    public void FastRemoveClickAnimate(Action? gone = null) => Tile.RemovePieceWith("effects_building_click4", gone);

    /// <summary>An arrow points at it whatever its kind, and leads the camera there.</summary>
    /// <inheritdoc cref="PieceView.ShowArrowDelay"/>
    public void ForceShowArrowDelay(float delay)
    {
        if (isShowArrow)
            return;
        ShowBaseDelay(delay);
        LeadCameraHere();
    }

    /// <summary>Draws it in front of the lessons' mask, or among the other pieces again.</summary>
    internal void RaiseOverMask(bool isOver)
    {
        Canvas? canvas = isOver ? Host.GetOrAdd<Canvas>() : Host.Get<Canvas>();
        if (canvas == null)
            return;
        (canvas.Camera, canvas.SortingLayer, canvas.Order, canvas.OwnSorting) = (Camera.Main, "UI1", OrderOverMask, true);
        canvas.Enabled = isOver;
    }

    /// <summary>A worker's time ends with the piece.</summary>
    internal Routine RunWork(IEnumerator<Wait> steps) => Run(steps);

    /// <summary>For an arrow that the player has not asked for: the camera goes there, unless he sees it already or the island would slide away under his finger.</summary>
    protected void LeadCameraHere()
    {
        if (!Board.IsTouchDown && !Board.IsClearInView(this))
            Board.CameraMoveToPiece(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        HideStarEffect();
        if (IsUsedAgain)
            RaiseOverMask(false);
    }
}
