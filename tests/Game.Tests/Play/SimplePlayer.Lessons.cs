using System.Numerics;
using CorvellGame;
using Engine.Drawing;
using Quillmere;

namespace Game.Tests.Play;

/// <content>Cards, the hand, arrows and "Show me".</content>
internal sealed partial class SimplePlayer
{
    /// <summary>Null: he looks at the whole island. Else he sees only the pieces of this chain.</summary>
    private PieceInfo? _shown;

    private int _questsAsked;

    private static GuideStepObject? Lesson => GuideManager.Instance.curStepObject;

    /// <summary>One move of somebody who has no ideas of his own: he does what the hand shows and what an arrow points at, or else asks a quest.</summary>
    public void Follow()
    {
        if (FollowLesson() || CloseWindows() || ClearFog() || ClaimTasks() || UnloadShips() || FetchFreeChest() || FollowArrow())
            return;
        Watch(Waiting, _ => false, _questsAsked > DataQuest.Instance.GetAllQuest().Count ? WaitForAHint : AskAQuest);
    }

    /// <summary>The drag that the hand shows, without looking around first.</summary>
    public void DragAsShown(Vector2 to)
    {
        Vector2 from = Lesson?.HandStartPos ?? throw new InvalidOperationException("No lesson runs.");
        _game.Drag((int)from.X, (int)from.Y, (int)to.X, (int)to.Y);
    }

    private static PieceInfo ChainOf(UIPiece piece) => PieceGrammar.GetPieceInfo(piece.obid) with { level = 0 };

    private static bool IsPointedOut(UIPiece piece) => piece.isShowArrow || piece.WaitsForAnswer || piece.Host.Require<UIPieceBase>().uiHighlight.Active;

    private bool FollowLesson()
    {
        if (Lesson is not { isWaiting: true } step)
            return false;
        if (_game.Stage.All<UIHand>().Count > 0)
        {
            _hand.LookAt(Camera.Main.Transform.Position);
            return Watch("following the hand", gone => gone is Plant or Decoration or BoostCR, () =>
            {
                _game.Stage.Run(1); // He reads the hint.
                DragAsShown(step.HandEndPos);
            });
        }
        return step.PopupKind is 2 or 3 && Watch("reading a card", _ => false, () =>
        {
            _game.Stage.Run(1);
            _hand.Click($"{Path.GetFileName(step.PopupName)}/NextBtn");
        });
    }

    /// <summary>The lesson holds the map, and shows nothing to do yet.</summary>
    private bool WaitWhileHeld() => GuideManager.Instance.isUnLockCamerMove && Watch(Waiting, _ => false, _game.Stage.Frame);

    /// <summary>A bubble with loot, a ready dish or a friend's red sign calls as an arrow does.</summary>
    private bool FollowArrow()
    {
        try
        {
            foreach (UIPiece piece in Usable.Where(piece => IsPointedOut(piece) || piece.ShowsLoot).OrderByDescending(piece => piece.isShowArrow).ToList())
            {
                (_shown, _usable) = (ChainOf(piece), null);
                if (TalkToFriends() || TakeWhatWaits() || GatherFruit() || PickUp() || StartBuilding() || OpenChests() || Merge(5) || Cut() || Merge(3) || ClearWithered())
                    return true;
            }
            return false;
        }
        finally
        {
            (_shown, _usable) = (null, null);
        }
    }

    /// <summary>He has asked every quest, and now keeps his hands still until the island nudges him.</summary>
    private void WaitForAHint()
    {
        const int MostSeconds = 30;
        _questsAsked = 0;
        _game.Stage.Run(5); // The arrow of the last quest goes.
        for (int i = 0; i < MostSeconds && !PlayersHand.HasWindow && !Usable.Any(IsPointedOut); i++)
            _game.Stage.Run(1);
    }

    /// <summary>Asks the quests of the list in turn. Where one points at fog, he clicks that.</summary>
    private void AskAQuest()
    {
        _game.Stage.Run(1);
        List<QuestData> open = [.. DataQuest.Instance.GetAllQuest().Take(6)];
        if (PlayersHand.HasWindow || open.Count == 0 || Lesson is { isLockMap: true } or { IsCard: true })
            return;
        string questId = open[_questsAsked++ % open.Count].questId;
        _hand.Click($"TaskList/{questId}");
        if (!UIManager.Instance.IsExistAndOpenedUI(ModuleEnum.UITaskMainInfoLogic))
            return;
        _hand.Click("FindBtn");
        if (QuestManager.Instance.quests[questId].subType == Define.QuestSubType.CLEAR_FOG && !PlayersHand.HasWindow)
            _hand.TapAt(PlayersHand.PointOnThinFog());
    }
}
