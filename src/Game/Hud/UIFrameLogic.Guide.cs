using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <content>The screen begins empty, and the lessons bring its parts one by one.</content>
public sealed partial class UIFrameLogic
{
    private const string FirstTreeQuest = "1_CreatePiece_PR_C4";
    private const string CodexQuest = "427_CreatePiece_A3";
    private const float SecondsOfPop = 0.35f;

    /// <summary>By the names that the rows of "GuideStep" use. A plus is a picture, and its button comes with it.</summary>
    private Dictionary<string, Component[]> GuideModules => new()
    {
        ["UserLevel"] = [m_UserLevel],
        ["Left"] = [m_Left],
        ["Worker"] = [m_Worker],
        ["Energy"] = [m_Energy],
        ["Mana"] = [m_Mana],
        ["Coins"] = [m_Coins],
        ["Crystals"] = [m_Crystals],
        ["Options"] = [m_Options],
        ["Task"] = [],
        ["Daily"] = [m_Daily],
        ["Order"] = [m_Order],
        ["Collection"] = [m_Collection],
        ["Shop"] = [m_Shop],
        ["Remove"] = [m_Remove],
        ["AddEnergy"] = [m_AddEnergy, m_AddEnergyBtn],
        ["AddCoins"] = [m_AddCoins, m_AddCoinsBtn],
        ["AddCrystals"] = [m_AddCrystals, m_AddCrystalsBtn],
    };

    /// <summary>Shows the parts that the lessons have come to.</summary>
    public void ShowModuleGuide()
    {
        GuideManager guide = GuideManager.Instance;
        IEnumerable<string> reached = guide.guideSteps.Where(step => step.Id <= guide.curStep).SelectMany(step => step.ShowModule);
        // A plus does nothing without the shop, so it waits for it.
        Reveal(reached.Where(module => ShopIsActive() || !module.StartsWith("Add", StringComparison.Ordinal)));
        if (DataQuest.Instance.CheckQuestFinished(FirstTreeQuest))
            Reveal(["Order"]);
        if (DataQuest.Instance.CheckQuestFinished(CodexQuest))
        {
            Reveal(["Collection"]);
            ObstacleManager.Instance.ClearWaitTime();
        }
    }

    private void ListenToGuide()
    {
        Listen(EventDefine.SHOW_MODULE_GUIDE, ShowModuleGuide);
        Listen(EventDefine.GUIDE_FINISHED, GuideFinished);
    }

    /// <returns>False: the save is too old to go on with, and the player is asked to begin anew.</returns>
    private bool StartGuide()
    {
        GuideManager guide = GuideManager.Instance;
        if (!guide.IsGuideFinished())
        {
            UIControl.Shown.guideMaskControl.InitGuide();
            guide.LoadGuideDataById(1);
            // The game may have ended between the last step, or the level that ends all steps, and the note of it.
            if (DataGuide.Instance.GetMaxStep() >= guide.GetMaxGuideStep())
                DataGuide.Instance.DoGuideFinish();
            else if (DataUser.Instance.GetNeedDeleteUserData())
                return AskToBeginAnew();
            else if (LevelManager.Instance.currentLevel >= GuideManager.LevelOfEnd)
                DataGuide.Instance.DoGuideFinish();
        }
        if (guide.IsGuideFinished())
        {
            UIControl.Shown.DestoryGuideMask();
            EventDefine.GUIDE_FINISHED.Send();
            return true;
        }
        if (StorageManager.IsOwedForReset)
            UIResetDataTipLogic.Create(Texts.Get("window.savedataclear.reward.text"), UIResetDataTipLogic.MessageType.Reward, StorageManager.PayForReset);
        HideForGuide();
        guide.Resume();
        ShowModuleGuide();
        ProcessOrderRedPoint();
        ProcessDailyQuestRedPoint();
        ProcessCollectionRedPoint();
        return true;
    }

    private static bool AskToBeginAnew()
    {
        UIResetDataTipLogic.Create(Texts.Get("window.savedataclear.text"), UIResetDataTipLogic.MessageType.Reset, StorageManager.Instance.DeleteUserData);
        return false;
    }

    private void HideForGuide()
    {
        foreach (Component widget in GuideModules.Values.SelectMany(widgets => widgets).Append(m_UnlockedProgress).Append(m_EventExchange))
            widget.Active = false;
    }

    private void Reveal(IEnumerable<string> modules)
    {
        Dictionary<string, Component[]> widgetsOf = GuideModules;
        foreach (Component widget in modules.SelectMany(module => widgetsOf[module]).Where(widget => !widget.Active))
        {
            widget.Active = true;
            if (!_inited)
                continue;
            widget.Transform.SetScale(0);
            widget.Transform.ScaleTo(1, SecondsOfPop).Ease(Eases.OutBack);
        }
    }

    private void EndGuideAtLevel(int level)
    {
        if (level < GuideManager.LevelOfEnd || GuideManager.Instance.IsGuideFinished())
            return;
        GuideManager.Instance.ForceCloseGuide();
        Reveal(GuideModules.Keys.Where(module => module != "Remove"));
    }

    // Every later start of the main island sends this message too, also during the lessons.
    private void GuideFinished()
    {
        if (GuideManager.Instance.IsGuideFinished() && GameManager.Instance.currentLandName == GameManager.MainLand)
            Reveal(["Remove"]);
        UIManager.Instance.CloseUI(ModuleEnum.UIRecoveryDataLogic);
    }
}
