using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>
/// What the player sees of a piece on the main island. Kinds of pieces derive from it and say what they do at the moments
/// that the board tells them of.
/// </summary>
public partial class UIPiece : Component
{
    private const int OrderOverMask = 310;

    private static readonly Color UnplacableColor = new(1, 0.56f, 0.56f, 1);

    private MergeObject? _data;
    private UIPieceBase? _parts;
    private UIMap? _board;
    private IReadOnlyList<UIGrass> _tiles = [];

    /// <summary>What it is. The board saves it whenever it changes.</summary>
    public MergeObject data => _data ?? throw NotCreated();

    public string obid => data.obid;

    public Define.PieceType dataType => data.type;

    /// <summary>The tile that it stands on; of four the lower right one. Null once it has left the board.</summary>
    public UIGrass? AttachGrass => _tiles.Count > 0 ? _tiles[0] : null;

    /// <summary>The same for a piece that is known to be on the board; one in the player's hand still is.</summary>
    /// <exception cref="InvalidOperationException">It has left the board.</exception>
    public UIGrass Tile => _tiles.Count > 0 ? _tiles[0] : throw new InvalidOperationException($"{obid} has left the board.");

    /// <summary>The board that it was made for, also while that is still loading and after the piece has left it.</summary>
    public UIMap Board => _board != null ? _board : throw NotCreated();

    /// <summary>The place of its foot, which is the middle of its tile when it stands.</summary>
    public Vector2 FootPlace => Transform.Position + new Vector2(0, BoardGrid.Foot);

    /// <summary>Where the camera stands to show it.</summary>
    public virtual Vector2 CameraPlace => Transform.Position;

    /// <summary>The part of the world that its picture covers, without the shadow; null if it has none.</summary>
    public Rect? Figure => Parts.uiImage is { Sprite: not null } image ? image.FigureInWorld : null;

    /// <summary>A bubble over it shows loot.</summary>
    public bool ShowsLoot => uiLootTips != null;

    protected UIPieceBase Parts => _parts != null ? _parts : throw NotCreated();

    /// <summary>It stands on a tile that is free of fog and not enclosed.</summary>
    protected bool IsInReach => AttachGrass is { FogStatus: TileFog.None, IsAvailable: true };

    /// <summary>The fog area that its tile belongs to, also when that is cleared.</summary>
    protected string? AreaId => AttachGrass != null ? AttachGrass.data.areaId : null;

    /// <summary>The open bubble.</summary>
    protected UILootTips? uiLootTips { get; set; }

    /// <summary>A view for a piece; the kind decides which.</summary>
    public static UIPiece Create(MergeObject data, Vector2 pos) => PieceViews.Make(data, pos);

    /// <summary>It covers four tiles.</summary>
    public bool IsBigSize() => data.size == 4;

    /// <summary>A sign of its own lies at this place of the world, and a tap on that is a tap on the piece.</summary>
    public virtual bool HasSignAt(Vector2 point) => false;

    /// <summary>Another piece may push it aside.</summary>
    public bool IsPlaceable() => data is { isDragable: true, isActive: true, size: 1 };

    /// <summary>It stands on these tiles from now on; the first is its own.</summary>
    internal void TakeTiles(IReadOnlyList<UIGrass> tiles)
    {
        LeaveTiles();
        _tiles = tiles;
        foreach (UIGrass tile in tiles)
            tile.Piece = this;
    }

    /// <summary>The tiles below it are free again.</summary>
    internal void LeaveTiles()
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
        _parts = Host.Require<UIPieceBase>();
        _board = Host.GetInParents<UIMap>();
        originalPos = Transform.Position;
        UpdateView();
        _imageDefaultPos = _parts.ImageDefaultPos ??= _parts.uiImageParent.LocalPosition;
        EventDefine.PIECE_CREATED.Send(data);
    }

    /// <summary>It stands on its tile for the first time in this run.</summary>
    public virtual void Init()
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

    /// <summary>It appears below thin fog.</summary>
    public virtual void FogCreate()
    {
    }

    /// <summary>The fog over it is gone.</summary>
    /// <param name="actualUnlock">The player can use it.</param>
    /// <param name="isFly">It fell from somewhere.</param>
    public virtual void FogUnLock(bool actualUnlock, bool isFly)
    {
        SetGray(false);
        NewAnimate(isFly);
        SetPurple(!actualUnlock);
    }

    /// <summary>A merge has made it.</summary>
    public virtual void MergeOperation()
    {
        if (data.newMergePiece)
            CreateMergeTokenSprite();
        Init();
        NewAnimate(isFly: false);
        SetPurple(false);
    }

    public virtual void UpdateView()
    {
        Sprite? sprite = SpritesManager.Instance.GetSpriteById(obid);
        Parts.uiImage.Sprite = sprite;
        Parts.uiHighlight.Sprite = sprite;
    }

    /// <summary>Shows in a bubble what waits here.</summary>
    public virtual void OpenLootsTips()
    {
        CloseLootsTips();
        if (data.loots.Count > 0 && IsInReach)
            uiLootTips = UILootTips.Create(this);
    }

    public virtual void CloseLootsTips()
    {
        if (uiLootTips != null)
            uiLootTips.Hide();
        uiLootTips = null;
    }

    /// <summary>Lays the plate under it that tells whether it can be moved.</summary>
    public virtual void CheckAndShowBase()
    {
    }

    /// <summary>Hands out what waits in it, or offers the work that would bring some.</summary>
    public virtual void CheckLoot()
    {
    }

    /// <summary>It lies below thin fog, or does no longer.</summary>
    public virtual void SetGray(bool isGray)
    {
        data.IsAvailable = !isGray;
        foreach (Image picture in Parts.Pictures)
            EffectOf(picture).Gray(isGray);
        Rest();
        if (isGray)
            CloseLootsTips();
        else
            OpenLootsTips();
    }

    /// <summary>No path leads to it, or one does again.</summary>
    public virtual void SetPurple(bool isPurple)
    {
        if (AttachGrass is { FogStatus: not TileFog.None })
            return;
        data.IsAvailable = !isPurple;
        foreach (Image picture in Parts.Pictures)
            EffectOf(picture).Violet(isPurple);
        Rest();
        if (!isPurple)
            ActualUnlockPiece();
    }

    /// <summary>The player can use it: the collection and the quests hear of it.</summary>
    public virtual void ActualUnlockPiece()
    {
        if (!data.IsAvailable)
            return;
        // Before the event, because the codex notes the piece when it hears that.
        FlyToCollection();
        EventDefine.ACTUAL_UNLOCK_PIECE.Send(data);
    }

    /// <summary>The player taps it.</summary>
    public virtual void OpenUI()
    {
        if (data.loots.Count > 0 && dataType is not (Define.PieceType.CHEST or Define.PieceType.SK))
            LooksClickAnimate();
        else
            ClickAnimate();
    }

    public virtual void BeginDrag()
    {
        CloseOffer();
        CloseLootsTips();
    }

    public virtual void EndDrag() => OpenLootsTips();

    public virtual void OpenOperation()
    {
    }

    /// <summary>Another piece was tapped, or a window opens.</summary>
    public virtual void CloseOperation()
    {
        CloseOffer();
        HideArrowDelay();
    }

    /// <summary>Whoever works on it stops and is free again.</summary>
    public virtual void StopWork()
    {
    }

    /// <summary>It comes down after a jump.</summary>
    public virtual void AfterWithJumpTo()
    {
    }

    /// <summary>It leaves the board or its scene ends: a kind gives back here what it has added to the pooled object.</summary>
    public virtual void Destory()
    {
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

    protected override void OnDestroy()
    {
        if (_parts != null)
            Destory();
        CloseOffer();
        CloseLootsTips();
        HideEffects();
        HideArrowDelay();
        PutWorkerAway();
        HideMaxHightEffect();
        HideStarEffect();
        LeaveTiles();
        // The object is used again and has to look like new, unless it ends with its scene.
        if (_parts == null || _parts.uiImageParent.IsDestroyed)
            return;
        StopMergeEffect();
        RaiseOverMask(false);
        if (Host.Get<CanvasGroup>() is { IsDestroyed: false } fade)
            fade.Alpha = 1;
    }

    protected static UITileEffect EffectOf(Component picture) => picture.Host.GetOrAdd<UITileEffect>();

    private InvalidOperationException NotCreated() => new($"\"{Name}\" was not made by {nameof(UIPiece)}.{nameof(Create)}, or its scene has ended.");
}
