using Engine;
using Pelmor;

namespace CorvellGame;

/// <summary>One thing that the store sells.</summary>
public sealed record OVProduct
{
    /// <summary>The store's number for it.</summary>
    public int id { get; init; }

    /// <summary>The game's name for it: the PurchaseKey of the tables.</summary>
    public string key { get; init; } = "";

    public string name { get; init; } = "";

    public string desc { get; init; } = "";

    /// <summary>In whole dollars.</summary>
    public int price1 { get; init; }

    /// <summary>In dollars, as it is shown: "1.99".</summary>
    public string price2 { get; init; } = "";

    public int type { get; init; }
}

/// <summary>The list of what the store sells.</summary>
public sealed class OrvikProducts
{
    private const string FileName = "CorvellSDKConfig/puoducts.csv";

    private readonly List<OVProduct> _products = [];

    public void Init()
    {
        try
        {
            ParseConfig(File.ReadAllText(Path.Combine(App.ContentFolder, FileName)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            throw new BrokenAssetException(FileName, "cannot be read", error);
        }
    }

    public OVProduct? Get(string key) => _products.Find(product => product.key == key);

    /// <summary>0 for an unknown key.</summary>
    public int GetId(string key) => Get(key)?.id ?? 0;

    /// <summary>Empty for an unknown number.</summary>
    public string GetKey(int id) => _products.Find(product => product.id == id)?.key ?? "";

    /// <summary>Adds the rows of a text whose fields are parted by commas, without any quoting. Of its first line only the number of fields counts.</summary>
    public void ParseConfig(string content)
    {
        string[] lines = content.ReplaceLineEndings("\n").Split('\n');
        Dictionary<int, string> title = ParseTitle(lines[0].Split(','));
        foreach (string line in lines.Skip(1))
        {
            if (ParseContent(line.Split(','), title) is { } product)
                _products.Add(product);
        }
    }

    private static Dictionary<int, string> ParseTitle(string[] title) => title.Index().ToDictionary();

    private static OVProduct? ParseContent(string[] content, Dictionary<int, string> title)
    {
        if (content[0].Length == 0)
            return null;
        for (int i = title.Count; i < content.Length; i++)
            Log.Warn("The table format error");
        return new OVProduct { id = Number(0), key = Field(1) ?? "", name = Word(2), desc = Word(3), price1 = Number(4), price2 = Word(5), type = Number(6) };

        string? Field(int column) => title.ContainsKey(column) ? content.ElementAtOrDefault(column) : null;

        string Word(int column) => Field(column)?.Replace(" ", "", StringComparison.Ordinal) ?? "";

        int Number(int column) => (Field(column) ?? "0").ToInt();
    }
}
