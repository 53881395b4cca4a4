using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// Pays experience and energy for cleared fog. It stands in for the quests, which will pay a third of all experience, and
/// is removed when they are built.
/// </summary>
public sealed class FogReward : Component
{
    private const int Energy = 60;

    protected override void OnAdded() => Listen(EventDefine.FOG_CLEARED, Pay);

    private static void Pay(string areaId)
    {
        if (MapManager.Instance.GetAreaById(areaId) is not { currency: Define.Currency.MANA, centerTile: { } center } area)
            return;
        Vector2 place = BoardGrid.ToWorld(center.Cell);
        int exp = LevelManager.Instance.levelConfig[area.unlockLevel - 1].exp / 2;
        GameManager.Instance.PlayCurrencyAnimate(Define.Currency.EXP, exp, place, Define.CurrencyChangeType.QUEST);
        GameManager.Instance.PlayCurrencyAnimate(Define.Currency.ENERGY, Energy, place, Define.CurrencyChangeType.QUEST);
    }
}
