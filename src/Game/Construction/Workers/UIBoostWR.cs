using CorvellGame;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>A piece of the red worker's chain. At the top he is there himself, and holds seconds of work for any construction.</summary>
public sealed partial class UIBoostWR : UIPiece
{
    private const float SecondsOfShrinking = 0.5f;
    private const float SecondsOfGrowing = 0.8f;

    /// <summary>From the drop until he, or what is left of him, jumps out of the construction.</summary>
    private const float SecondsInside = 1.3f;

    private const float SecondsUntilNotice = SecondsInside + 0.6f;
    private const int MostNotices = 3;

    /// <summary>He is idle: false from the moment a job takes him until he stands on a tile again.</summary>
    public bool useWorker { get; private set; } = true;

    /// <summary>The seconds that he holds, as a part of those of a new one: 0 to 1.</summary>
    public float PartLeft => FullStore > 0 ? Math.Clamp(data.delay / (float)FullStore, 0, 1) : 0;

    private int FullStore => PieceManager.Instance.GetPieceById(obid)?.delay ?? 0;

    private bool IsTopLevel => data.level == data.GetMaxLevel();

    /// <summary>The first of these red workers who is idle and holds so many seconds.</summary>
    public static UIBoostWR? FirstWho(IEnumerable<UIPiece> workers, int holdsSeconds) =>
        workers.OfType<UIBoostWR>().FirstOrDefault(worker => worker.IsUseWorker() && worker.data.delay >= holdsSeconds);

    /// <inheritdoc cref="useWorker"/>
    public bool IsUseWorker() => useWorker;

    public override void ActualUnlockPiece()
    {
        base.ActualUnlockPiece();
        if (IsTopLevel)
            Board.ReportRedWorkers();
    }

    /// <summary>Jumps onto a construction, which takes him when he lands. Until then nothing is spent.</summary>
    public void JumpToWork(UIConstruction target)
    {
        UIGrass workPlace = target.Tile;
        BeginDrag();
        UseWorker();
        UIMap.PieceJumpToGrassAnimation(this, Tile, workPlace, () =>
        {
            // The player may have begun, finished or removed it meanwhile.
            if (target != null && target.AttachGrass != null && target.IsUseRedWorker())
                target.ProcessRedGnomesTime(this);
            else
                Board.PieceJumpToGrass(this, workPlace, Tile, Land);
        });
    }

    /// <summary>A job takes him: until he is back, neither the player nor another job gets him.</summary>
    public void UseWorker()
    {
        useWorker = false;
        Tile.Locked = true;
        HideUseRedWorkerTip();
        Board.TellOfRedWorkers();
    }

    /// <summary>The job has taken his time: he is used up, or comes back near it. The board changes in this frame, the pictures later.</summary>
    public void UpdateTime(UIGrass targetGrass)
    {
        StopHintAnimation();
        if (data.delay > 0)
            ComeBack(targetGrass);
        else
            Leave(targetGrass);
    }

    public void UseFinishedWorker()
    {
        useWorker = true;
        Board.TellOfRedWorkers();
    }

    private static void ShowNotice()
    {
        if (DataUser.Instance.GetShowRedWorker() < MostNotices && Windows.TimeOutPopUp().Open() != null)
            DataUser.Instance.SetShowRedWorker();
    }

    private void ComeBack(UIGrass targetGrass)
    {
        UIGrass? free = Board.FindEmptyGrass(targetGrass);
        Board.PieceJumpToGrass(this, targetGrass, free != null ? free : Tile, Land, SecondsInside);
        AudioManager.PlaySound("pop");
        Transform.ScaleTo(0, SecondsOfShrinking);
        After(SecondsInside, () =>
        {
            AudioManager.PlaySound("pop");
            Transform.ScaleTo(1, SecondsOfGrowing);
        });
    }

    private void Land()
    {
        UseFinishedWorker();
        ShowRedMiniBar();
        EmptyAnimate();
    }

    private void Leave(UIGrass targetGrass)
    {
        // On a full board his own tile is the only one for what he leaves, so he goes at once and a double shrinks in his place.
        SceneObject shrinking = EffectPool.Instance.PlayEffect(FigureEffect, parent: UIGame.Instance.uiHandParent, duration: SecondsOfShrinking);
        shrinking.Transform.Position = FootPlace;
        shrinking.Transform.ScaleTo(0, SecondsOfShrinking);
        AudioManager.PlaySound("pop");

        Tile.RemovePiece(destroy: true);
        GameManager.Instance.LooksDrop(targetGrass, new OrderedDictionary<string, int> { [BoostWR.GetObid(1)] = 1 }, CreatePieceSource.Normal, SecondsInside);
        EventDefine.PIECEDISAPPEAR.Send(obid);
        Board.TellOfRedWorkers();
        Board.ReportRedWorkers();
        TimerManager.Add(SecondsUntilNotice, _ => ShowNotice());
    }
}
