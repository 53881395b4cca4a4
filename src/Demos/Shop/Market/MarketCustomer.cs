using CorvellGame;

namespace Quillmere.Demos;

/// <summary>Makes the player somebody who comes to a full market, for demos and tests.</summary>
public static class MarketCustomer
{
    /// <summary>Gives him a level without its gifts and its windows, the shop button, and exactly this purse.</summary>
    public static void Become(Stage stage, int level, int coins, int crystals)
    {
        DataUser user = DataUser.Instance;
        user.SetRewardedLevel(level);
        user.UpdateExp(LevelManager.Instance.levelConfig.Take(level - 1).Sum(row => row.exp) + 1 - user.dataUserSave.exp, onlyData: false);
        while (UIManager.Instance.WaitOpenUICount() > 0)
        {
            stage.Run(0.6f);
            foreach (ModuleEnum window in Enum.GetValues<ModuleEnum>().Where(window => window != ModuleEnum.UIFrameLogic))
                UIManager.Instance.CloseUI(window);
        }
        stage.Run(0.6f);
        stage.Find<UIFrameLogic>("UIFrame").ShowShop();
        user.UpdateCoin(coins - user.dataUserSave.coin, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        user.UpdateCrystal(crystals - user.dataUserSave.crystal, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        DataShop.Instance.ClearCapacity();
    }

    /// <summary>Notes pieces and characters in his codex.</summary>
    public static void Know(params IEnumerable<string> obids)
    {
        foreach (string obid in obids)
            DataCollection.Instance.Note(PieceFactory.CreateKnown(obid));
    }
}
