/*
 * Shows the pieces of the tables as cards, a page of rows for each step. Chains gathers the ids,
 * drops those that end in "Fake", have no name or lie above the top of their chain, and groups the
 * rest by ChainOf. Turn then replaces the rows on the stage, and Show fills each card with name,
 * facts and picture. The managers must be loaded in Build, because Steps reads them as soon as it
 * lists the pages.
 */
using CorvellGame;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Every chain of the main island, with what the tables say about its pieces.</summary>
public sealed class PiecesDemo : Demo
{
    /// <summary>
    /// Longer chains go on in another row: 15 pieces make one row of 13 and one of 2.
    /// </summary>
    private const int LongestRow = 13;
    private const int RowsOnPage = 5;

    protected override void Build()
    {
        PieceTypesManager.Instance.Init();
        PieceManager.Instance.LoadData();
        MineManager.Instance.Init();
        PiecesReproductionManager.Instance.Init();
        Templates.Make("Prefabs/Demos/Pieces");
    }

    protected override void Steps()
    {
        // Each step is named after the first piece of its page. With 23 rows there are five steps,
        // the last with three rows.
        foreach (MergeObject[][] page in Chains().Chunk(RowsOnPage))
            Step($"{page[0][0].obid} …", () => Turn(page));
    }

    /// <summary>The pieces that a player can get, chain by chain. Those without a chain share rows.</summary>
    private static IEnumerable<MergeObject[]> Chains() => PieceTypesManager.Instance.pieceTypes.Values
        .SelectMany(type => type.obid.Split(','))
        .Where(obid => !obid.EndsWith("Fake", StringComparison.Ordinal) && PieceManager.Instance.GetPieceNameById(obid).Length > 0)
        .Select(obid => PieceFactory.Create(obid))
        .OfType<MergeObject>()
        .Where(piece => ChainTops.Of(PieceGrammar.GetPieceInfo(piece.obid)) is not { } top || piece.level <= top)
        .DistinctBy(piece => piece.obid)
        .GroupBy(ChainOf)
        .SelectMany(chain => chain.Chunk(LongestRow));

    /// <summary>
    /// Builds the key that Chains groups by. Pieces with fewer than two levels, and chests, get
    /// their type alone and so share rows. For the others each part of the key matters, so two
    /// plants of different plantType stay apart.
    /// </summary>
    private static string ChainOf(MergeObject piece)
    {
        PieceInfo info = PieceGrammar.GetPieceInfo(piece.obid);
        return piece.GetMaxLevel() < 2 || piece is Chest
            ? $"{piece.type}"
            : $"{piece.type} {info.objType} {info.plantType} {info.characterType} {info.currencyType} {info.specialType}";
    }

    private void Turn(MergeObject[][] chains)
    {
        SceneObject list = Stage.Find<RectTransform>("Chains").Host;
        SceneObject rowSample = list.Child("Chain").Host;
        SceneObject pieceSample = list.Child("Piece").Host;
        // Only active children are cleared. The two samples lie in the same list and must be
        // inactive in the template, or the first page would destroy them. The array is needed
        // because destroying changes the children being walked.
        foreach (Transform old in list.Transform.Children.Where(row => row.Host.Active).ToArray())
            old.Host.Destroy();
        foreach (MergeObject[] chain in chains)
        {
            SceneObject row = rowSample.Copy(list);
            // A copy starts out as inactive as its sample, so it has to be switched on.
            row.Active = true;
            foreach (MergeObject piece in chain)
                Show(piece, pieceSample.Copy(row));
        }
    }

    private static void Show(MergeObject piece, SceneObject card)
    {
        card.Active = true;
        card.Child("Name").Host.Require<Label>().Text = PieceManager.Instance.GetPieceNameById(piece.obid);
        card.Child("Facts").Host.Require<Label>().Text = Facts(piece);
        card.Child("Picture").Host.Require<Image>().Sprite = SpritesManager.Instance.GetSpriteById(piece.obid);
        // A piece without a picture fails the step, with its id as the message.
        Assert.That(SpritesManager.Instance.GetSpriteById(piece.obid), Is.Not.Null, piece.obid);
    }

    /// <summary>What is worth knowing about a piece: how long it takes, what it pays, costs or bears.</summary>
    private static string Facts(MergeObject piece)
    {
        List<string> facts = [];
        PieceConfig? config = PieceManager.Instance.GetPieceById(piece.obid);
        if (config is { delay: > 0 })
            facts.Add(Utils.GetTimeText(config.delay));
        // A piece without a config has no resources to list, so the loop is skipped.
        foreach ((Define.Currency currency, int amount) in config?.spawnResources ?? [])
            facts.Add(Price(amount, currency));
        // A limit of 3 and a range of 1 to 2 reads "3 × 1–2", followed by the delay.
        if (PiecesReproductionManager.Instance.GetReproductionObject(piece.obid) is { } harvest)
            facts.Add($"{harvest.Limit} × {harvest.ReproductionRange.Min}–{harvest.ReproductionRange.Max}, {Utils.GetTimeText(harvest.Delay)}");
        // The cost of a cut depends on the level of the obstacle.
        if (piece is Obstacle obstacle && obstacle.GetObstacleConfig(piece.level) is { } cut)
            facts.Add($"{Price(cut.EnergyCost, Define.Currency.ENERGY)}, {Utils.GetTimeText(cut.delay)}");
        // Mines are looked up by the id with "1" added. Pieces without such a mine, or whose mine
        // has no price, get no entry.
        if (MineManager.Instance.GetMine(piece.obid + "1")?.Price is { } price)
            facts.Add(Price(price.Amount, Define.ToCurrency(price.Currency)));
        return string.Join(", ", facts);
    }

    /// <summary>
    /// Four currencies are shown by a sprite in the text, and any other by its enum name.
    /// </summary>
    private static string Price(int amount, Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => $"{amount} <sprite name=img_coin>",
        Define.Currency.CRYSTAL => $"{amount} <sprite name=img_diamond>",
        Define.Currency.ENERGY => $"{amount} <sprite name=img_energy>",
        Define.Currency.MANA => $"{amount} <sprite name=img_potion>",
        _ => $"{amount} {currency}",
    };
}
