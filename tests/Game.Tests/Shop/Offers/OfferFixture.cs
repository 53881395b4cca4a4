using CorvellGame;
using Engine.Testing;
using Game.Tests.Events;
using Quillmere;

namespace Game.Tests.Shop.Offers;

/// <summary>The real game with its offers, on the morning of the 11th.</summary>
public abstract class OfferFixture
{
    private EventStage? _game;

    private protected EventStage Game => _game ?? throw new InvalidOperationException("The test has not arrived on the island.");

    protected Stage Stage => Game.Stage;

    protected static DataOffer Records => DataOffer.Instance;

    protected static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>All offers that have a record, the oldest first.</summary>
    protected static string Started => string.Join(' ', Records.GetOfferData().offerDatas.Select(record => record.uid));

    /// <summary>The offer whose window is open.</summary>
    protected string? Shown => Stage.All<UIPurchasePackageLogic>().Where(window => !window.UIIsClose()).Select(window => window.uid).SingleOrDefault();

    protected IEnumerable<string> Buttons => Stage.All<OfferButton>().Select(button => button.Name);

    [TearDown]
    public void Leave() => _game?.Dispose();

    protected static OfferObject Offer(string uid) => OfferManager.Instance.GetOfferObject(uid) ?? throw new ArgumentException($"There is no offer \"{uid}\".", nameof(uid));

    /// <summary>Lets a dish wait whose two ingredients are missing.</summary>
    protected static void LackIngredients() => DataGameOrder.Instance.InsertNewOrder("NPC_B", "RC_K");

    protected static void SwitchOffAll() => EventDefine.OFFER_SWITCH.Send("[]");

    protected void Arrive(int level = 7, params string[] extras) => _game = new EventStage(EventStage.Monday, level, [OfferManager.Extra, .. extras]);

    protected void Wait(TimeSpan time)
    {
        Stage.Sleep(time);
        Stage.Run(1.5f);
    }

    protected void Click(string name)
    {
        Stage.Click(name);
        Stage.Run(1.2f);
    }
}
