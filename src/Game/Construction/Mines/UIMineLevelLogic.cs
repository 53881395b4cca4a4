using System.Numerics;
using CorvellGame;

namespace Quillmere;

/// <summary>The stars over a mine: one for each level, and the next one fills with every round.</summary>
public sealed class UIMineLevelLogic : UIMineLevel
{
    /// <param name="position">On the board.</param>
    public static UIMineLevelLogic Create(Vector2 position)
    {
        UIMineLevelLogic stars = UIControl.Hover<UIMineLevelLogic>(position);
        stars.Transform.Order = 0; // Behind what the player opens.
        return stars;
    }

    public void UpdateStar(Mine mine)
    {
        float next = mine.Row is { Loop: > 0 } row ? (float)mine.curLoop / row.Loop : 0;
        for (int i = 0; i < m_Fills.Length; i++)
            m_Fills[i].Fill = i < mine.level ? 1 : i == mine.level ? next : 0;
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public void UpdatePosition(Vector2 position) => Host.Require<Bubble>().MoveTo(position);
}
