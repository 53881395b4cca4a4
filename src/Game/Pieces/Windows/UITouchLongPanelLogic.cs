using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows the whole chain of a piece while the player's finger rests on it.</summary>
public sealed class UITouchLongPanelLogic : UITouchLongPanel
{
    private const float Seconds = 0.3f;
    private const float Scale = 0.7f;
    private const int CardsInRow = 6;

    /// <summary>Nearer to the edge its middle does not come.</summary>
    private static readonly Vector2 Farthest = new(400, 350);

    private static readonly Dictionary<string, string> PictureOfCurrency = new() { ["Soft"] = "img_coin", ["Hard"] = "img_diamond", ["Mana"] = "img_potion" };

    private UIPiece? _piece;
    private IReadOnlyList<string> _chain = [];
    private Vector2 _start;

    /// <summary>Null if the codex has no chain of it.</summary>
    public static UITouchLongPanelLogic? Create(UIPiece piece)
    {
        if (CollectionManager.Instance.GetCollectionObjectList(piece.obid) is not { Count: > 0 } chain)
            return null;
        UITouchLongPanelLogic panel = CreateUI<UITouchLongPanelLogic>("Prefabs/UI/UITouchLongPanel", CoreUILayer.Normal);
        (panel._piece, panel._chain) = (piece, chain);
        return panel;
    }

    /// <summary>Goes back into its piece.</summary>
    public void DoClose()
    {
        if (UIIsClose())
            return;
        Move(_start, 0.05f, alpha: 0).Done(OnClose);
    }

    protected override void OnCreate()
    {
        if (_piece == null)
            return;
        m_Content.Host.Get<GridLayout>()!.Columns = Math.Min(CardsInRow, _chain.Count); // As the next line.
        SceneObject sample = m_Content.Transform.Child("Item")!.Host; // The template has one.
        for (int i = 0; i < _chain.Count; i++)
            Fill(sample.Copy(m_Content.Host), i, _piece);
        Open(UIControl.GameToUiPosition(_piece.Transform.Position));
    }

    private static bool IsKnown(string obid) =>
        DataCollection.Instance.GetCollectionById(obid) is not null || DataCollection.Instance.GetCharacterById(obid) is not null;

    /// <summary>What a piece of currency pays, with its picture; empty for all others.</summary>
    private static string Worth(string obid)
    {
        if (PieceManager.Instance.GetPieceById(obid)?.spawnResources is not { Count: > 0 } pays)
            return "";
        string? picture = PictureOfCurrency.GetValueOrDefault(obid.TrimEnd("0123456789".ToCharArray()));
        return picture is null ? "" : $"<sprite name={picture}> {pays.GetAt(0).Value}";
    }

    private void Fill(SceneObject card, int i, UIPiece pressed)
    {
        string obid = _chain[i];
        bool isLast = i == _chain.Count - 1;
        bool isKnown = IsKnown(obid);
        card.Active = true;
        Image picture = GetImageControl(card, "Top/Bg/Icon")!; // The template has one.
        picture.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        picture.Look = isKnown ? null : Look.Named("Gray");
        SetActive(card, !isKnown, "Top/Bg/Unknow");
        SetActive(card, isLast, "Top/Bg/Highlevel");
        SetActive(card, obid == pressed.obid, "Top/Bg/effects_playSelected");
        bool bears = isKnown && pressed.dataType == Define.PieceType.PLANT && i == 3;
        SetActive(card, bears, "Top/HandIcon");
        SetActive(card, bears, "Top/BasketIcon");
        SetActive(card, isKnown && pressed.dataType == Define.PieceType.RESOURCE && i % 2 == 1, "Top/AxIcon");
        SetActive(card, !bears && !isLast && (i + 1) % CardsInRow != 0, "Top/ArrowIcon");
        string worth = pressed.dataType == Define.PieceType.CURRENCY ? Worth(obid) : "";
        SetActive(card, worth.Length > 0, "Bottom");
        SetTextMesh(card, worth, "Bottom/Name");
    }

    private void Open(Vector2 place)
    {
        _start = place;
        float distance = (m_ListItem.RectTransform.Size.Y * Scale / 2) + 110;
        float y = place.Y + distance >= Farthest.Y ? place.Y - distance : place.Y + distance;
        m_ListItem.Transform.LocalPosition = place;
        m_ListItem.Transform.SetScale(0.05f);
        m_ListItem.Host.Get<CanvasGroup>()!.Alpha = 0; // The template has one.
        float widest = Math.Max(0, (Screen.Size.X / Screen.Ratio / 2) - (m_ListItem.RectTransform.Size.X * Scale / 2) - 20);
        float x = Math.Clamp(place.X, -Math.Min(widest, Farthest.X), Math.Min(widest, Farthest.X));
        Move(new Vector2(x, Math.Clamp(y, -Farthest.Y, Farthest.Y)), Scale, alpha: 1);
    }

    private Tween Move(Vector2 place, float scale, float alpha)
    {
        m_ListItem.Transform.ScaleTo(scale, Seconds);
        m_ListItem.Host.Get<CanvasGroup>()!.FadeTo(alpha, Seconds); // As above.
        return m_ListItem.Transform.LocalMoveTo(place, Seconds);
    }
}
