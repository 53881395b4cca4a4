using System.Globalization;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Keeps the counters of the main screen in step with the purse. While icons fly there, the numbers follow them.</summary>
public sealed class UIAccount : Component
{
    public Label? uiLevelText { get; set; }

    public Label? uiExpPrecent { get; set; }

    public Label? uiManaText { get; set; }

    public Label? uiCrystalText { get; set; }

    public Label? uiCoinText { get; set; }

    public Label? uiEnergyText { get; set; }

    public Label? uiEventEnergyText { get; set; }

    public SceneObject? energyTimeGo { get; set; }

    public SceneObject? eventEnergyTimeGo { get; set; }

    public Label? uiEnergyTimeText { get; set; }

    public Label? uiEventEnergyTimeText { get; set; }

    public Label? uiWorkerText { get; set; }

    public Image? expProgresslinelight { get; set; }

    public SceneObject? upgradeEffect { get; set; }

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static LevelManager Levels => LevelManager.Instance;

    private static int ExpOfLevel => Levels.levelConfig[Math.Max(0, Levels.currentLevel - 1)].exp;

    /// <summary>Begins to follow the purse.</summary>
    public void Follow()
    {
        Levels.SetLevelData();
        Roll(uiCoinText, EventDefine.COIN_UPDATED, User.coin);
        Roll(uiCrystalText, EventDefine.CRYSTAL_UPDATED, User.crystal);
        Roll(uiManaText, EventDefine.MANA_UPDATED, User.mana);
        ShowEnergy();
        ShowExp();
        ShowWorker();
        if (User.saveLevel != 0)
            StorageManager.Instance.CheckReachable();
        Listen(EventDefine.ENERGY_UPDATED, energy =>
        {
            RollingNumber number = NumberOf(uiEnergyText);
            number.Ending = $"/{User.energy}";
            number.RollTo(energy);
        });
        Listen(EventDefine.EXP_UPDATED, PlayExpAnim);
        Listen(EventDefine.WORKER_UPDATED, _ => ShowWorker());
        Listen(EventDefine.ENERGY_TIME_UPDATE, UpdateEnergyTime);
    }

    /// <summary>From 10,000 on in thousands: "12.3K".</summary>
    private static string FormatNum(int value) => value < 10_000
        ? value.ToString("N0", CultureInfo.InvariantCulture)
        : (value / 1000f).ToString("0.0", CultureInfo.InvariantCulture) + "K";

    private static RollingNumber NumberOf(Label? label) => label!.Host.GetOrAdd<RollingNumber>(); // The template names all of them.

    private void Roll(Label? label, Message<int> changes, int now)
    {
        RollingNumber number = NumberOf(label);
        number.Show(now);
        Listen(changes, number.RollTo);
    }

    private void ShowEnergy()
    {
        RollingNumber number = NumberOf(uiEnergyText);
        number.Ending = $"/{User.energy}";
        number.Show(User.curEnergy);
        UpdateEnergyTime();
    }

    private void UpdateEnergyTime()
    {
        if (DataUser.Instance.energyTime >= 0)
            uiEnergyTimeText!.Text = Utils.FormatTime(DataUser.Instance.energyTime); // As above.
        energyTimeGo!.Active = User.curEnergy < User.energy;
    }

    private void ShowWorker() => uiWorkerText!.Text = $"{User.curWorker}/{User.worker}";

    private void ShowExp() => PlayExpAnim(0);

    private void PlayExpAnim(int gained)
    {
        uiLevelText!.Text = Levels.IsCanUpgrade() ? $"{Levels.currentLevel}" : "MAX";
        RollingNumber number = NumberOf(uiExpPrecent);
        number.Format = FormatNum;
        number.Ending = "/" + FormatNum(ExpOfLevel);
        int before = Levels.levelExp - gained;
        number.RollTo(Levels.levelExp, from: before > 0 ? before : Levels.levelExp);
        // An empty bar still shows its round end.
        expProgresslinelight!.FillTo(((float)Levels.levelExp / ExpOfLevel * 8 / 9) + 0.05f, 0.3f);
    }
}
