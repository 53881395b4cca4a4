/*
 * Pictures a castle, the top building of its chain and its site, all derived from the one id that
 * Create stores before OnCreate reads it. The codex button leads on to the collection at the same
 * chain.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Explains a site: which buildings it takes, and what becomes of them.</summary>
public sealed class UICastleTipsLogic : UICastleTips
{
    private string _obid = "";

    private Define.BuildingType Letter => PieceGrammar.GetPieceInfo(_obid).objType;

    /// <param name="obid">The castle, such as "AM".</param>
    public static UICastleTipsLogic Create(string obid)
    {
        UICastleTipsLogic window = CreateUI<UICastleTipsLogic>(CoreUILayer.Normal);
        window._obid = obid;
        return window;
    }

    protected override void OnCreate()
    {
        m_Text.Text = Texts.Get($"piece.name.{_obid}");
        m_Castle.Sprite = SpritesManager.Instance.GetSpriteById(_obid);
        m_Building.Sprite = SpritesManager.Instance.GetSpriteById(new Castle(Letter, isBase: true).TopBuilding);
        m_Site.Sprite = Sprites.Get($"{_obid}_site_{Castle.BuildingsOfSite}");
    }

    protected override void OnClick(string name)
    {
        // Other clicks do nothing here. The index is the letter's distance from A, so a castle of
        // letter A opens index 0.
        if (name == Buttons.CodexBtn)
            Windows.Collection(isBuilding: true, index: Letter - Define.BuildingType.A).Open();
    }
}
