/*
 * Checks that full energy, at home and on the event island, is announced while the island is
 * shown. The tests set the energy with HolmStage, let time pass and look at the tips or the
 * planned delay.
 */
using CorvellGame;
using Game.Tests.Islands;
using Quillmere;

namespace Game.Tests.Services;

/// <summary>What is announced to a player whose event island is shown.</summary>
public sealed class HolmNoticeTests
{
    [Test]
    public void Full_energy_at_home_is_announced_in_time_although_the_game_was_minimised()
    {
        using var holm = new HolmStage();
        // UpdateEnergy takes a difference: with energy at 100 and curEnergy at 40 it adds 58,
        // which leaves 98.
        DataUser.Instance.UpdateEnergy(DataUser.Instance.dataUserSave.energy - 2 - DataUser.Instance.dataUserSave.curEnergy, onlyData: false, Define.CurrencyChangeType.UNKNOW);
        holm.Visit();

        holm.Stage.Minimise();
        holm.Stage.Sleep(TimeSpan.FromHours(1));
        holm.Stage.Restore();
        holm.Stage.Run(2);

        Assert.That(GameManager.Instance.bubbleTips, Does.Contain(NotificationSender.FullEnergyTip));
    }

    [TestCase(6, true)]
    [TestCase(1, false, TestName = "Energy that fills up after the end of its event is not announced")]
    public void Full_energy_of_the_island(int hoursUntilEnd, bool isAnnounced)
    {
        using var holm = new HolmStage();
        holm.Visit();
        // Sleeps until the given number of hours remain, so that refilling ends before the event
        // or after it.
        holm.Stage.Sleep(TimeSpan.FromSeconds(Utils.SecondsUntil(DataRush.Instance.EventSlot.endTime)) - TimeSpan.FromHours(hoursUntilEnd));
        holm.Stage.Run(1);

        HolmStage.Saved.UpdateEnergy(-HolmStage.Energy, onlyData: false, Define.CurrencyChangeType.UNKNOW);

        Assert.That(NotificationManager.Instance.GetFullEventEnergyDelay() > 0, Is.EqualTo(isAnnounced));
    }
}
