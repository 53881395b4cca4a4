using System.Numerics;
using CorvellGame;
using Engine.Motion;

namespace Quillmere;

/// <summary>The stars over a built castle: its level, and how far the next one is.</summary>
public sealed class UICastleLevelLogic : UICastleLevel, IStarRow
{
    /// <param name="pos">On the board.</param>
    public static UICastleLevelLogic Create(Vector2 pos)
    {
        UICastleLevelLogic row = CreateUI<UICastleLevelLogic>(UIControl.Shown.uiGameCanvas);
        row.UpdatePosition(pos);
        return row;
    }

    public void UpdateStar(Castle data)
    {
        for (int i = 0; i < m_Stars.Length; i++)
            m_Stars[i].Fill = GateRules.StarFill(data, i + 1);
    }

    public void Show() => Active = true;

    public void Hide() => Active = false;

    public void UpdatePosition(Vector2 position) => Transform.LocalPosition = position;

    /// <summary>The star that the dragged building would fill beats.</summary>
    public void OnPlayStarAni(Castle data)
    {
        int next = data.level + 1;
        if (next < GateRules.TopLevel || (next == GateRules.TopLevel && GateRules.Progress(data) < 1))
            Host.Require<Animator>().Play($"star0{next}");
    }

    public void OnStopPlayStarAni() => Host.Require<Animator>().Play("empty");

    protected override void OnStart()
    {
    }
}
