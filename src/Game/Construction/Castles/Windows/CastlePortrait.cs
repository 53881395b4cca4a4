using Engine.Assets;

namespace Quillmere;

/// <summary>A built castle in a window, with its stars and its bar of upgrade points.</summary>
public sealed partial class CastlePortrait : UIPart
{
    public void Show(Castle castle)
    {
        m_Picture.Sprite = SpritesManager.Instance.GetSpriteById(castle.obid);
        for (int i = 0; i < m_Stars.Length; i++)
            m_Stars[i].Fill = GateRules.StarFill(castle, i + 1);
        (int has, int needs) = GateRules.Points(castle);
        m_Bar.Fill = GateRules.Progress(castle);
        m_ExpNum.Text = $"{Texts.Number(has)}/{Texts.Number(needs)}";
    }
}
