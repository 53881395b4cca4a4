using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <content>The islets: a quest brings each out of the fog, and it stays enclosed until it is bought or given.</content>
public sealed partial class MapManager
{
    /// <summary>The camera shows this one when it appears, so that the player learns that there are islets.</summary>
    private const string FirstIslet = "Island1";

    public static Sprite? PictureOfIslet(string areaId) => Sprites.Find($"islet_{areaId[^1]}");

    /// <summary>Gives the player an islet whose fog is gone.</summary>
    public static void OpenIslet(UIMap board, string areaId)
    {
        board.ClearInvalidTile(areaId);
        if (UIHotAirBalloonAdIslandLogic.Find(areaId) is { } balloon)
            balloon.OnClose();
    }

    /// <summary>Opens an islet that was given. While no main board stands, only the record is changed.</summary>
    /// <returns>False: no such islet waits to be opened.</returns>
    public bool GiveIslet(string areaId)
    {
        List<int> enclosed = GetAreaById(areaId) is { } islet && DataMap.Instance.IsClearArea(areaId)
            ? [.. Ground.Index().Where(tile => islet.grassList.Contains(tile.Item) && DataMapFull.Instance.TileIsExist(tile.Index)).Select(tile => tile.Index)]
            : [];
        if (enclosed.Count == 0)
            return false;
        UIMap? board = UIMap.Current;
        if (board != null)
            OpenIslet(board, areaId);
        else
            enclosed.ForEach(DataMapFull.Instance.RemoveTileByGrassIndex);
        return true;
    }

    /// <summary>The islet that a product of the store buys; null if it buys none.</summary>
    public Area? GetIslandPurchaseKey(string produceName) => areas.FirstOrDefault(area => area.purchaseKey.Length > 0 && area.purchaseKey == produceName);

    /// <summary>Lifts the fog from the islets whose quest is rewarded, and hangs a balloon over each that is for sale.</summary>
    public void CheckIslandUnlockFogContidtion()
    {
        UIMap? board = UIMap.Current;
        if (board == null)
            return;
        foreach (Area islet in areas.Where(area => area.unlockQuest.Length > 0))
        {
            bool hasAppeared = DataQuest.Instance.CheckQuestRewarded(islet.unlockQuest) && Uncover(board, islet);
            UIGrass? tile = islet.centerTile is { } center ? board.GetGrassByTile(center) : null;
            if (tile == null || !board.IsEnclosedIslet(islet.areaId))
                continue;
            if (UIHotAirBalloonAdIslandLogic.Find(islet.areaId) == null)
                UIHotAirBalloonAdIslandLogic.Create(islet.areaId, tile);
            if (hasAppeared && islet.areaId == FirstIslet)
                board.CameraMoveToGrass(tile);
        }
    }

    /// <returns>False: its fog was gone already.</returns>
    private static bool Uncover(UIMap board, Area islet)
    {
        if (DataMap.Instance.IsClearArea(islet.areaId))
            return false;
        board.UnlockArea(islet.areaId);
        board.ClearFog(islet.areaId);
        return true;
    }

    private void ListenForIslets()
    {
        Listen(EventDefine.QUEST_REWARD, QuestComplete);
        Listen(EventDefine.PURCHASE_SUCCESS, BuyGemSucess);
        Listen(EventDefine.PURCHASE_FAIL, BuyGemFail);
        Listen(EventDefine.PURCHASE_USERCANCELLED, BuyUserCancelled);
    }

    private void QuestComplete(string questId) => CheckIslandUnlockFogContidtion();

    private void BuyGemSucess(string orderId) => PurchaseDelivery.Deliver(orderId, order =>
    {
        UIMap? board = UIMap.Current;
        // Without the board the order stays owed, and comes again with the next "game_start".
        if (board == null || GetIslandPurchaseKey(order.produceName) is not { } islet)
            return null;
        return new Goods(
            Give: () =>
            {
                // An older save may have been restored since the payment.
                Uncover(board, islet);
                OpenIslet(board, islet.areaId);
            },
            Show: () =>
            {
                UIManager.Instance.CloseUI(ModuleEnum.UIPurchaseIslandLogic);
                PurchaseReports.Delivered(islet.areaId, orderId, islet.price, withPlayer: true);
            });
    });

    private void BuyGemFail(string produceName) => TellUnpaid(produceName, isCancelled: false);

    private void BuyUserCancelled(string produceName) => TellUnpaid(produceName, isCancelled: true);

    private void TellUnpaid(string produceName, bool isCancelled)
    {
        if (GetIslandPurchaseKey(produceName) is not { } islet)
            return;
        Windows.PurchasePackagePopup(isCancelled ? "window.purchase.cancel.text" : "window.offer.buy.fail", OfferPopupType.Ok).Open();
        PurchaseReports.Unpaid(islet.areaId, islet.price, isCancelled);
    }
}
