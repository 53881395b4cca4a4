using CorvellGame;

namespace Quillmere;

/// <content>How far the player got with the offer that he was shown last.</content>
public sealed partial class GamingData
{
    private OfferProcessData _offProcessData = new();

    public OfferProcessData OnGetOfferProcessData() => _offProcessData;

    private void OnSetOfferProcessData(OfferProcessData data) => _offProcessData = data;

    private void OnSendOfferProcessData()
    {
        _offProcessData.Report();
        _offProcessData = new OfferProcessData();
    }

    /// <summary>One showing of something that is sold for money, and what the player had then.</summary>
    public sealed class OfferProcessData
    {
        public const int Paid = 1;
        public const int Unpaid = 2;
        public const int OnlyShown = 3;

        /// <summary>How its window was opened, in that window's own numbers.</summary>
        public int change_type { get; set; }

        /// <summary>The product's key.</summary>
        public string? id { get; set; }

        /// <summary>1 once the player has pressed the button.</summary>
        public int btn_click { get; set; }

        public int succeed { get; set; }

        public int cur_energy { get; set; }

        public int cur_coin { get; set; }

        public int cur_ruby { get; set; }

        public int cur_potion { get; set; }

        public int free_worker { get; set; }

        public int busy_worker { get; set; }

        public int time { get; set; }

        public int red_worker { get; set; }

        public int red_time { get; set; }

        public List<OrderedDictionary<string, object>>? order_pieces { get; set; }

        /// <summary>A product is being shown: with the player's ingredients.</summary>
        public static OfferProcessData Shown(int changeType, string productKey) => new()
        {
            change_type = changeType,
            id = productKey,
            succeed = OnlyShown,
            order_pieces = [.. DataUser.Instance.dataUserSave.orders.Select(stock => new OrderedDictionary<string, object> { ["pieceId"] = stock.Key, ["pieceNum"] = stock.Value })],
        };

        /// <summary>Adds what the player has in his wallet, and what his workers do.</summary>
        public OfferProcessData WithWalletAndWorkers()
        {
            DataUserSave user = DataUser.Instance.dataUserSave;
            (cur_energy, cur_coin, cur_ruby, cur_potion) = (user.curEnergy, user.coin, user.crystal, user.mana);
            busy_worker = GameManager.Instance.GetWorkerWithWorking();
            free_worker = user.worker - busy_worker;
            time = GameManager.Instance.GetRemainTimeWithWorking();
            red_worker = DataCollection.Instance.GetAllRedWorkers().Count;
            red_time = Instance.GetAllRedWorkersRemainTime();
            return this;
        }

        public void Report() => TAEvent.SendEvent(TAEvent.GIFT_BAG_EVENT, new OrderedDictionary<string, object?>
        {
            ["change_type"] = change_type,
            ["id"] = id,
            ["btn_click"] = btn_click,
            ["succeed"] = succeed,
            ["order_pieces"] = order_pieces,
        });
    }
}
