using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Play;

/// <summary>How the island stands when a day is over.</summary>
/// <param name="Level">The player's.</param>
/// <param name="Seeds">Those that lie about, in percent of all pieces.</param>
/// <param name="Full">Tiles that are taken, in percent.</param>
/// <param name="Waiting">Friends whose dish lacks a fruit, in percent.</param>
/// <param name="Fruits">All that the larder holds.</param>
/// <param name="Most">What it holds of its most frequent fruit.</param>
internal sealed record Evening(int Level, double Seeds, double Full, double Waiting, double Fruits, double Most)
{
    public static Evening Now()
    {
        List<UIPiece> pieces = [.. Island.Pieces.Where(piece => piece.AttachGrass is { FogStatus: TileFog.None })];
        int tiles = Island.grassList.Count(tile => tile is { FogStatus: TileFog.None, IsAvailable: true, Locked: false });
        IReadOnlyList<GameOrderData> orders = DataGameOrder.Instance.GetOrderList();
        int[] larder = [.. DataUser.Instance.dataUserSave.orders.Values];
        return new(
            LevelManager.Instance.currentLevel,
            Percent(pieces.Count(piece => piece.data is Plant { level: 1 }), pieces.Count),
            100 - Percent(Island.GetEmptyGrassCount(), tiles),
            Percent(orders.Count(order => !order.IsStarted && !GameOrderManager.Instance.IsCanMakeOrder(order.uid)), orders.Count),
            larder.Sum(),
            larder.DefaultIfEmpty().Max());
    }

    /// <summary>What is usual on these evenings; the level is the last one's.</summary>
    public static Evening Mean(IReadOnlyCollection<Evening> evenings) => new(
        evenings.Last().Level,
        evenings.Average(evening => evening.Seeds),
        evenings.Average(evening => evening.Full),
        evenings.Average(evening => evening.Waiting),
        evenings.Average(evening => evening.Fruits),
        evenings.Average(evening => evening.Most));

    public override string ToString() =>
        $"level {Level}, {Seeds:0} % seeds, board {Full:0} % full, {Waiting:0} % of the friends wait for a fruit, {Fruits:0} fruits in the larder, {Most:0} of one kind";

    private static double Percent(int part, int all) => 100.0 * part / Math.Max(1, all);
}
