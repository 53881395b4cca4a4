using System.Numerics;

namespace Quillmere;

/// <summary>The stars over a castle or a mine: one for each level, and the next one filling.</summary>
public interface IStarRow
{
    /// <summary>How full a star is, 0 to 1. Stars count from 1.</summary>
    static float Fill(int star, int level, float progress) => star <= level ? 1 : star == level + 1 ? progress : 0;

    void Show();

    void Hide();

    /// <param name="position">On the board.</param>
    void UpdatePosition(Vector2 position);
}
