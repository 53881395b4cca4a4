/*
 * Shows the season window in the looks of all four seasons. Show begins a season before it opens
 * the window, which takes the place of the season that ran.
 */
namespace Quillmere.Demos;

/// <summary>The window of each of the four seasons.</summary>
public sealed class SeasonInfoDemo : SeasonDemo
{
    protected override void Open() => Show("SeasonC");

    protected override void Steps()
    {
        // SeasonC is missing here because Open has already shown it.
        foreach (string season in (string[])["SeasonD", "SeasonA", "SeasonB"])
        {
            Step(season, () =>
            {
                Stage.Click("OpenBtn");
                Stage.Run(1);
                Show(season);
            });
        }
    }

    private void Show(string season)
    {
        Begin(season);
        Windows.SeasonInfo().Open();
    }
}
