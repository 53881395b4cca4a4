using Engine.Testing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Services.Ads;

/// <summary>The real game with its own theatre, for the tests of this folder.</summary>
public abstract class TheatreStage
{
    /// <summary>A film, and the fall of its curtain.</summary>
    protected const float WholeShow = FilmObject.Seconds + 2;

    private protected BoardStage Game { get; private set; } = null!;

    protected Stage Stage => Game.Stage;

    protected int Theatres => Stage.All<UIFilmLogic>().Count;

    protected static DataUserSave User => DataUser.Instance.dataUserSave;

    [SetUp]
    public void Begin() => Game = new BoardStage();

    [TearDown]
    public void End() => Game.Dispose();

    protected static int Counted(string placement) => DataVideo.Instance.GetVideoData(placement)?.curMaxLimit ?? 0;

    protected void ReachLevel(int level)
    {
        BoardStage.SaveLevel(level);
        Game.Restart(isKilled: false);
    }

    protected void LeaveFilm()
    {
        Stage.Click("UIFilm/CloseBtn");
        Stage.Run(0.3f);
    }
}
