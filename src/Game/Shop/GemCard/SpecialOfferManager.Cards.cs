using System.Numerics;
using CorvellGame;
using static Quillmere.DataSpecialOfferSaveObject;

namespace Quillmere;

/// <content>A card is bought, and pays day by day. What it gives at once is delivered like the goods of any offer.</content>
public sealed partial class SpecialOfferManager
{
    /// <summary>A card that the table lacks has no days.</summary>
    public static CardDays DaysOf(DataSpecialOfferSaveObject? record)
    {
        List<(OfferObject Card, DateTime Date)> purchases = [];
        foreach ((string uid, long time) in record?.buyId.Zip(record.buyTime) ?? [])
        {
            if (OfferManager.Instance.GetOfferObject(uid) is { } card)
                purchases.Add((card, Utils.TimeStampToDateTime(time)));
        }
        return new CardDays(purchases, Utils.TimeStampToDateTime(Utils.GetTimeStamp()));
    }

    /// <summary>Notes a paid card, in the frame of its goods. Its special offer may have ended since the tap, or never begun in this save.</summary>
    /// <param name="cardUid">Of any offer; nothing happens unless it is a card.</param>
    public void BuyCard(string cardUid)
    {
        if (specialOfferData.FirstOrDefault(row => row.ChildGroup.Contains(cardUid)) is not { } offer)
            return;
        DataSpecialOfferSaveObject record = Records.GetItem(offer.Uid) ?? Records.SetNewItem(offer);
        // Only a card that begins today brings a gift today.
        if (DaysOf(record).HasRunOut)
            record.todayRewardStatus = GiftWaits;
        record.buyId.Add(cardUid);
        record.buyTime.Add(Utils.GetTimeStamp());
        (record.status, record.notificationStatus, record.buyTimes) = (Bought, Shown, record.buyId.Count);
        Records.SetItem(record);
        activeOffer = [.. specialOfferData.Where(row => row == offer || activeOffer.Contains(row))];
    }

    /// <summary>Shows that a card is delivered.</summary>
    /// <inheritdoc cref="BuyCard"/>
    public void AnnounceCard(string cardUid)
    {
        if (GetItemByChildId(cardUid) is not { } offer)
            return;
        EventDefine.UPDATE_SPECIAL_PACKAGE.Send(activeOffer);
        EventDefine.UPDATE_SPECIAL_PACKAGE_ITEM.Send(offer);
        UIManager.Instance.CloseUI(ModuleEnum.UIPurchaseDiamondCardLogic);
    }

    /// <summary>Shows the buyer of a first card where its gifts wait.</summary>
    /// <inheritdoc cref="BuyCard"/>
    public void PointAtFirstCard(string cardUid)
    {
        if (GetItemByChildId(cardUid) is { } offer && Records.GetItem(offer.Uid) is { buyTimes: 1 })
            Windows.GuideDailyTip(offer.Uid).Open();
    }

    /// <summary>Today's gift of a special offer waits.</summary>
    public bool CanClaim(string uid) => GetItem(uid) is not null && Records.GetItem(uid) is { todayRewardStatus: GiftWaits } record && DaysOf(record).Gift.Count > 0;

    /// <summary>Pays the gift of the day that it is now, and marks it in the same frame. Its pieces come by ship.</summary>
    /// <returns>False: no gift waits.</returns>
    public bool Claim(string uid)
    {
        // The date is watched only once a second. A day that began after this claim would bring its gift again.
        DataUser.Instance.WatchDate();
        if (!CanClaim(uid) || Records.GetItem(uid) is not { } record)
            return false;
        record.todayRewardStatus = GiftClaimed;
        Records.SetItem(record);
        OrderedDictionary<string, int> pieces = [];
        foreach (CurrencyObject thing in DaysOf(record).Gift)
        {
            Define.Currency currency = Define.ToCurrency(thing.Currency);
            if (currency == Define.Currency.UNKNOW)
                pieces[thing.Currency] = pieces.GetValueOrDefault(thing.Currency) + thing.Amount;
            else
                GameManager.Instance.PlayCurrencyAnimateWithUI(currency, thing.Amount, Vector2.Zero, Define.CurrencyChangeType.OFFER);
        }
        if (pieces.Count > 0)
            Windows.ShipReward(DataShip.Instance.UpdateShip(pieces), UIShipRewardLogic.MainStore).Open();
        EventDefine.UPDATE_SPECIAL_ICON_TIPS.Send(uid);
        return true;
    }
}
