/*
 * Welcomes two friends in turn through the same window, with the quest of each made claimable
 * first. The first is paid by the continue button, and the second checks that a click on the mask
 * leaves the window open.
 */
using Engine.Assets;

namespace Quillmere.Demos;

/// <summary>The friend with the fewest keepsakes comes home, and then the one with the most.</summary>
public sealed class CharacterUnlockedDemo : IslandDemo
{
    protected override void Open() => Welcome("NPC_B");

    protected override void Steps()
    {
        Step("pays, and the next one comes", () =>
        {
            Stage.Run(0.2f);
            Stage.Click("ContinueBtn");
            Assert.That(DataQuest.Instance.CheckQuestRewarded(CharacterQuests.QuestOf("NPC_B")));
            Stage.Run(4);
            // The reward can bring up the level window, which has to be gone before the next
            // friend is welcomed.
            UIManager.Instance.CloseUI(ModuleEnum.UILevelUpLogic);
            Stage.Run(1);
            Welcome("NPC_M");
            Stage.Run(0.5f);
            Assert.That(Stage.Text("namebg/Name"), Is.EqualTo(Texts.Get("piece.name.NPC_M")));
        });
        Step("stays at a click beside it", () =>
        {
            Stage.Click("UICharacterUnlocked/Mask");
            Stage.Run(0.7f);
            Assert.That(Stage.All<UICharacterUnlockedLogic>().Any());
        });
    }

    private static void Welcome(string obid)
    {
        string questId = CharacterQuests.QuestOf(obid);
        // The quest must exist before its state can be set, and be claimable before the window
        // opens, so that ContinueBtn can pay it.
        DataQuest.Instance.CreateQuest(questId, targetValue: 1);
        DataQuest.Instance.SetQuestState(questId, QuestStatus.Claimable);
        Windows.CharacterUnlocked(obid).Open();
    }
}
