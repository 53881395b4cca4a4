using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Play;

/// <summary>
/// Uses mouse, keys and window without any sense and at any moment, as a child or a cat does. Whatever it has done, nothing may
/// be logged as an error, a kill may lose nothing, and a player can close what is open and go on.
/// </summary>
internal sealed class Monkey(BoardStage game, int seed)
{
    /// <summary>A whole chapter of the story may come, line by line.</summary>
    private const int MostTriesToClose = 150;

    private static readonly (int Width, int Height)[] Windows = [(1920, 1080), (1024, 768), (2560, 1080), (640, 360), (1080, 1920)];

    private readonly Random _chance = new(seed);

    private Stage Stage => game.Stage;

    private static UIBase? FrontWindow => LayerManager.Instance.GetFrontWindow();

    public void Play(int deeds)
    {
        for (int i = 0; i < deeds; i++)
        {
            Act();
            if (Stage.IsOver)
                Begin(isKilled: false);
            Assert.That(game.Errors, Is.Empty);
        }
    }

    /// <summary>Goes on playing on the first island of events.</summary>
    public void Sail()
    {
        CloseWindows();
        Tell("sails to the holm");
        DataRush.Instance.EventSlot.isOpenActivityUI = true;
        DataRush.Instance.CreateNewActivityTest(DataRush.TutorialIsland);
        Assert.That(LandManager.Instance.SailTo(DataRush.TutorialIsland));
        Stage.Run(8);
    }

    /// <summary>Kills the game in the middle of whatever it is doing. Only moves of the last seconds may be forgotten.</summary>
    public void Kill()
    {
        Tell("kills the game");
        string wallet = Wallet(DataUser.Instance.dataUserSave);
        List<string> pieces = [];
        Begin(isKilled: true, () =>
        {
            Assert.That(Wallet(Saved<DataUserSave>(DataUser.DataUserSaveName)), Is.EqualTo(wallet), "The kill has changed what the player owns.");
            pieces.AddRange(PiecesOf(Saved<DataMapSave>(DataMap.DataMapSaveName)));
        });
        Assert.That(pieces.Except(PiecesOf(DataMap.Instance.GetDataMap())), Is.Empty, "Pieces were lost at the start.");
        Stage.Run(3);

        static string Wallet(DataUserSave user) =>
            $"{user.exp} points, {user.coin} coins, {user.crystal} crystals, {user.mana} mana, {user.curEnergy} energy, {user.worker} workers";

        static IEnumerable<string> PiecesOf(DataMapSave map) => map.pieces.Values.Select(piece => $"{piece.obid} {piece.objectIndex}");

        static T Saved<T>(string name)
            where T : class => Json.Read<T>(Preferences.Get(name));
    }

    /// <summary>Closes all that is open or comes, as a player would who tries whatever there is.</summary>
    public void CloseWindows()
    {
        Tell("closes all windows");
        Stage.Backend.Window = Windows[0];
        Stage.Run(2);
        for (int tries = 0; PlayersHand.HasWindow || FrontWindow is not UIFrameLogic; tries++)
        {
            Assert.That(tries, Is.LessThan(MostTriesToClose), $"{FrontWindow} does not close.");
            UIBase? window = FrontWindow;
            // An offer asks whether to stay, and Escape means yes.
            if (Reachable.Find(button => button.Name == "LeaveBtn") is { } leave)
            {
                Tap(Stage.MiddleOf(leave));
            }
            else
            {
                Tell("presses Escape");
                Stage.Press(Key.Escape);
            }
            Stage.Run(1);
            // Where nothing can be closed, the game asks whether to end.
            if (FrontWindow is UIMessageBoxExLogic question && question != window)
            {
                Stage.Press(Key.Escape);
                Stage.Run(1);
            }
            if (FrontWindow == window)
                Tap(Pick(Reachable) is { } other ? Stage.MiddleOf(other) : Screen.Size / 2);
            Stage.Run(1);
            Assert.That(game.Errors, Is.Empty);
        }
    }

    /// <summary>A press where nothing is in front of the island reaches it. For a moment it may be deaf, as while a window is about to come.</summary>
    public void TouchIsland()
    {
        for (int tries = 0; !HearsMouse(); tries++)
        {
            Assert.That(tries, Is.LessThan(5), "The island does not hear the mouse.");
            Stage.Run(1);
            CloseWindows();
        }
        Stage.Run(1);
    }

    private bool HearsMouse()
    {
        GameBoard? board = GameBoard.Shown;
        Stage.Press(Enumerable.Range(0, 1000).Select(_ => Anywhere()).First(point => Stage.InFront(point) == null));
        bool isHeard = board != null && (board.IsPieceTouched || board.IsCanMove());
        Stage.Release();
        return isHeard;
    }

    private void Act()
    {
        switch (_chance.Next(40))
        {
            case < 20:
                Tap(Somewhere());
                break;
            case < 28:
                Drag(Disturb);
                break;
            case < 30:
                Vector2 held = Somewhere();
                Tell($"holds {held}");
                Stage.Press(held);
                Stage.Run(1.5f);
                Stage.Release();
                break;
            case 30 when _chance.Next(4) == 0:
                Tell("leaves and comes back");
                Begin(isKilled: false);
                break;
            case 31 when _chance.Next(4) == 0:
                Kill();
                break;
            default:
                Disturb();
                break;
        }
    }

    /// <summary>What may also happen while the mouse is down.</summary>
    private void Disturb()
    {
        switch (_chance.Next(8))
        {
            case 0:
                Key key = _chance.Next(2) == 0 ? Key.Escape : Pick(Enum.GetValues<Key>());
                Tell($"presses {key}");
                Stage.Press(key);
                break;
            case 1:
                Tell("types");
                Stage.Type("Öh 7");
                break;
            case 2:
                Tell("turns the wheel");
                Stage.Scroll(_chance.Next(-3, 4), Somewhere());
                break;
            case 3:
                Stage.Backend.Window = Pick(Windows);
                Tell($"makes the window {Stage.Backend.Window}");
                break;
            case 4:
                Tell("minimises the window");
                Stage.Minimise();
                Stage.Run(_chance.Next(3));
                Stage.Restore();
                break;
            case 5:
                var time = TimeSpan.FromMinutes(Math.Pow(_chance.Next(40), 2));
                Tell($"lets the computer sleep for {time}");
                Stage.Sleep(time);
                break;
            default:
                float seconds = _chance.NextSingle() * 3;
                Tell($"waits {seconds:0.0} s");
                Stage.Run(seconds);
                break;
        }
    }

    private void Tap(Vector2 point)
    {
        Tell($"taps {point}");
        Stage.Press(point);
        Stage.Release();
    }

    private void Drag(Action meanwhile)
    {
        Vector2 from = Somewhere();
        Vector2 to = Somewhere();
        Tell($"drags from {from} to {to}");
        Stage.Press(from);
        Stage.MoveTo(to);
        if (_chance.Next(3) == 0)
            meanwhile();
        Stage.Release();
    }

    /// <summary>Anywhere, but mostly where there is something to touch.</summary>
    private Vector2 Somewhere()
    {
        Vector2? aim = _chance.Next(10) switch
        {
            < 5 => Middle(Pick(Stage.All<Button>())),
            < 8 when UIMap.Current != null => Pick([.. BoardStage.Island.Pieces]) is { Figure: { } figure } ? Camera.Main.ToScreen(figure.Center) : null,
            _ => null,
        };
        return aim is { } point && IsOnScreen(point) ? point : Anywhere();
    }

    private static bool IsOnScreen(Vector2 point) => new Rect(0, 0, Screen.Size.X, Screen.Size.Y).Contains(point);

    private Vector2 Anywhere() => new Vector2(_chance.NextSingle(), _chance.NextSingle()) * Screen.Size;

    private static Vector2? Middle(Button? button) => button == null ? null : Stage.MiddleOf(button);

    /// <summary>The buttons that a player could click now.</summary>
    private List<Button> Reachable => [.. Stage.All<Button>().Where(button =>
    {
        Vector2 middle = Stage.MiddleOf(button);
        SceneObject? front = IsOnScreen(middle) ? Stage.InFront(middle) : null;
        return front != null && front.GetInParents<Button>() == button;
    })];

    private T? Pick<T>(IReadOnlyList<T> things) => things.Count == 0 ? default : things[_chance.Next(things.Count)];

    private void Begin(bool isKilled, Action? look = null)
    {
        Stage.Restart(isKilled);
        look?.Invoke();
        game.Arrive(andWaits: 0);
        Assert.That(GameManager.Instance.enterGame, "The game does not start.");
        // The developers' panel wipes the save without a question, and players have none.
        Stage.Find<Button>("GMBtn").Host.Active = false;
    }

    private void Tell(string deed) => TestContext.Out.WriteLine($"{Stage.Now:dd HH:mm:ss} {deed} ({FrontWindow})");
}
