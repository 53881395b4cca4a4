using Quillmere.Tables;

namespace Quillmere.Content.Import;

/// <summary>Sparks, gems and hired Nibs, and the prizes of the scratch ticket.</summary>
internal sealed class ShopImport : IImport
{
    private const string Slots = "slots ";

    /// <summary>Each draw takes one of five columns of weights, and the design wants no difference between them.</summary>
    private const int Columns = 5;

    public void Run(DesignFolder design, ImportedContent content)
    {
        content.Add(GameTables.Shop, design.Rows("tables/shop").Select(row =>
        {
            DesignCell product = row["product"];
            bool isFree = product.Text.StartsWith(Slots, StringComparison.Ordinal);
            return new ShopObject
            {
                Id = row["number"].Number,
                Uid = row["family"].Text,
                // What a hired Nib is worth cannot be told in a currency.
                Products = row["family"].Text is "Worker" ? [] : row["gives"].Amounts,
                Extras = row["extra"].Amounts,
                Price = row["price"].Amount,
                Icon = row["icon"].Text,
                Name = content.AddText("market", $"shop.name.{row["number"].Text}", row["name"].Text),
                Delays = isFree ? new DesignCell(product.Text[Slots.Length..], product.Report).Numbers : [],
                PurchaseKey = isFree ? "" : product.Text,
            };
        }));
        content.Add(GameTables.Lottery, design.Rows("tables/lottery").Select(row => new LotteryObject
        {
            Uid = row["ticket"].Number,
            Reward = new CurrencyObject { Currency = "Energy", Amount = row["energy"].Number },
            IsMain = true,
            Weights = [.. Enumerable.Repeat(row["weight"].Fraction, Columns)],
        }));
    }
}
