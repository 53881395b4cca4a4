using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Events;

/// <summary>The real game with its calendar, started at a date of the test's choice.</summary>
internal sealed class EventStage : IDisposable
{
    /// <summary>It begins an even week: "Chest" is announced the next day, and "Order" on Friday.</summary>
    public static readonly DateTime Monday = new(2027, 1, 11, 9, 0, 0);

    private readonly List<UIBase> _seen = [];
    private readonly List<string> _log = [];

    /// <param name="now">The player's time.</param>
    /// <param name="level">Of the player.</param>
    /// <param name="extras">The events that the calendar lists; rushes unless others are named.</param>
    /// <param name="seed">All chance of the game comes from it.</param>
    public EventStage(DateTime now, int level = RushManager.FirstLevel, string[]? extras = null, int seed = 1)
    {
        Game = new BoardStage(seed);
        Stage.FramesPerSecond = 20;
        BoardStage.SaveLevel(level);
        Stage.Extras = extras ?? [EventCalendar.RushExtra];
        Restart(at: now);
    }

    public static RushDataSave Slot => DataRush.Instance.MainSlot;

    public static RushTrack Track => RushManager.Instance.TrackOf(Slot);

    /// <summary>All pieces in ships, such as "2 Soft2", sorted.</summary>
    public static IEnumerable<string> InShips => Sum(DataShip.Instance.GetShipList().SelectMany(ship => ship.loots));

    public BoardStage Game { get; }

    public Stage Stage => Game.Stage;

    public static IEnumerable<string> PiecesOf(IEnumerable<RushPrize> prizes) =>
        Sum(prizes.SelectMany(prize => prize.Pieces).Select(piece => KeyValuePair.Create(piece.Currency, piece.Amount)));

    /// <summary>Brings the rush to exactly the threshold of a step.</summary>
    public static void Reach(int step) => DataRush.Instance.UpdateToken(Track.ThresholdOf(Track.Steps[step - 1]) - Slot.token, Slot, onlyData: false);

    /// <summary>Leaves the game and comes back, which sends all schedules again.</summary>
    public static void Return()
    {
        App.Paused.Send();
        App.Resumed.Send();
    }

    /// <summary>The text of a remote file with these entries.</summary>
    public static string RemoteFile(params (string Key, string Value)[] entries) =>
        Json.Write(entries.ToDictionary(entry => entry.Key, entry => new RemoteData { defaultValue = new() { ["value"] = entry.Value } }));

    /// <summary>From the next start on, the game has these entries as if a server had sent them.</summary>
    public static void KeepRemote(params (string Key, string Value)[] entries) => File.WriteAllText(Path.Combine(App.DataFolder, "base_config.byte"), RemoteFile(entries));

    /// <summary>Kills the game after this frame and starts it again.</summary>
    public void Restart(DateTime? at = null, Action? meanwhile = null)
    {
        Stage.Frame();
        Stage.Restart(isKilled: true);
        _log.Clear();
        Log.Written.Listen(line => _log.Add(line.Text));
        if (at is { } now)
            Stage.Now = now;
        meanwhile?.Invoke();
        Game.Arrive();
    }

    /// <summary>How many lines with these words were logged since the last start.</summary>
    public int Logged(string words) => _log.Count(line => line.Contains(words, StringComparison.Ordinal));

    /// <summary>Lets time pass while the game runs, the last seconds before and after it frame by frame.</summary>
    public void PlayThrough(DateTime time)
    {
        Stage.Sleep(time.AddSeconds(-3) - Stage.Now);
        Stage.Run(7);
    }

    /// <summary>Closes whatever is open or waits, as a player would.</summary>
    /// <returns>The windows that he sees for the first time, in their order.</returns>
    /// <param name="until">He stops early once this holds.</param>
    public List<ModuleEnum> CloseWindows(Func<bool>? until = null)
    {
        int before = _seen.Count;
        for (int tries = 0; UIManager.Instance.WaitOpenUICount() > 0; tries++)
        {
            Assert.That(tries, Is.LessThan(60), "The windows never end.");
            Stage.Run(1.5f);
            if (until?.Invoke() == true)
                break;
            UIBase? front = Enum.GetValues<ModuleEnum>().Where(module => module != ModuleEnum.UIFrameLogic && UIManager.Instance.IsExistAndOpenedUI(module))
                .OrderBy(UIManager.Instance.GetUIIndex).Select(UIManager.Instance.GetOpenedUI).LastOrDefault();
            if (front == null || front.UIIsClose())
                continue;
            if (!_seen.Exists(window => ReferenceEquals(window, front)))
                _seen.Add(front);
            List<Button> buttons = front.Host.GetAll<Button>();
            if (Array.Find(["ContinueBtn", "CloseBtn", "MaskBtn"], name => buttons.Exists(button => button.Name == name)) is { } way)
                Stage.Click($"{front.Name}/{way}");
        }
        return [.. _seen.Skip(before).Select(window => Enum.Parse<ModuleEnum>(window.GetType().Name))];
    }

    /// <summary>Presses and lets go; the frame of the release is the last that has run.</summary>
    public void Tap(UIActivitySprite sprite)
    {
        Stage.Press(BoardStage.ScreenPlace(sprite.Button.Transform.Position));
        Stage.Release();
    }

    public void Dispose() => Game.Dispose();

    private static IEnumerable<string> Sum(IEnumerable<KeyValuePair<string, int>> loots) =>
        [.. loots.GroupBy(loot => loot.Key).OrderBy(kind => kind.Key, StringComparer.Ordinal).Select(kind => $"{kind.Sum(loot => loot.Value)} {kind.Key}")];
}
