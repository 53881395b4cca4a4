using System.Numerics;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>A token of a rush or a season that floats over the board until it is tapped. It can be dragged out of the way.</summary>
public sealed class UIActivitySprite : Component, IPointerDrag
{
    private const string Arrow = "effects_UI_Arrowtip";
    private const float ArrowHeight = 60;

    private readonly BoardCarry _carry = new();
    private ITokenSpriteOwner? _owner;
    private Action<string, int, Vector2>? _pickUp;
    private SceneObject? _arrow;
    private Routine? _arrowEnd;

    /// <summary>What is seen and tapped; set in the template.</summary>
    public required Button Button { get; init; }

    /// <summary>The piece that it pays for.</summary>
    public string obid { get; private set; } = "";

    public int spriteIndex { get; private set; }

    public string effectPrefab { get; private set; } = "";

    public bool isMove => _carry.IsCarrying;

    public bool isShowArrow => _arrow != null;

    /// <summary>Events call <see cref="TokenSprites.Show"/>, which ends here.</summary>
    public static UIActivitySprite Create(string obid, int spriteIndex, Vector2 pos, Action<string, int, Vector2> cb, string effectPrefab, ITokenSpriteOwner owner)
    {
        UIActivitySprite sprite = EffectPool.Instance.PlayLoopEffect(effectPrefab, pos, UIControl.Shown.uiGameCanvas).Require<UIActivitySprite>();
        (sprite.obid, sprite.spriteIndex, sprite.effectPrefab, sprite._pickUp, sprite._owner) = (obid, spriteIndex, effectPrefab, cb, owner);
        sprite.Init();
        return sprite;
    }

    public void Init() => Button.Clicked = OnPointerClick;

    public void OnPointerClick()
    {
        if (isMove || _pickUp is not { } pickUp)
            return;
        _pickUp = null;
        Vector2 place = Button.Transform.Position;
        HideArrow();
        EffectPool.Instance.PushLoopEffect(effectPrefab, Host);
        EffectPool.Instance.PlayEffect("effects_magicspirit2_explode", place, UIControl.Shown.uiGameCanvas, isPool: true);
        pickUp(obid, spriteIndex, place);
    }

    /// <param name="delay">Seconds; 0 or less: until it is hidden.</param>
    public void ShowArrow(float delay)
    {
        if (isShowArrow)
            return;
        _arrow = PiecePool.Instance.GeneratePiece(Arrow, Transform);
        _arrow.Transform.LocalPosition = Button.Transform.LocalPosition + new Vector2(0, ArrowHeight);
        _arrow.Transform.LocalRotation = 0;
        _arrow.Transform.SetScale(0.5f);
        if (delay > 0)
            _arrowEnd = After(delay, HideArrow);
    }

    public void HideArrow()
    {
        _arrowEnd?.Stop();
        if (_arrow != null)
            PiecePool.Instance.PushPiece(Arrow, _arrow);
        _arrow = null;
    }

    void IPointerDrag.OnDragBegin(Touch touch) => _carry.Begin(touch, Transform);

    void IPointerDrag.OnDrag(Touch touch)
    {
        // It follows in every frame, because the island may move below a finger that rests.
    }

    void IPointerDrag.OnDragEnd(Touch touch)
    {
        if (_carry.EndsAsTap(touch))
            OnPointerClick();
        else
            _owner?.UpdateActivitySpritePos(spriteIndex, Transform.Position.X, Transform.Position.Y, 0);
    }

    protected override void OnLateFrame() => _carry.Move(Transform);
}
