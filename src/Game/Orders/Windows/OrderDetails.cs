using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The selected order: who asks, what it takes and gives, and the one button that suits its state. The window hears the clicks.</summary>
public sealed partial class OrderDetails : UIPart
{
    private const int MostIngredients = 3;

    private Component? _shownButton;

    /// <param name="order">What is shown.</param>
    /// <param name="cooked">Runs when its cooking time is over.</param>
    public void UpdateContentOrder(GameOrderData order, Action cooked)
    {
        OrderState state = order.State;
        ShowCharacter(PieceGrammar.GetPieceInfo(order.characterId).characterType - Define.Character.A);
        m_DishName.Text = GameOrder.NameOf(order.uid);
        m_Dish.Sprite = SpritesManager.Instance.GetSpriteById(order.uid);
        m_Contents.Show(DishContents.Of(order));
        m_Ingredients.Show((order.Recipe?.prices ?? []).Take(MostIngredients), (row, need) => row.Show(need.Key, need.Value, isUsedUp: order.IsStarted));

        m_GreyArrow.Active = state == OrderState.LacksIngredients;
        m_Arrow.Active = state != OrderState.LacksIngredients;
        m_ReadyMark.Active = state == OrderState.Ready;
        m_CookingMark.Active = state == OrderState.Cooking;
        m_CanCookMark.Active = state == OrderState.CanCook;

        m_MakeTime.Active = state == OrderState.Cooking;
        if (state == OrderState.Cooking)
            m_TimeLeft.RunFor(order.SecondsLeft, cooked, ticked: _ => m_Price.Show(Define.Currency.CRYSTAL, order.PriceToFinish, DataUser.Instance.GetUserCrystal()));
        else
            m_TimeLeft.ShowStill(0);
        SwapTo(state switch
        {
            OrderState.Cooking => m_BtnDiamond,
            OrderState.Ready => m_BtnReward,
            _ => m_BtnMake,
        });
    }

    /// <summary>Moves the pointer on the upper edge under the row of the order.</summary>
    public void MoveIndexImage(Transform row) => m_Horn.Transform.Position = new Vector2(row.Position.X, m_Horn.Transform.Position.Y);

    public void FlyIngredients()
    {
        Transform layer = LayerManager.Instance.GetTransformLayer(CoreUILayer.Effect);
        Transform dish = m_Dish.Transform;
        foreach (Image from in m_Ingredients.Select(row => row.m_Icon))
        {
            SceneObject flying = from.Host.Copy(layer.Host);
            flying.Require<Image>().Sprite = from.Sprite;
            Transform icon = flying.Transform;
            icon.Position = from.Transform.Position;
            Vector2 top = ((icon.Position + dish.Position) / 2) + new Vector2(0, 100);
            icon.ScaleTo(2.5f, 0.56f).Ease(Eases.InOutSine).Then(icon.ScaleTo(1, 0.24f).Ease(Eases.InOutSine));
            icon.PathTo([top, dish.Position], 0.8f, curved: true).Ease(Eases.InOutSine).Done(flying.Destroy);
        }
        After(0.9f, () => EffectPool.Instance.PlayEffect("effects_makefoodgx", dish.PlaceIn(layer), layer));
    }

    protected override void OnAdded() => m_TimeLeft.Format = seconds => Utils.FormatTime(seconds);

    private void ShowCharacter(int index)
    {
        for (int i = 0; i < m_Portraits.Children.Count; i++)
            m_Portraits.Children[i].Active = i == index;
    }

    /// <summary>The button that was shown leaves before the next one comes.</summary>
    private void SwapTo(Component button)
    {
        Component? leaving = _shownButton;
        if (button == leaving)
            return;
        _shownButton = button;
        if (leaving == null)
            Arrive(button);
        else if (leaving.Active)
            leaving.Host.Require<Animator>().Play("out", () => Arrive(_shownButton));

        void Arrive(Component next)
        {
            // All go first: after two quick clicks the next one is the one that has just faded.
            foreach (Component each in new Component[] { m_BtnDiamond, m_BtnMake, m_BtnReward })
                each.Active = false;
            next.Active = true;
        }
    }
}
