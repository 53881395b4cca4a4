using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>What the player sees of a piece, on whichever board: its picture and its ways, and the moments that the board tells it of.</summary>
public abstract partial class PieceView : Component
{
    private static readonly Color UnplacableColor = new(1, 0.56f, 0.56f, 1);

    private UIPieceBase? _parts;

    /// <summary>What it is.</summary>
    public abstract BaseObject data { get; }

    /// <summary>The tile that it stands on. Null once it has left the board.</summary>
    public abstract IPieceTile? AttachGrass { get; }

    /// <summary>The same for a piece that is known to be on the board; one in the player's hand still is.</summary>
    /// <exception cref="InvalidOperationException">It has left the board.</exception>
    public abstract IPieceTile Tile { get; }

    /// <summary>The board that it was made for, also while that is still loading and after the piece has left it.</summary>
    public abstract GameBoard Board { get; }

    public string obid => data.obid;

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
    public bool IsInReach => AttachGrass is { FogStatus: TileFog.None, IsAvailable: true };

    /// <summary>The open bubble.</summary>
    protected UILootTips? uiLootTips { get; set; }

    /// <summary>Its object outlasts it and may show another piece, unlike one that ends with its scene.</summary>
    protected bool IsUsedAgain => _parts != null && !_parts.uiImageParent.IsDestroyed;

    /// <summary>It hangs on the finger or slides to its tile. What stands over it would stay behind, so it opens afterwards.</summary>
    protected bool IsCarried { get; private set; }

    /// <summary>It covers four tiles.</summary>
    public bool IsBigSize() => data.size == 4;

    /// <summary>Another piece may push it aside.</summary>
    public bool IsPlaceable() => data is { isDragable: true, isActive: true, size: 1 };

    /// <summary>The picture that this board has for a piece of that name.</summary>
    public virtual Sprite? PictureOf(string obid) => SpritesManager.Instance.GetSpriteById(obid);

    /// <summary>It stands on its tile for the first time in this run.</summary>
    public abstract void Init();

    /// <summary>It appears below thin fog, while the thick one lifts.</summary>
    public void FogCreate()
    {
        CanvasGroup fade = Host.GetOrAdd<CanvasGroup>();
        fade.Alpha = 0;
        fade.FadeTo(1, UIFog.SecondsOfLifting).Ease(Eases.InOutSine);
    }

    /// <summary>The fog over it is gone.</summary>
    /// <param name="actualUnlock">The player can use it.</param>
    /// <param name="isFly">It fell from somewhere.</param>
    public abstract void FogUnLock(bool actualUnlock, bool isFly);

    /// <summary>A merge has made it.</summary>
    public virtual void MergeOperation()
    {
        Init();
        NewAnimate(isFly: false);
        SetPurple(false);
    }

    public virtual void UpdateView()
    {
        Sprite? sprite = PictureOf(obid);
        Parts.uiImage.Sprite = sprite;
        Parts.uiHighlight.Sprite = sprite;
    }

    /// <summary>Shows in a bubble what waits here.</summary>
    public virtual void OpenLootsTips()
    {
        CloseLootsTips();
        if (data.loots.Count > 0 && IsInReach && !IsCarried)
            uiLootTips = CreateLootTips();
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

    /// <summary>The player can use it, and whoever counts discoveries hears of that.</summary>
    public abstract void ActualUnlockPiece();

    /// <summary>The player taps it.</summary>
    public virtual void OpenUI()
    {
        if (data.loots.Count > 0)
            LooksClickAnimate();
        else
            ClickAnimate();
    }

    public virtual void BeginDrag()
    {
        IsCarried = true;
        CloseOffer();
        CloseLootsTips();
    }

    public virtual void EndDrag()
    {
        IsCarried = false;
        OpenLootsTips();
    }

    public virtual void OpenOperation()
    {
    }

    /// <summary>Another piece was tapped, or a window opens.</summary>
    public virtual void CloseOperation()
    {
        CloseOffer();
        HideArrowDelay();
    }

    /// <summary>It comes down after a jump.</summary>
    public virtual void AfterWithJumpTo()
    {
    }

    /// <summary>It leaves the board or its scene ends: a kind gives back here what it has added to the pooled object.</summary>
    public virtual void Destory()
    {
    }

    /// <summary>The tiles below it are free again.</summary>
    internal abstract void LeaveTiles();

    /// <summary>Takes over the parts of its template, and shows its picture in them.</summary>
    protected void BindParts()
    {
        _parts = Host.Require<UIPieceBase>();
        originalPos = Transform.Position;
        UpdateView();
        _imageDefaultPos = _parts.ImageDefaultPos ??= _parts.uiImageParent.LocalPosition;
    }

    protected virtual UILootTips CreateLootTips() => UILootTips.Create(this);

    protected virtual UITileEffect EffectOf(Component picture) => picture.Host.GetOrAdd<UITileEffect>();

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
        LeaveTiles();
        if (!IsUsedAgain)
            return;
        StopMergeEffect();
        if (Host.Get<CanvasGroup>() is { IsDestroyed: false } fade)
            fade.Alpha = 1;
    }

    protected InvalidOperationException NotCreated() => new($"\"{Name}\" was not made by the Create of its board's pieces, or its scene has ended.");

    protected InvalidOperationException HasLeft() => new($"{obid} has left the board.");
}
