namespace Quillmere;

/// <summary>The pieces that a dish holds, as the order window shows them: each by itself, and the first four only.</summary>
internal static class DishContents
{
    private const int MostShown = 4;

    public static IEnumerable<ShownReward> Of(GameOrderData order) =>
        (order.Recipe?.rewards ?? [])
            .SelectMany(reward => Enumerable.Repeat(reward.Key, Math.Max(0, reward.Value)))
            .Take(MostShown)
            .Select(obid => new ShownReward(SpritesManager.Instance.GetSpriteOrderById(obid + "_new")));
}
