using System.Globalization;
using CorvellGame;
using static CorvellGame.Define;

namespace Quillmere;

/// <summary>Leads the player to what a quest is about. Where the board has no such thing, nothing happens.</summary>
public static class QuestFinder
{
    /// <summary>The quest whose chest is fetched from the shop, led by a lesson.</summary>
    public const string MarketChest = "21_OpenChest";

    /// <summary>The plant that bears what the first order needs.</summary>
    public const string FirstFruitTree = "PR_C4";

    private const float SecondsBeforeOrders = 0.5f;

    public static void Show(string questId, Quest quest, UIMap board)
    {
        string target = string.IsNullOrEmpty(quest.pieceObid) ? quest.descIcon : quest.pieceObid;
        Utils.DebugLog(EventDefine.DebugType.DATA_INFO, $"find {quest.subType}: {target}");
        switch (quest.subType)
        {
            case QuestSubType.CREATE_PIECE when target.Contains("icon_task_build", StringComparison.Ordinal):
                ShowNewestBuilding(questId, board);
                break;
            case QuestSubType.USE_MINE when target == "icon_task_mine":
                FindMine(board);
                break;
            case QuestSubType.CREATE_PIECE or QuestSubType.USE_MINE or QuestSubType.USE_MONUMENT or QuestSubType.SEASONAL_PIECE:
                board.CameraQuickGo(target);
                break;
            case QuestSubType.CLEAR_FOG:
                board.GoToFog();
                break;
            case QuestSubType.KILL_TREE or QuestSubType.HIT_TREE:
                // Any obstacle counts, not only those of the quest's picture.
                board.GoToKillTree(target);
                break;
            case QuestSubType.USE_WORKER:
                board.GoToKillTree("");
                break;
            case QuestSubType.COLLECT_INGREDIENT:
                board.GoToCollectIngredIent(quest.pieceObid ?? "");
                break;
            case QuestSubType.OPEN_CHEST or QuestSubType.OPEN_CHEST_TYPE:
                ShowChest(questId, target, board);
                break;
            case QuestSubType.COMPLETE_ORDER:
                ShowOrders(board);
                break;
            case QuestSubType.SUPER_MATCH or QuestSubType.MATCH:
                board.GoToMatch();
                break;
            case QuestSubType.MERGE_MANA or QuestSubType.SUPER_MERGE_MANA:
                board.GoToMana();
                break;
            case QuestSubType.CURRENCY_COLLECT when quest.reward.Count > 0:
                board.GoToCurrency(quest.reward.GetAt(0).Key);
                break;
            case QuestSubType.PURCHASE_IN_MARKET:
                TaskFinder.Show(quest, board);
                break;
            case QuestSubType.CURRENCY_SPEND when UIFrameLogic.instance != null:
                UIFrameLogic.instance.MarketShowArrow(isShowMask: false);
                break;
        }
    }

    /// <summary>To the mine of the newest kind that can be dug in now. If there is none, to the newest of all.</summary>
    public static void FindMine(UIMap board)
    {
        List<UIPiece> mines = board.GetAllMinePieces();
        List<UIPiece> ready = mines.FindAll(piece => piece.data is Mine { DigsLeft: > 0 });
        if (LastByName(ready.Count > 0 ? ready : mines) is Mine mine)
            board.GoToMine(mine, isAvailable: true);
    }

    /// <summary>The quest's id ends in a level, which is looked for in the chain of the newest castle.</summary>
    private static void ShowNewestBuilding(string questId, UIMap board)
    {
        if (int.TryParse(questId.Split('_')[^1], CultureInfo.InvariantCulture, out int level))
            board.CameraQuickGo(Building.GetObid(LastByName(board.GetAllCastlePieces()) is Castle castle ? castle.objType : BuildingType.A, level));
    }

    private static void ShowChest(string questId, string target, UIMap board)
    {
        if (questId == MarketChest)
            ShowMarketChest(target, board);
        else if (target == "icon_task_chest")
            board.GoToBuildChest();
        else
            board.GoToChest(target);
    }

    /// <summary>The tip that leads to the shop comes only once. Without it the chest is shown, or else the shop button.</summary>
    private static void ShowMarketChest(string target, UIMap board)
    {
        bool isLed = UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UIGuideTaskTipLogic);
        EventDefine.GUIDE_TASK_TIP_STEP.Send(TaskTipStep.ToShop);
        if (!isLed && board.GoToChest(target) == null && UIFrameLogic.instance != null)
            UIFrameLogic.instance.MarketShowArrow(isShowMask: false);
    }

    private static void ShowOrders(UIMap board)
    {
        if (board.PointAtFirstCharacterToMerge())
            return;
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null && screen.OrderIsActive())
            Windows.Order().Push(isHideUI: false, priority: 1, delay: SecondsBeforeOrders);
        else
            board.CameraQuickGo(FirstFruitTree);
    }

    private static MergeObject? LastByName(List<UIPiece> pieces) => pieces.Select(piece => piece.data).MaxBy(data => data.obid, StringComparer.Ordinal);
}
