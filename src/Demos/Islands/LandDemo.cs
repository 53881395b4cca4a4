namespace Quillmere.Demos;

/// <summary>A demo during the event of the holm.</summary>
public abstract class LandDemo : RushDemo
{
    private const float SecondsOfTrip = 3.5f;

    /// <summary>Ends when the loading window has gone. The player has been there before, so nothing welcomes him.</summary>
    protected void Sail()
    {
        DataEventLand.Instance.UpdateNewEventState();
        DataEventLand.Instance.ClearArea("Fog 1");
        LandManager.Instance.SailTo(DataRush.TutorialIsland);
        WaitForArrival();
    }

    protected void WaitForArrival()
    {
        Stage.Run(SecondsOfTrip);
        KeepScene();
    }
}
