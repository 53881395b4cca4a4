using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Chooses who says hello to a player who has been away for a while, and queues the dialogue.</summary>
public sealed class GreetingManager : Singleton<GreetingManager>
{
    /// <summary>The greetings' name among the <see cref="App.Has">extras</see>.</summary>
    public const string Extra = "greetings";

    private const int Talk = 1;

    private List<GreetingObject> greetingObjects = [];

    /// <summary>Of the greeting that was queued last; null once it is handed out.</summary>
    private GreetingGift? _gift;

    public void Init()
    {
        if (App.Has(Extra))
            Listen(EventDefine.TRIGGER_GREETING, deltaTime => Run(GreetToday(deltaTime)));
        LoadData();
    }

    public void LoadData() => greetingObjects = GameTables.Greetings.Rows();

    /// <summary>Those who are home and have something to say. One who has just come home is the only one.</summary>
    public List<string> GetAllCharacter()
    {
        List<string> home = [.. greetingObjects.Select(row => row.GiftCharactor).Distinct().Where(obid => DataCollection.Instance.GetCharacterById(obid) is not null)];
        string newcomer = DataGreeting.Instance.GetNewUnlockCharactor();
        return home.Contains(newcomer) ? [newcomer] : home;
    }

    public GreetingObject? GetGreetingObject(string? greetingId) => greetingObjects.Find(row => row.Name == greetingId);

    public List<GreetingObject> GetGreetingObjectByCharacter(string obid) => greetingObjects.FindAll(row => row.GiftCharactor == obid);

    /// <param name="deltaTime">Seconds since the player was last seen.</param>
    public void LoginProcessGreeting(int deltaTime)
    {
        bool isDue = GameManager.Instance.currentLandName == GameManager.MainLand && DataGuide.Instance.IsGuideFinish()
            && deltaTime >= ConstantsManager.Instance.GetNumber("GreetingCooldownDelay") && !UIManager.Instance.IsExistUI(ModuleEnum.UIStoryLogic);
        if (isDue && Choose() is { } greeting)
            Greet(greeting);
    }

    /// <summary>Notes a greeting, saves its gift, and queues the dialogue.</summary>
    public void Greet(GreetingObject greeting)
    {
        DataGreeting.Instance.AddGreetingId(greeting.Name);
        DataGreeting.Instance.AddGiftCharactor(greeting.GiftCharactor);
        _gift = new GreetingGift(greeting);
        Windows.Story([], greeting.Name).Push(isDue: () => UIMap.Current != null);
    }

    /// <summary>The last line of the greeting is over.</summary>
    public void HandOutGift()
    {
        _gift?.HandOut();
        _gift = null;
    }

    private static int DrawType() => DataGreeting.Instance.IsCanGetReward()
        ? Utils.ParserInt(RandomUtils.RandBound("1,2,3", ConstantsManager.Instance.GetConstantsData("GreetingTypeRate"), ',') ?? "", Talk)
        : Talk;

    /// <summary>A new day begins up to a second after the player is back. Before that, yesterday's gifts would count and this one be forgotten.</summary>
    private IEnumerator<Wait> GreetToday(int deltaTime)
    {
        yield return Wait.Until(() => DataUser.Instance.HasDayBegun);
        LoginProcessGreeting(deltaTime);
    }

    private GreetingObject? Choose()
    {
        DataGreeting history = DataGreeting.Instance;
        int hour = Utils.TimeStampToDateTime(Utils.GetTimeStamp()).Hour;
        List<GreetingObject> candidates = [.. GetAllCharacter().Where(history.IsCanSelectGiftCharactor).SelectMany(GetGreetingObjectByCharacter).Where(row => row.IsSaidAt(hour))];
        if (candidates.Count == 0)
            return null;
        int type = DrawType();
        candidates = candidates.FindAll(row => history.IsCanSelectGreetingId(row.Name) && row.Type == type);
        return candidates.Count == 0 ? null : candidates[RandomUtils.Random(0, candidates.Count - 1)];
    }
}
