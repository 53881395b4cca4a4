namespace Quillmere;

/// <content>The gate of a built castle, and its level.</content>
public sealed partial class UICastle
{
    /// <summary>Neither loot nor a wait is in the way. <see cref="ShowSigns"/> shows it.</summary>
    private bool CanOpenGate => IsIntegratedCastle() && data.loots.Count == 0 && Castle.startUnearthTime <= 0;

    /// <summary>The gate's wait is in its last hour.</summary>
    private bool CanRedWorkerShortenWait => false;

    /// <summary>Brings the gate's wait up to date, with its effect, cloud and countdown. Runs after every <see cref="UpdateView"/>, for a site too.</summary>
    public void ProcessUnearthTime()
    {
    }

    /// <summary>Makes or refreshes the star row of a built castle, and shows it at its place.</summary>
    public void ShowCastleLevel()
    {
    }

    /// <summary>A built castle takes a building.</summary>
    public bool UpdateCastleLevel(string obid) => false;

    public override int GetNeedBuildingTime() => 0;

    /// <summary>A tap on a built castle that holds no loot.</summary>
    private void TapGate()
    {
    }

    /// <summary>The countdown of the gate's wait, if one runs.</summary>
    private void ShowWaitTimeUI()
    {
    }

    /// <summary>For the length of a drag.</summary>
    private void HideCastleLevel()
    {
    }

    /// <summary>The next star shows itself while a building of the chain is dragged.</summary>
    private void ShowStarPreview(bool isShown)
    {
    }

    /// <summary>Gives back the star row and the effect.</summary>
    private void DestoryGate()
    {
    }
}
