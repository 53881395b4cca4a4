using System.Numerics;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A demo during the event of the holm.</summary>
public abstract class LandDemo : RushDemo
{
    private const float SecondsOfTrip = 3.5f;

    /// <summary>A new event, with its buttons on the main screen.</summary>
    protected void BeginHolm()
    {
        Begin(DataRush.TutorialIsland);
        DataEventLand.Instance.ClearAllData();
        DataEventLand.Instance.NewEvent();
        UIFrameLogic screen = Stage.All<UIFrameLogic>().Single();
        screen.HideOrShowEventToken(true);
        screen.UpdateEventToken();
    }

    /// <summary>Ends when the loading window has gone. The player has been there before, so nothing welcomes him.</summary>
    protected void Sail()
    {
        EventChangeManager.Instance.ReLoadConfig();
        DataEventLand.Instance.UpdateNewEventState();
        DataRush.Instance.SetOpenAnimationEnd(true);
        DataEventLand.Instance.ClearArea("Fog 1");
        LandManager.Instance.SailTo(DataRush.TutorialIsland);
        WaitForArrival();
    }

    /// <summary>Also when the demo is played again, and the holm of its last round is still shown.</summary>
    protected void SailToEmptyHolm()
    {
        if (LandManager.Instance.SailHome())
            WaitForArrival();
        Begin(DataRush.TutorialIsland);
        DataEventLand.Instance.ClearAllData();
        Sail();
    }

    /// <summary>Puts a new piece onto the free tile nearest to the middle of the view.</summary>
    protected static Piece PutOnLand(string obid)
    {
        LandManager land = LandManager.Instance;
        TileData? free = land.Tiles.All.Where(tile => tile is { IsOpen: true, Occupant: null }).MinBy(tile => Vector2.Distance(tile.PiecePlace, Camera.Main.Transform.Position));
        return land.CreatePieceById(obid, free, null, CreatePieceSource.Normal) is { } piece ? piece : throw new InvalidOperationException($"The holm has no room for {obid}.");
    }

    protected void WaitForArrival()
    {
        Stage.Run(SecondsOfTrip);
        KeepScene();
    }
}
