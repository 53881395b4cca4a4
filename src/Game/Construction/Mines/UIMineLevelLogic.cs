using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>The stars over a mine: one for each level, and the next one fills with every round.</summary>
public sealed class UIMineLevelLogic : UIMineLevel, IStarRow
{
    /// <param name="position">On the board.</param>
    public static UIMineLevelLogic Create(Vector2 position)
    {
        UIMineLevelLogic stars = CreateUI<UIMineLevelLogic>(UIControl.Shown.uiGameCanvas);
        stars.UpdatePosition(position);
        return stars;
    }

    public void UpdateStar(Mine mine)
    {
        float next = mine.Row is { Loop: > 0 } row ? (float)mine.curLoop / row.Loop : 0;
        for (int i = 0; i < m_Fills.Length; i++)
            m_Fills[i].Fill = IStarRow.Fill(i + 1, mine.level, next);
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public void UpdatePosition(Vector2 position) => Transform.LocalPosition = position;

    protected override void OnStart()
    {
    }
}
