/*
 * Checks the prices for skipping a wait, the stored overrides of constants and the delay of film
 * energy. Each test loads a small table of constants into the shared ConstantsManager, and
 * overrides count only after another LoadData.
 */
using Engine.Testing;
using Game.Tests.Assets;
using Quillmere;

namespace Game.Tests.Core;

public sealed class ConstantsManagerTests
{
    private Stage _stage = null!;
    private PackedTables _tables = null!;

    private static ConstantsManager Constants => ConstantsManager.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        // The tables have to be in place before LoadData, which reads them.
        _tables = new PackedTables(("Constants", """[{"Key":"HourBasePrice","Value":"20"},{"Key":"DayBasePrice","Value":"200"},{"Key":"rushEventTime","Value":"{}"},{"Key":"ADEnergyDelay","Value":"600"}]"""));
        Constants.LoadData();
    }

    [TearDown]
    public void End()
    {
        _tables.Dispose();
        _stage.Dispose();
    }

    /// <summary>
    /// The price is a share of 20 an hour or 200 a day, rounded up, but 30 seconds are free. For
    /// 600 seconds that is 3.33, so 4, and 1.39, so 2.
    /// </summary>
    [TestCase(30, 0, 0)]
    [TestCase(31, 1, 1)]
    [TestCase(600, 4, 2)]
    [TestCase(1800, 10, 5)]
    [TestCase(3601, 21, 9)]
    [TestCase(86400, 480, 200)]
    public void Skipping_a_wait_costs(int seconds, int byTheHour, int byTheDay)
    {
        Assert.That((Constants.CalBaseHourKillCdNeedDiamond(seconds), Constants.CalBaseDayKillCdNeedDiamond(seconds)), Is.EqualTo((byTheHour, byTheDay)));
    }

    [Test]
    public void A_stored_value_wins_from_the_next_start_on()
    {
        // Three kinds of override: a usable one, one for a key that the tables lack, and an empty
        // one. After loading, only the first counts, and 600 seconds cost 40 / 6, rounded up to 7.
        Constants.SaveToLocalStorage("HourBasePrice", "40");
        Constants.SaveToLocalStorage("unknown", "1");
        Constants.SaveToLocalStorage("rushEventTime", "");
        Assert.That(Constants.GetConstantsData("HourBasePrice"), Is.EqualTo("20"));

        Constants.LoadData();

        Assert.That(Constants.CalBaseHourKillCdNeedDiamond(600), Is.EqualTo(7));
        Assert.That(Constants.GetConstantsData("unknown"), Is.Empty);
        Assert.That(Constants.GetConstantsData("rushEventTime"), Is.EqualTo("{}"));
    }

    /// <summary>A schedule that was withdrawn must not come back at the next start.</summary>
    [TestCase(true, TestName = "an emptied override")]
    [TestCase(false, TestName = "a removed override")]
    public void The_tables_value_comes_back(bool isEmptied)
    {
        Constants.SaveToLocalStorage("rushEventTime", "[1]");
        if (isEmptied)
            Constants.SaveToLocalStorage("rushEventTime", "");
        else
            Constants.ClearLocalStorage("rushEventTime");
        Constants.LoadData();

        Assert.That(Constants.GetConstantsData("rushEventTime"), Is.EqualTo("{}"));
    }

    [Test]
    public void Energy_of_films_comes_back_so_long_after_the_last()
    {
        // Starts the wait of 600 seconds from the table; ten seconds later 590 are left.
        DataShop.Instance.UpdateRefreshADEnergyTime();
        _stage.Run(10);

        Assert.That(Constants.CalADEnergyDelay(), Is.EqualTo(590));
    }
}
