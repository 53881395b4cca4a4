using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>Celebrates a new character and hands in his quest. While there is something to pay, only its button closes it.</summary>
public sealed class UICharacterUnlockedLogic : UICharacterUnlocked
{
    private const float SecondsBeforeClicks = 1;

    /// <summary>What is left to see of the gifts once their icons fly.</summary>
    private const float AlphaOfTakenGifts = 0.2f;

    private readonly Fireworks _fireworks = new();
    private string obid = "";
    private string completeQuestId = "";
    private bool isClick;

    /// <summary>Only these currencies are shown and paid.</summary>
    private IEnumerable<(Define.Currency Currency, int Amount, RewardSlot Slot)> Gifts
    {
        get
        {
            foreach ((Define.Currency currency, int amount) in QuestManager.Instance.GetQuest(completeQuestId)?.reward ?? [])
            {
                if (SlotOf(currency) is { } slot)
                    yield return (currency, amount, slot);
            }
        }
    }

    /// <param name="obid">The character, such as "NPC_B".</param>
    public static UICharacterUnlockedLogic Create(string obid)
    {
        UICharacterUnlockedLogic window = CreateUI<UICharacterUnlockedLogic>(CoreUILayer.Guide);
        (window.obid, window.completeQuestId) = (obid, CharacterQuests.QuestOf(obid));
        return window;
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        base.OnClose();
        QuestHandIn.PresentTheRest();
    }

    protected override void OnCreate()
    {
        AudioManager.PlaySound("friend_home");
        _fireworks.Play(Transform);
        ShowCharacter();
        // Gifts that the button would not pay are not promised.
        bool pays = CharacterQuests.IsClaimable(completeQuestId);
        if (pays)
            ShowGifts();
        // The backdrop waits too: who has clicked through the dialogue would close the window unseen.
        Shade.Lock(m_Mask);
        AddTimer(SecondsBeforeClicks, _ => (isClick, m_Mask.Interactable) = (true, !pays));
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.ContinueBtn || !isClick)
            return;
        isClick = false;
        CompleteTask();
        OnClose();
        ADManager.Instance.ShowInsertAD(AdPlaces.UnlockCharacter);
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        _fireworks.Stop();
        m_UIBgDecoration.Play("UIbgDecoration_out");
        m_effects_UIcharunlocked.Play("effects_UIcharunlocked_out", FinishClose);
    }

    private void CompleteTask()
    {
        QuestHandIn.Pay(completeQuestId, Gifts);
        m_Reward.Alpha = AlphaOfTakenGifts;
    }

    private void ShowCharacter()
    {
        Define.Character character = Enum.GetValues<Define.Character>().FirstOrDefault(known => known is not Define.Character.UNKNOW && Character.GetObid(known) == obid);
        Sprite? portrait = StorySpeakers.PortraitOf(character);
        // His picture on the board is too small to be shown so large.
        m_image1.Sprite = portrait ?? SpritesManager.Instance.GetSpriteById(obid);
        m_Text.Text = Texts.Get($"piece.name.{obid}");
        m_Headline.Text = Texts.Get("window.friend.home", m_Text.Text);
        int keepsakes = portrait is null ? 0 : Decoration.GetMaxLevel(character);
        for (int level = 1; level <= keepsakes; level++)
            m_Keepsakes.Add(SpritesManager.Instance.GetSpriteById(Decoration.GetObid(character, level)));
    }

    private void ShowGifts()
    {
        foreach ((Define.Currency currency, int amount, RewardSlot slot) in Gifts)
        {
            slot.Active = true;
            slot.Show(ShownReward.Of(currency, amount));
        }
    }

    private RewardSlot? SlotOf(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => m_CoinGo,
        Define.Currency.EXP => m_ExpGo,
        Define.Currency.CRYSTAL => m_DiamondGo,
        _ => null,
    };
}
