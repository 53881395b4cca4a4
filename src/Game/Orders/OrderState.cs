namespace Quillmere;

/// <summary>How far an order is, as the order window tells it.</summary>
internal enum OrderState
{
    LacksIngredients,
    CanCook,
    Cooking,
    Ready,
}
