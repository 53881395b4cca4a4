using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Play;

/// <summary>
/// The days of an ordinary player: an hour and a second visit on the first one, then three short visits a day. Between them the
/// game is closed. About once a day it is killed in the middle of whatever he does, and he must own the same as before.
/// </summary>
internal sealed class PlayersDays : IDisposable
{
    private static readonly DateTime FirstDay = new(2026, 6, 1);
    private static readonly (double Hour, int Minutes)[] VisitsOfFirstDay = [(17, 60), (20.5, 25)];
    private static readonly (double Hour, int Minutes)[] Visits = [(7.5, 20), (12.5, 20), (19, 20)];

    /// <summary>At these levels he leaves a copy of his saved files.</summary>
    private static readonly int[] LevelsToKeep = [3, 7, 12, 20, 32];

    /// <summary>Moves on the board alone are saved after so long. A kill takes back all of what came since, or nothing.</summary>
    private readonly TimeSpan _timeUnsaved = TimeSpan.FromSeconds(6);

    private readonly List<Possessions> _owned = [];
    private readonly Random _fate;
    private readonly HashSet<string> _noted = [];
    private DateTime? _killedAt;

    /// <param name="seed">All chance of his life comes from it.</param>
    public PlayersDays(int seed)
    {
        _fate = new Random(seed);
        Game = BoardStage.Whole(seed, FirstDay.AddHours(VisitsOfFirstDay[0].Hour));
        Player = new SimplePlayer(Game);
    }

    public BoardStage Game { get; }

    public SimplePlayer Player { get; }

    /// <summary>The day that was played last, counted from 1.</summary>
    public int Day { get; private set; }

    public int MinutesPlayed { get; private set; }

    /// <summary>For the copies of his saved files, beside the folder of pictures: "level3", "level7" and so on. Null: he leaves none.</summary>
    public string? SaveFolder { get; init; }

    /// <summary>Each level, friend and castle, with the day and the minutes played until then.</summary>
    public List<string> Diary { get; } = [];

    public void PlayDay()
    {
        Day++;
        (double Hour, int Minutes)[] visits = Day == 1 ? VisitsOfFirstDay : Visits;
        int badVisit = _fate.Next(visits.Length);
        for (int i = 0; i < visits.Length; i++)
        {
            DateTime start = FirstDay.AddDays(Day - 1).AddHours(visits[i].Hour);
            if (Game.Stage.Now < start)
                Return(start);
            Visit(visits[i].Minutes, isKilled: i == badVisit);
        }
    }

    public void Dispose() => Game.Dispose();

    /// <summary>Closes the game, and opens it at another time.</summary>
    private void Return(DateTime at)
    {
        Game.Stage.Seed = _fate.Next();
        Game.Stage.Restart(isKilled: false);
        Game.Stage.Now = at;
        Game.Arrive();
    }

    private void Visit(int minutes, bool isKilled)
    {
        DateTime start = Game.Stage.Now;
        if (isKilled)
            _killedAt = start.AddMinutes(minutes * _fate.NextDouble());
        Game.Stage.AfterFrame = KillWhenDue;
        for (int minute = 1; minute <= minutes; minute++)
        {
            try
            {
                Player.Play(start.AddMinutes(minute) - Game.Stage.Now, leavesAt: start.AddMinutes(minutes));
            }
            catch (PowerCut)
            {
                StartAgain();
            }
            MinutesPlayed++;
            NoteNews();
        }
        Game.Stage.AfterFrame = null;
    }

    private void KillWhenDue()
    {
        if (!(Game.Stage.Now >= _killedAt - _timeUnsaved))
            return;
        _owned.Add(new Possessions());
        if (Game.Stage.Now < _killedAt)
            return;
        _killedAt = null;
        throw new PowerCut();
    }

    private void StartAgain()
    {
        string move = Player.LastMove;
        Game.Stage.AfterFrame = null;
        Game.Stage.Seed = _fate.Next();
        Game.Stage.Restart(isKilled: true);
        Game.Arrive(andWaits: 0);
        var left = new Possessions();
        Assert.That(_owned.AsEnumerable().Reverse().Select(left.ChangesSince), Has.Some.Empty, $"The game was killed while {move}.");
        _owned.Clear();
        Game.Stage.Run(3);
        Game.Stage.AfterFrame = KillWhenDue;
    }

    private void NoteNews()
    {
        IEnumerable<string> news =
        [
            .. Enumerable.Range(2, LevelManager.Instance.currentLevel - 1).Select(level => $"level {level}"),
            .. DataCollection.Instance.GetAllCharacter().Select(friend => friend.obid),
            .. BoardStage.Island.Pieces.Where(piece => piece.data is Castle { isBase: false }).Select(castle => castle.obid),
        ];
        foreach (string piece in news.Where(_noted.Add))
        {
            Diary.Add($"day {Day}, minute {MinutesPlayed}: {piece}");
            if (SaveFolder != null && LevelsToKeep.Any(level => piece == $"level {level}"))
                Game.Stage.KeepSave(Path.Combine(Game.Stage.PictureFolder, "..", SaveFolder, piece.Replace(" ", "", StringComparison.Ordinal)));
        }
    }

    private sealed class PowerCut : Exception;
}
