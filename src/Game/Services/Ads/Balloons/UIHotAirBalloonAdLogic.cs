using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>Drifts over the main island with the fifth piece of a kind, which it drops for an ad.</summary>
public sealed class UIHotAirBalloonAdLogic : UIHotAirBalloonAd, IPointerDrag
{
    /// <summary>From the tile to the place over which a balloon appears.</summary>
    internal static readonly Vector2 BesideTile = new(100, 0);

    private const float SecondsUntilDrift = 3;
    private const float SecondsOfLeaving = 1;

    /// <summary>Beyond either number the balloon goes, once nobody sees it.</summary>
    private static readonly Vector2 targetPos = new(2635, -2057);

    /// <summary>Units a second.</summary>
    private static readonly Vector2 speed = new(20, -20);

    private UIGrass? grass;
    private Vector2 offset;
    private bool isMove;
    private bool _isDragged;
    private bool _isLeaving;

    public string obid { get; private set; } = "";

    private Animator hotAirBalloonAniamtor => m_Balloon;

    /// <param name="obid">The piece that it offers.</param>
    /// <param name="grass">The tile beside which it appears, and from which the piece will jump.</param>
    public static UIHotAirBalloonAdLogic Create(string obid, UIGrass grass)
    {
        UIHotAirBalloonAdLogic balloon = CreateUI<UIHotAirBalloonAdLogic>(UIControl.Shown.uiGameCanvas);
        balloon.Transform.Position = grass.Transform.Position + BesideTile;
        (balloon.obid, balloon.grass) = (obid, grass);
        return balloon;
    }

    void IPointerDrag.OnDragBegin(Touch touch) => (offset, _isDragged) = (Transform.Position - Camera.Main.ToWorld(touch.Start), true);

    void IPointerDrag.OnDrag(Touch touch) => Transform.Position = Camera.Main.ToWorld(touch.Position) + offset;

    void IPointerDrag.OnDragEnd(Touch touch) => (_isDragged, isMove) = (false, true);

    protected override void OnCreate()
    {
        // The offer counts, whether it is taken or not.
        ADManager.Instance.UpdateDataVideo(AdPlaces.FourPlusOne);
        m_Icon.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        After(SecondsUntilDrift, () => isMove = true);
    }

    protected override void OnFrame()
    {
        if (!isMove || _isDragged || UIManager.Instance.GetUICount() > 0)
            return;
        Vector2 place = Transform.LocalPosition += speed * Time.Delta;
        if ((place.X >= targetPos.X || place.Y <= targetPos.Y) && !m_Sight.InView)
            Host.Destroy();
    }

    protected override void OnClick(string name)
    {
        if (!_isLeaving)
            ADManager.Instance.ShowRewardedVideo(AdPlaces.FourPlusOne, DropPiece, isAutoUpdate: false);
    }

    /// <summary>The balloon, and even the board, may be gone by now.</summary>
    private void DropPiece()
    {
        OrderedDictionary<string, int> unplaced = new() { [obid] = 1 };
        if (grass != null)
            unplaced = GameManager.Instance.LooksDrop(grass, unplaced, CreatePieceSource.Normal, delay: SecondsOfLeaving);
        if (unplaced.Count > 0)
            UIShipLogic.Moor(DataShip.Instance.UpdateShip(unplaced));
        if (IsDestroyed)
            return;
        _isLeaving = true;
        hotAirBalloonAniamtor.Play("effects_HotAirBalloon_out");
        After(SecondsOfLeaving, OnClose);
    }
}
