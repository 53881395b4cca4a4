using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <summary>Presents the recipes that the player's level has brought, two at most. It changes nothing.</summary>
public sealed class UINewRecipeUnlockedLogic : UINewRecipeUnlocked
{
    /// <summary>The window's name among the <see cref="App.Has">extras</see>. Without it no level queues the window.</summary>
    public const string Extra = "recipes";

    private const float DeafSeconds = 0.6f;

    private bool _isClick;

    public static UINewRecipeUnlockedLogic Create() => CreateUI<UINewRecipeUnlockedLogic>(CoreUILayer.Guide);

    /// <summary>Queues the window behind that of the level, if the level brings a recipe.</summary>
    public static void PushIfDue()
    {
        // One that waits already will show the newest level too, so a second would show the same dishes.
        if (!App.Has(Extra) || LevelManager.Instance.GetOrderNewUnlock() is null || UIManager.Instance.GetQueueUI(ModuleEnum.UINewRecipeUnlockedLogic) is not null)
            return;
        // Saved, because the game may end before its turn comes.
        DataUser.Instance.SetUnshownRecipes(true);
        Windows.NewRecipeUnlocked().Push(priority: -1, delay: 1.3f);
    }

    protected override void OnCreate()
    {
        DataUser.Instance.SetUnshownRecipes(false);
        AddTimer(DeafSeconds, _ => _isClick = true);
        ADManager.Instance.ShowInsertAD(AdPlaces.UnlockOrder);
        // Counts who comes by this place, whether or not an ad is due.
        ADManager.ReportInterstitial(AdPlaces.UnlockOrder, "show");
        List<GameOrder> recipes = [.. (LevelManager.Instance.GetOrderNewUnlock()?.NewOrders ?? []).Select(GameOrderManager.Instance.GetGameOrder).OfType<GameOrder>()];
        if (recipes.Count == 0)
        {
            OnClose();
            return;
        }
        AudioManager.PlaySound("quest_done");
        m_First.Show(recipes[0]);
        m_Second.Active = recipes.Count > 1;
        if (m_Second.Active)
            m_Second.Show(recipes[1]);
        else
            m_First.Transform.LocalPosition = Vector2.Zero;
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.ContinueBtn && _isClick)
            OnClose();
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_UIBgDecoration.Play("UIbgDecoration_out");
        m_effects_UInewrecipe.Play("effects_UInewrecipe_out", FinishClose);
    }
}
