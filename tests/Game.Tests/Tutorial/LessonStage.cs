using CorvellGame;
using Engine;
using Engine.Testing;
using Game.Tests.Board;
using Game.Tests.Play;
using Quillmere;

namespace Game.Tests.Tutorial;

/// <summary>A new player's game, played as far as a test wants.</summary>
internal sealed class LessonStage : IDisposable
{
    /// <summary>After the last step.</summary>
    public const int End = 30;

    /// <summary>Somebody who waits to be shown each move takes up to twice the twenty minutes of an ordinary player.</summary>
    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(80);

    private readonly DateTime _began;

    public LessonStage(int seed = 1, int width = 1920, int height = 1080)
    {
        Game = BoardStage.NewPlayer(seed, width, height);
        _began = Stage.Now;
        Player = Begin();
    }

    public static GuideManager Guide => GuideManager.Instance;

    public static int Reached => Guide.IsGuideFinished() ? End : Guide.curStep;

    public static GuideStepObject Row => Guide.curStepObject ?? throw new InvalidOperationException("No step runs.");

    public static UIFrameLogic Frame => UIFrameLogic.instance != null ? UIFrameLogic.instance : throw new InvalidOperationException("No island is shown.");

    public BoardStage Game { get; }

    public Stage Stage => Game.Stage;

    public SimplePlayer Player { get; private set; }

    /// <summary>The quests that were paid, over all restarts.</summary>
    public List<string> Paid { get; } = [];

    /// <summary>By the game's clock.</summary>
    public TimeSpan Played => Stage.Now - _began;

    public static int Count(string obid) => BoardStage.Island.Pieces.Count(piece => piece.obid == obid);

    public void Dispose() => Game.Dispose();

    /// <param name="step">The first that is not played.</param>
    /// <param name="move">Null: those of the simple player.</param>
    public void PlayUntil(int step, Action? move = null)
    {
        while (Reached < step)
        {
            if (Played > Longest)
            {
                Stage.Picture("Lessons/hangs");
                Assert.Fail($"Step {Reached} does not end. Open: {string.Join(' ', DataQuest.Instance.GetAllQuest().Select(quest => $"{quest.questId} {quest.curValue}"))}. Done: {string.Join(", ", Player.Done)}");
            }
            (move ?? Player.Move)();
        }
    }

    public void Kill()
    {
        Game.Restart(isKilled: true);
        bool leavesObstacles = Player.LeavesObstacles;
        Player = Begin();
        Player.LeavesObstacles = leavesObstacles;
    }

    /// <summary>Starts again with another record of the lessons.</summary>
    public void RestartWith(DataGuideSave record)
    {
        GameSaveData.Instance.Save(DataGuide.SaveName, record);
        Stage.Frame();
        Kill();
    }

    /// <summary>Starts again in a later step, on the island as the held steps leave it.</summary>
    public void SkipTo(int step)
    {
        PlayUntil(13);
        while (PlayersHand.HasWindow)
            Player.Move();
        RestartWith(new DataGuideSave { guideId = [.. Enumerable.Range(1, step - 1)] });
    }

    /// <summary>Nothing of the lessons is left on the screen, and the camera is free.</summary>
    public void AssertAllIsCleared()
    {
        Stage.Run(1);
        Assert.That(Guide.IsGuideFinished() && !Guide.isUnLockCamerMove);
        Assert.That(UIControl.Shown.guideMaskControl.IsCovering, Is.False);
        Component[] left = [.. Stage.All<UIHand>(), .. Stage.All<UIGuidePiece>(), .. Stage.All<GuidePopup>(), .. Stage.All<UIGrassLight>(), .. Stage.All<UIGuide4Logic>()];
        Assert.That(left.Select(each => each.Name), Is.Empty);
        Assert.That(BoardStage.Island.Pieces.Where(piece => piece.Host.Get<Engine.Drawing.Canvas>() is { Enabled: true }).Select(piece => piece.obid), Is.Empty, "raised");
        Component[] parts = [Frame.m_UserLevel, Frame.m_Left, Frame.m_Worker, Frame.m_Energy, Frame.m_Mana, Frame.m_Coins, Frame.m_Crystals, Frame.m_Options, Frame.m_Daily, Frame.m_Order, Frame.m_Remove];
        Assert.That(parts.Where(part => !part.Active || part.Transform.LocalScale.X != 1).Select(part => part.Name), Is.Empty, "hidden");
    }

    private SimplePlayer Begin()
    {
        Stage.FramesPerSecond = 15;
        EventDefine.QUEST_REWARD.Listen(Paid.Add);
        return new SimplePlayer(Game);
    }
}
