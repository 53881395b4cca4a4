using Quillmere.Tables;

namespace Quillmere;

/// <summary>The game asks for each constant by name, and takes 0 where one is missing.</summary>
internal sealed class ConstantsCheck : ContentCheck
{
    public override void Check(GameContent content) => content.Expect(GameTables.Constants,
    [
        "HourBasePrice", "DayBasePrice", "MarketUpdateDelay", "MarketUpdatePrice", "ADEnergyDelay", "ActivityTokenPassPrise", "AdBuildingMinTime",
        "AdBuildingSkipTime", "CompontentionADTimes", "GreetingRewardLimit", "GreetingCooldownDelay", "GreetingTypeRate", "LotteryEnergyFirstTime",
        "FreeEnergyPopupCount", "FreeEnergyPopupDelay", "ExtraWorkerDelay", "ExtraWorkerDelayTrail", "4Plus1Item", "rushEventTime",
    ]);
}
