/*
 * Turns the kind and target of a task into one step of help: a move on the board, a shop or order
 * window, or an arrow in the frame. Show runs the first case that matches and hands chests to
 * ShowChest, which falls back on the shop when the board finds none. Nothing is kept between
 * calls, and a task that matches no case does nothing.
 */
using CorvellGame;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Leads the player to where a task of the day or the week can be done. The story has other rules: <see cref="QuestFinder"/>.</summary>
public static class TaskFinder
{
    private const string FreeChest = "CH_Free";

    public static void Show(Quest task, UIMap board)
    {
        string target = task.pieceObid ?? "";
        switch (task.subType)
        {
            case QuestSubType.USE_MINE:
            case QuestSubType.CREATE_PIECE when target.Contains("HL", StringComparison.Ordinal):
                QuestFinder.FindMine(board);
                break;
            // Has to stay below the "HL" case, because such a target is not blank either and would
            // end here. A blank target matches neither case.
            case QuestSubType.CREATE_PIECE when !string.IsNullOrWhiteSpace(target):
                board.CameraQuickGo(target);
                break;
            case QuestSubType.COLLECT_INGREDIENT:
                board.GoToCollectIngredIent();
                break;
            case QuestSubType.OPEN_CHEST:
                ShowChest(target, board);
                break;
            case QuestSubType.PURCHASE_IN_MARKET:
                Windows.Shop(ShopTab.Special).Open();
                break;
            case QuestSubType.BONUS_ENERGY:
                Windows.Shop(ShopTab.Energy, DataUser.Instance.FreeEnergy).Open();
                break;
            case QuestSubType.COMPLETE_ORDER:
                Windows.Order().Open();
                break;
            case QuestSubType.SUPER_MATCH or QuestSubType.MATCH:
                board.GoToMatch();
                break;
            case QuestSubType.MERGE_MANA or QuestSubType.SUPER_MERGE_MANA:
                board.GoToMana();
                break;
            case QuestSubType.USE_CASTLE:
                board.GoToGate();
                break;
            case QuestSubType.CURRENCY_COLLECT:
                board.GoToCurrency(ToCurrency(target));
                break;
            case QuestSubType.KILL_TREE or QuestSubType.HIT_TREE or QuestSubType.USE_WORKER:
            case QuestSubType.CURRENCY_SPEND when target == "Energy":
                board.GoToKillTree("");
                break;
            // Takes spending on anything but "Energy", which the case above has caught, and only
            // while the frame exists.
            case QuestSubType.CURRENCY_SPEND when UIFrameLogic.instance != null:
                UIFrameLogic.instance.MarketShowArrow(isShowMask: false);
                break;
        }
    }

    private static void ShowChest(string target, UIMap board)
    {
        Utils.DebugLog(EventDefine.DebugType.DATA_INFO, $"find chest: {target}");
        bool isFree = target == FreeChest;
        // Any target but the free chest is searched for as "". Only a null answer opens the shop.
        if (board.GoToChest(isFree ? FreeChest : "") == null)
            Windows.Shop(isFree ? ShopTab.Special : ShopTab.Buildings).Open();
    }
}
