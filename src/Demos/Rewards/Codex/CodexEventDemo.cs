/*
 * Lets the steps of CodexPageDemo run on event island pages without touching the player's own
 * collection. The same object serves as records for the base class and for CollectionManager, so
 * both see what Find adds. Begin sets this up before the codex opens.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>A page that the codex has on an event island, with records that the demo keeps itself.</summary>
public abstract class CodexEventDemo : CodexPageDemo, ICodexRecords
{
    protected const string Holm = "TutorialIsland_event";

    private readonly Dictionary<string, Collection> _found = [];

    protected override ICodexRecords Records => this;

    public Collection? GetCollectionById(string obid) => _found.GetValueOrDefault(obid);

    /// <summary>
    /// The piece must have been found before, or the lookup throws; FindAll sees to that by calling
    /// Find first.
    /// </summary>
    public void UpdateRewardState(string obid)
    {
        _found[obid].isRewarded = true;
        EventDefine.COLLECTION_REDPOINT.Send();
    }

    public override void Leave()
    {
        // The land name is shared by the whole game, so it is put back for whatever runs next.
        base.Leave();
        GameManager.Instance.currentLandName = GameManager.MainLand;
    }

    protected override void Begin()
    {
        GameManager.Instance.currentLandName = Holm;
        CollectionManager.Instance.IslandRecords = this;
    }

    /// <summary>
    /// A piece found again keeps its old record, and with it the mark that its gift was paid.
    /// </summary>
    protected override void Find(string obid) => _found.TryAdd(obid, new Collection { obid = obid });
}
