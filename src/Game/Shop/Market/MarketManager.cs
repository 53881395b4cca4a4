using Quillmere.Tables;

namespace Quillmere;

/// <summary>
/// Lists what each tab of the market sells. Most rows name a rule and no piece: the lists choose the piece by the player's progress
/// and write it into the row, which all callers share and nobody saves.
/// </summary>
public sealed partial class MarketManager : Singleton<MarketManager>
{
    private List<MarketObject> _marketObjects = [];

    public void LoadData()
    {
        ListenToPurchases();
        _marketObjects = [.. GameTables.Market.Rows()];
    }
}
