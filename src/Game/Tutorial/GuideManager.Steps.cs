using System.Numerics;
using CorvellGame;
using Engine;
using Quillmere.Tables;

namespace Quillmere;

/// <content>Plays the rows of "GuideStep" one after the other, each until one of its keys is heard.</content>
public sealed partial class GuideManager
{
    /// <summary>At this level the lessons are over, wherever they are.</summary>
    public const int LevelOfEnd = 6;

    private const int FirstCharacterStep = 2;
    private const int QuestListStep = 4;
    private const int LastHeldStep = 11;
    private const int FirstWithAllOrders = 21;
    private const int AfterCastleCard = 25;
    private const string FirstFogQuest = "2_ClearFog";
    private const string FirstCutsQuest = "3_KillTree";

    private const float SecondsAfterPlantMerge = 0.2f;
    private const float SecondsUntilWordsGo = 0.6f;
    private const float SecondsUntilPackArrow = 0.5f;

    /// <summary>A card waits until nothing has happened for so long. It is more than the time between two passes of the story.</summary>
    private const float SecondsOfQuiet = 1;

    private Routine? _playing;

    public IReadOnlyDictionary<string, List<PositionObject>> piecePlaceData { get; private set; } = new Dictionary<string, List<PositionObject>>();

    public IReadOnlyList<GuideStepObject> guideSteps { get; private set; } = [];

    /// <summary>No step reads them.</summary>
    public IReadOnlyList<GuideStepObject> guideBoostSteps { get; private set; } = [];

    public void LoadGuideDataById(int id)
    {
        if (id == 1)
            piecePlaceData = GameTables.Guide.Rows();
        guideSteps = GameTables.GuideStep.Rows();
        guideBoostSteps = GameTables.GuideStepBoost.Rows();
    }

    public int GetMaxGuideStep() => guideSteps.Count;

    /// <summary>Stages the step after the last one that the save calls finished, and plays on from there.</summary>
    public void Resume()
    {
        // A record that has lost its steps must not bring the first character's decorations a second time.
        bool hasCharacter = DataCollection.Instance.GetCharacterById(UICharacter.FirstCharacter) is not null;
        SetCurrentStep(Math.Max(DataGuide.Instance.GetMaxStep(), hasCharacter ? FirstCharacterStep : 0));
        DoNextStep();
        // The card that this step waits for does not come a second time.
        if (curStep == FirstCuts - 1 && curStepObject is { } step && DataQuest.Instance.QuestIsExist(FirstCutsQuest) && !DataQuest.Instance.IsUntold(FirstCutsQuest))
            step.isWaiting = false;
        _playing = Run(PlayGuideOne());
        Run(LeadOn());
    }

    /// <summary>Ends the lessons for good, also in the middle of a step.</summary>
    public void ForceCloseGuide()
    {
        _playing?.Stop();
        Finish();
    }

    protected override void OnAdded()
    {
        Listen(EventDefine.CHARACTER_CREATED, character => Hear(character.obid));
        Listen(EventDefine.GetEvent(EventDefine.PIECES_MERGED, "Plant"), OnPlantMerged);
        Listen(EventDefine.GetEvent(EventDefine.PIECES_MERGED, "Building"), OnBuildingMerged);
        Listen(EventDefine.GetEvent(EventDefine.PIECES_MERGED, "BoostCR"), piece => Hear(piece.obid));
        Listen(EventDefine.CLICK_MAP_PIECE, piece => Hear(piece.obid));
        Listen(EventDefine.FOG_CLEARED, OnFogCleared);
        Listen(EventDefine.QUEST_NEW_ANIMATE_FINISHED, Hear);
        Listen(EventDefine.QUEST_REWARD, Hear);
        Listen(EventDefine.STORY_FINISHED, Hear);
        Listen(EventDefine.MOVE_PIECE_FINISHED, id =>
        {
            if (curStepObject is { } step && step.Id == id)
                Complete(step);
        });
    }

    /// <summary>Saved at once, in the frame of the deed, which could not be done again after a kill.</summary>
    /// <param name="step">The copy that was staged. A late call therefore cannot end the step that runs by then.</param>
    private static void Complete(GuideStepObject step)
    {
        DataGuide.Instance.SetGuideFinish(step.Id);
        step.isWaiting = false;
    }

    private GuideStepObject? WaitingFor(string? key) => key is not null && curStepObject is { } step && step.CompleteCondition.Contains(key) ? step : null;

    private void Hear(string? key)
    {
        if (WaitingFor(key) is { } step)
            Complete(step);
    }

    private void OnPlantMerged(MergeObject plant)
    {
        if (WaitingFor(plant.obid) is not { } step)
            return;
        DataGuide.Instance.SetGuideFinish(step.Id);
        After(SecondsAfterPlantMerge, () => step.isWaiting = false);
        if (step.Id != LastHeldStep)
            return;
        After(SecondsUntilWordsGo, () => UIManager.Instance.CloseUI(ModuleEnum.UIGuide4Logic));
        // The first tree is seen before the window of its quest comes.
        UIManager.Instance.HoldQueue(SecondsOfQuiet);
    }

    /// <summary>The player sees the fog lift to its end before the window of its quest comes.</summary>
    private void OnFogCleared(string areaId)
    {
        if (WaitingFor(areaId) is not null)
            UIManager.Instance.HoldQueue(UIFog.SecondsOfLifting);
        Hear(areaId);
    }

    private void OnBuildingMerged(MergeObject building)
    {
        if (building.obid == "A4" && WaitingFor(building.obid) is not null)
            After(SecondsUntilPackArrow, EventDefine.SKPACK_SHOW_ARROW.Send);
        Hear(building.obid);
    }

    private IEnumerator<Wait> PlayGuideOne()
    {
        while (curStepObject is { } step)
        {
            while (step.isWaiting)
            {
                if (step.IsCard)
                    KeepWindowsWaiting();
                yield return Wait.Frame;
            }
            DataGuide.Instance.SetGuideFinish(curStep);
            ClearStep();
            if (!step.IsCard && !step.isLockMap && curStep < guideSteps.Count && RowOf(curStep + 1).IsCard)
            {
                for (float quiet = 0; quiet < SecondsOfQuiet; quiet = IsPlayerBusy() ? 0 : quiet + Time.Delta)
                    yield return Wait.Frame;
            }
            curStepObject = null;
            DoNextStep();
        }
    }

    /// <summary>A card is no window, so the queue would go on over it.</summary>
    private static void KeepWindowsWaiting()
    {
        UIManager.Instance.HoldQueue(SecondsAfterPlantMerge);
        UIManager.Instance.SetUIEventSystem(true);
    }

    private static bool IsPlayerBusy() => UIManager.Instance.WaitOpenUICount() > 0 || UIMap.Current is not { IsTouchDown: false, IsFogLifting: false };

    private GuideStepObject RowOf(int id) => guideSteps.FirstOrDefault(row => row.Id == id) ?? guideSteps[^1];

    private void DoNextStep()
    {
        curStep++;
        if (curStep > guideSteps.Count)
        {
            Finish();
            return;
        }
        DoFixedActions();
        Log.Info($"cur guide step = {curStep}");
        UIControl.Shown.guideMaskControl.SwtichMask(curStep);
        GuideStepObject step = Stage(RowOf(curStep));
        curStepObject = step;
        if (curStep == LastHeldStep && DataQuest.Instance.QuestIsExist(FirstFogQuest))
            step.isWaiting = false;
    }

    private void DoFixedActions()
    {
        if (curStep is QuestListStep or > LastHeldStep)
            UIManager.Instance.CloseUI(ModuleEnum.UIRecoveryDataLogic);
        if (curStep is LastHeldStep + 1 or AfterCastleCard)
            ClearTempCanvas();
        // A plant may come to lie on that tile later, and the hand of the magic ball's step would set out from there.
        if (curStep == LastHeldStep + 1)
            DataGuide.Instance.SetPreHandPos(Vector2.Zero);
        if (curStep is FirstOrder or SecondOrder or >= FirstWithAllOrders)
        {
            CanMackOrder = true;
            GameOrderManager.Instance.CreateOrder();
        }
        if (curStep == SecondOrder)
            EventDefine.CLICK_LOCK_MAP_ARROW.Send();
    }

    private void Finish()
    {
        curStepObject = null;
        ClearStep();
        CloseGuideWindows();
        ClearTempCanvas();
        UIControl.Shown.DestoryGuideMask();
        DataGuide.Instance.DoGuideFinish();
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            screen.HideOrShowAll(true);
        foreach (UIPiece plant in Board.GetAllPlantPieces())
            plant.OpenLootsTips();
        EventDefine.GUIDE_FINISHED.Send();
    }
}
