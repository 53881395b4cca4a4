using System.Numerics;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <content>The first arrival of an event: the view flies in, on to the island's goal, and back to where play begins. If it is cut off, it begins anew.</content>
public sealed partial class LandManager
{
    private const float SecondsUntilFlight = 1;
    private const float SecondsOfOpening = 3.5f;
    private const float SecondsOfFlight = 2;

    /// <summary>Queued windows wait for a flight and so much longer, so that what the flight opens comes first.</summary>
    private const float SecondsOfLanding = 0.3f;

    private const string FirstArea = "Fog 1";

    private Tween? _flight;
    private Animator? EffectAnimator;
    private LandGoal? _goal;
    private bool _isBehindCurtain;

    /// <summary>The view has shown the goal, and comes back when the next dialogue closes.</summary>
    public bool NeedReturnToStartPos { get; private set; }

    /// <summary>The view flies or is about to. Meanwhile the board takes no touch, and the camera's limits don't hold.</summary>
    public bool IsArriving => _isBehindCurtain || _flight is { IsRunning: true };

    private static Ease InOutQuart { get; } = part => part < 0.5f ? 8 * MathF.Pow(part, 4) : 1 - (8 * MathF.Pow(1 - part, 4));

    /// <summary>The obstacle on an open tile that is nearest to the first host, or else to the first area. Of equally near ones the last.</summary>
    internal TileData? FindFirstObstacle()
    {
        GridCell start = (Island.NPCList is [var host, ..] ? Tiles.All.FirstOrDefault(tile => tile.Occupant?.obid == host)?.Cell : null)
            ?? LandUnits.ToCell(GetAreaObjectByAreaId(FirstArea)?.Center ?? default);
        return OpenTiles.Where(tile => tile.Occupant is ObstaclePieceData).Reverse().MinBy(tile => BoardTiles<TileData>.Distance(tile.Cell, start));
    }

    /// <summary>The island has gone, and what is left of the arrival must not move the view of the next one.</summary>
    internal void EndArrival()
    {
        _flight?.Stop();
        _isBehindCurtain = NeedReturnToStartPos = false;
        RemoveCurtain();
    }

    private void BeginArrival()
    {
        _isBehindCurtain = true;
        Camera.Main.Size = LandUnits.ToBoard(Island.CameraStartSize);
        Camera.Main.Transform.Position = LandUnits.ToBoard(Island.CameraStartPos);
        EffectAnimator = Templates.Make("Prefabs/Effects/Event/Event_cloudopen", LayerManager.Instance.GetLayer(CoreUILayer.Normal)).Require<Animator>();
    }

    private void PlayCloadEffect()
    {
        if (!_isBehindCurtain || EffectAnimator == null)
            return;
        _isBehindCurtain = false;
        EffectAnimator.Play("Event_cloudopen_open", RemoveCurtain);
        UIManager.Instance.HoldQueue(SecondsUntilFlight + SecondsOfOpening + SecondsOfLanding);
        _flight = Tween.Pause(Host, SecondsUntilFlight).Done(MoveToStartPosition);
    }

    private void MoveToStartPosition()
    {
        Tween zoom = Camera.Main.ZoomTo(PinchZoom.Nearest, SecondsOfOpening).Ease(InOutQuart);
        _flight = Camera.Main.Transform.MoveTo(LandUnits.ToBoard(Island.CameraPos), SecondsOfOpening).Ease(InOutQuart).With(zoom).Done(() =>
        {
            SaveView();
            bool hasGoal = Island.TargetPos != Vector3.Zero;
            LandBase? board = currentLand;
            Windows.ActivityTokenInfo(DataRush.Instance.EventSlot, () =>
            {
                // The window may outlast the island.
                if (hasGoal && board != null)
                    FlyToGoal();
            }).Open();
            if (!hasGoal)
                DataRush.Instance.SetOpenAnimationEnd(true);
        });
    }

    private void FlyToGoal()
    {
        Vector2 place = LandUnits.ToBoard(Island.TargetPos);
        if (Island.TargetReward is [var prize, ..])
            _goal = LandGoal.Create(prize.Item, place);
        FlyTo(place, EndAtGoal);
    }

    private void EndAtGoal()
    {
        NeedReturnToStartPos = true;
        StoryManager.Instance.CheckEventStory();
        // An island may have nothing to say about its goal.
        if (!UIManager.Instance.IsExistUI(ModuleEnum.UIStoryLogic))
            ReturnToStartPostion();
    }

    private void ReturnToStartPostion()
    {
        if (!NeedReturnToStartPos)
            return;
        NeedReturnToStartPos = false;
        TileData? obstacle = FindFirstObstacle();
        FlyTo(obstacle?.PiecePlace ?? LandUnits.ToBoard(Island.CameraPos), () =>
        {
            DataRush.Instance.SetOpenAnimationEnd(true);
            SaveView();
            if (_goal != null)
                _goal.Host.Destroy();
            if (obstacle is not null && obstacle.Piece != null)
                obstacle.Piece.ShowArrowDelay(delay: -1);
        });
    }

    private void FlyTo(Vector2 place, Action arrived)
    {
        UIManager.Instance.HoldQueue(SecondsOfFlight + SecondsOfLanding);
        _flight = Camera.Main.Transform.MoveTo(place, SecondsOfFlight).Ease(Eases.InOutCubic).Done(arrived);
    }

    private void RemoveCurtain()
    {
        if (EffectAnimator != null)
            EffectAnimator.Host.Destroy();
    }
}
