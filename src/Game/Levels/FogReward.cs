using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>
/// Pays for mist that is written away, because the quests that will pay a third of all experience are not there yet. It goes
/// when they come.
/// </summary>
public sealed class MistPays : Component
{
    private const int Sparks = 60;

    protected override void OnAdded() => Listen(EventDefine.FOG_CLEARED, Pay);

    private static void Pay(string areaId)
    {
        if (MapManager.Instance.GetAreaById(areaId) is not { currency: Define.Currency.MANA, centerTile: { } center } area)
            return;
        Vector2 place = BoardGrid.ToWorld(center.Cell);
        int exp = LevelManager.Instance.levelConfig[area.unlockLevel - 1].exp / 2;
        GameManager.Instance.PlayCurrencyAnimate(Define.Currency.EXP, exp, place, Define.CurrencyChangeType.QUEST);
        GameManager.Instance.PlayCurrencyAnimate(Define.Currency.ENERGY, Sparks, place, Define.CurrencyChangeType.QUEST);
    }
}
