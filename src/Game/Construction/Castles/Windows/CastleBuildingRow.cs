using Engine.Assets;

namespace Quillmere;

/// <summary>One building of a castle's chain, and the upgrade points that it adds.</summary>
public sealed partial class CastleBuildingRow : UIRow
{
    public void Show(string obid, bool isLast)
    {
        m_Picture.Sprite = SpritesManager.Instance.GetSpriteById(obid);
        m_Points.Text = Texts.Number(PiecesMakingManager.Instance.GetPiecesToUpgradeById(obid)?.UpgradePoints ?? 0);
        m_Arrow.Active = !isLast;
    }
}
