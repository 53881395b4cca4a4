/*
 * Takes a castle's gate through its whole wait, from the paid opening to the free end. Open
 * prepares energy, points and the first window. Show then sets the clock and opens a new window
 * for each stage, whose two callbacks count in _opened and _ended, so the steps can tell which of
 * them a click has run.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>A castle with two stars and a half: its gate is opened, waits, and is free in the last seconds.</summary>
public sealed class CastleWaitCollectDemo : IslandDemo
{
    private readonly Castle _castle = new(Define.BuildingType.A, isBase: false) { level = 2 };
    private int _opened;
    private int _ended;

    protected override void Open()
    {
        // Exactly the price is in the purse, so that the first click has to leave 0 energy.
        DataUser.Instance.dataUserSave.curEnergy = GateRules.Price(GateRules.Rule(_castle));
        DataUser.Instance.Save();
        // Half of the points needed on top of level 2 make the half star.
        _castle.curUpgradePrice = GateRules.Points(_castle).Needs / 2;
        Show(secondsLeft: 0);
    }

    protected override void Steps()
    {
        Step("opens the gate with the last energy", () =>
        {
            Stage.Click("CollectBtn");
            Assert.That((_opened, DataUser.Instance.dataUserSave.curEnergy), Is.EqualTo((1, 0)));
        });
        Step("waits", () => Show(secondsLeft: 3 * 3600));
        Step("goes on waiting", () => Stage.Click("CloseBtn"));
        Step("is free at the end", () => Show(ConstantsManager.FreeSeconds));
        Step("ends the wait without a question", () =>
        {
            Assert.That(Stage.Text("CollectBtn/Amount"), Is.EqualTo(Texts.Get("common.button.free")));
            Stage.Click("CollectBtn");
            Assert.That(_ended, Is.EqualTo(1));
        });
    }

    private void Show(int secondsLeft)
    {
        // The start is set back so that start plus Delay falls secondsLeft after now: with 10800
        // left, the gate ends in three hours, whatever its Delay.
        _castle.startUnearthTime = Utils.GetTimeStamp() + secondsLeft - GateRules.Rule(_castle).Delay;
        Windows.CastleWaitCollect(() => _ended++, () => _opened++, _castle, isCollect: secondsLeft == 0).Open();
    }
}
