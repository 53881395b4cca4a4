/*
 * Follow fills the labels from the saved user data and then subscribes to the messages that change
 * them, so it has to run before the counters move. Amounts go through a RollingNumber on the
 * label's own host, which counts towards the new value, while clocks and workers are written
 * directly. Energy counters carry their maximum as an ending, and experience is shown both as a
 * number and as a bar.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Keeps the counters of the main screen in step with <see cref="DataUser"/>. While icons fly there, the numbers follow them.</summary>
public sealed class UIAccount : Component
{
    public required Label uiLevelText { get; init; }

    public required Label uiExpPrecent { get; init; }

    public required Label uiManaText { get; init; }

    public required Label uiCrystalText { get; init; }

    public required Label uiCoinText { get; init; }

    public required Label uiEnergyText { get; init; }

    public required Label uiEventEnergyText { get; init; }

    public required SceneObject energyTimeGo { get; init; }

    public required SceneObject eventEnergyTimeGo { get; init; }

    public required Label uiEnergyTimeText { get; init; }

    public required Label uiEventEnergyTimeText { get; init; }

    public required Label uiWorkerText { get; init; }

    public required Image expProgresslinelight { get; init; }

    public required SceneObject upgradeEffect { get; init; }

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    private static LevelManager Levels => LevelManager.Instance;

    /// <summary>
    /// The list counts from 0 and levels from 1, so level 3 reads entry 2; the clamp lets level 0
    /// read entry 0.
    /// </summary>
    private static int ExpOfLevel => Levels.levelConfig[Math.Max(0, Levels.currentLevel - 1)].exp;

    /// <summary>Shows the present amounts and listens for changes.</summary>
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
            StorageManager.Instance.GetSaveLevelAsync();
        Listen(EventDefine.ENERGY_UPDATED, energy => RollEnergy(uiEnergyText, energy, User));
        Listen(EventDefine.EVENT_ENERGY_UPDATED, energy => RollEnergy(uiEventEnergyText, energy, DataEventLand.Instance.datasave));
        Listen(EventDefine.EVENT_ENERGY_TIME_UPDATE, UpdateEventEnergyTime);
        Listen(EventDefine.EXP_UPDATED, PlayExpAnim);
        Listen(EventDefine.WORKER_UPDATED, _ => ShowWorker());
        Listen(EventDefine.ENERGY_TIME_UPDATE, UpdateEnergyTime);
        Listen(Texts.LanguageChanged, ShowExp);
    }

    /// <summary>From 10,000 on in thousands: "12.3K".</summary>
    private static string FormatNum(int value) => value < 10_000 ? Texts.Number(value) : Texts.Number(value / 1000f, "0.0") + "K";

    private static RollingNumber NumberOf(Label label) => label.Host.GetOrAdd<RollingNumber>();

    /// <summary>
    /// The maximum is read again on every message, so a raised limit appears together with the new
    /// amount.
    /// </summary>
    private static void RollEnergy(Label label, int energy, IEnergyRecord record)
    {
        RollingNumber number = NumberOf(label);
        number.Ending = $"/{record.energy}";
        number.RollTo(energy);
    }

    /// <summary>
    /// The first value is shown without rolling. These messages carry the new total, unlike
    /// EXP_UPDATED, which carries only the gain.
    /// </summary>
    private void Roll(Label label, Message<int> changes, int now)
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

    /// <summary>
    /// A negative time leaves the last text standing. The clock is visible only below the maximum:
    /// at 99 of 100 it shows, at 100 or more it hides.
    /// </summary>
    private void UpdateEnergyTime()
    {
        if (DataUser.Instance.energyTime >= 0)
            uiEnergyTimeText.Text = Utils.FormatTime(DataUser.Instance.energyTime);
        energyTimeGo.Active = User.curEnergy < User.energy;
    }

    private void UpdateEventEnergyTime()
    {
        DataEventLand island = DataEventLand.Instance;
        uiEventEnergyTimeText.Text = Utils.FormatTime(island.energyTime);
        eventEnergyTimeGo.Active = island.datasave.curEnergy < island.datasave.energy;
    }

    private void ShowWorker() => uiWorkerText.Text = $"{User.curWorker}/{User.worker}";

    private void ShowExp() => PlayExpAnim(0);

    /// <summary>
    /// A gain of 0 just redraws, which ShowExp uses at the start and after a change of language,
    /// because the ending is finished text. The bar's fill runs from 0.05 when empty through about
    /// 0.49 at half to about 0.94 when full.
    /// </summary>
    private void PlayExpAnim(int gained)
    {
        uiLevelText.Text = Levels.IsCanUpgrade() ? $"{Levels.currentLevel}" : "MAX";
        RollingNumber number = NumberOf(uiExpPrecent);
        number.Format = FormatNum;
        number.Ending = "/" + FormatNum(ExpOfLevel);
        int before = Levels.levelExp - gained;
        // With 120 points after a gain of 30 it rolls from 90. If the gain is as large as the
        // present points or larger, as with 20 points after a gain of 50, it starts at the final
        // value instead of at zero or below.
        number.RollTo(Levels.levelExp, from: before > 0 ? before : Levels.levelExp);
        // An empty bar still shows its round end.
        expProgresslinelight.FillTo(((float)Levels.levelExp / ExpOfLevel * 8 / 9) + 0.05f, 0.3f);
    }
}
