using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Tamsin's words for the drags of the first lessons. It stays open from step to step and takes no clicks.</summary>
public sealed class UIGuide4Logic : UIGuide4
{
    public override bool IsOnlyWords => true;

    public static UIGuide4Logic Create(GuideStepObject stepObject)
    {
        UIGuide4Logic window = CreateUI<UIGuide4Logic>(CoreUILayer.Guide);
        window.Show(stepObject);
        return window;
    }

    public void UpdateUI(GuideStepObject stepObject)
    {
        Show(stepObject);
        m_newtips_1.Transform.PunchScale(0.04f, 0.3f);
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();

    /// <summary>Three pieces and what they become; a pair if the step only moves one.</summary>
    private void Show(GuideStepObject step)
    {
        m_Words.Key = step.Content;
        Sprite? dragged = PictureOn(step.HandStartPos);
        Sprite? made = step.CompleteCondition is [string obid, ..] ? Sprites.Find(obid) : null;
        m_Things.Active = dragged is not null;
        foreach (Image piece in m_Pieces)
            piece.Sprite = dragged;
        m_Pieces[^1].Active = m_Becomes.Active = m_Result.Active = made is not null;
        m_Result.Sprite = made;
    }

    private static Sprite? PictureOn(Vector2 place)
    {
        UIMap? board = UIMap.Current;
        if (board == null || MapManager.Instance.GetTileByXY(new PositionObject((int)place.X, (int)place.Y)) is not { } tile)
            return null;
        UIGrass? grass = board.GetGrassByTile(tile);
        return grass == null || grass.Piece == null ? null : SpritesManager.Instance.GetSpriteById(grass.Piece.obid);
    }
}
