using CorvellGame;

namespace Quillmere;

/// <content>The level of a built castle, which buildings raise, and its row of stars.</content>
public sealed partial class UICastle
{
    private const float SecondsUntilLevelUp = 0.3f;

    /// <summary>A built castle takes a building: for upgrade points, and at the top level for coins. The caller removes it in the same frame.</summary>
    /// <returns>Always true.</returns>
    public bool UpdateCastleLevel(string obid)
    {
        if (Castle.level >= GateRules.TopLevel)
        {
            int coins = PieceManager.Instance.GetBuildingExchangeByObid(obid);
            GameManager.Instance.PlayCurrencyAnimate(Define.Currency.COIN, coins, Over(BoardGrid.MiddleOfFour), Define.CurrencyChangeType.MAXCASTLE);
            UpgradeAnimate();
        }
        else if (PiecesMakingManager.Instance.GetPiecesToUpgradeById(obid) is { } row)
        {
            AddPoints(row.UpgradePoints);
        }
        return true;
    }

    /// <summary>Makes or refreshes the star row of a built castle, and shows it at its place.</summary>
    public void ShowCastleLevel()
    {
        if (IsIntegratedCastle())
            ShowStars(UICastleLevelLogic.Create).UpdateStar(Castle);
    }

    /// <summary>One building raises one level at most; the surplus stays.</summary>
    private void AddPoints(int points)
    {
        Castle.curUpgradePrice += points;
        (int has, int needs) = GateRules.Points(Castle);
        if (has >= needs)
        {
            Castle.level++;
            Castle.curUpgradePrice -= needs;
            After(SecondsUntilLevelUp, () => Windows.CastleLevelUp(Castle).Open());
        }
        UIMap.Save(this);
        // What is celebrated must be there after a crash, so the island does not wait for its pause.
        DataMap.Instance.SaveNow();
        // A running wait is as long as the new level says.
        RefreshData();
        ShowCastleLevel();
        EffectPool.Instance.PlayEffect("effects_buildcastle_upgrade", Over(100));
        AnimateManager.Instance.ShowEarned("img_level_star", points, Over(280));
        UpgradeAnimate();
    }

    /// <summary>The next star shows itself while a building of the chain is dragged.</summary>
    private void ShowStarPreview(bool isShown)
    {
        if (Stars is not UICastleLevelLogic stars)
            return;
        if (isShown)
            stars.OnPlayStarAni(Castle);
        else
            stars.OnStopPlayStarAni();
    }
}
