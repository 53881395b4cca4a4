using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>
/// Quick clicks on one place. They mean what the first of them has hit, and not the button of a window that has opened
/// under the pointer meanwhile.
/// </summary>
internal sealed class ClickRun
{
    /// <summary>Taps that lie nearer, in pixels at 1080 lines, are aimed at one place.</summary>
    private const float OnePlace = 20;

    /// <summary>The same for mouse and pen, which rest between two clicks.</summary>
    private const float OnePlaceOfMouse = 10;

    /// <summary>Slower clicks are meant one by one.</summary>
    private const double LongestPause = 0.5;

    /// <summary>Who clicks so long on what came has seen it.</summary>
    private const double SecondsToSee = 1;

    private double _last = double.NegativeInfinity;
    private Vector2 _place;
    private string? _meant;

    /// <summary>When the run first met something else; null: it has not.</summary>
    private double? _cameAt;

    private static double Now => World.Current.Clock.RealNow;

    /// <summary>Asks once for each press.</summary>
    /// <param name="who">What takes it, by name, because a window may make its rows anew after a click; empty: the board; null: the background of a window.</param>
    /// <param name="place">In pixels.</param>
    /// <param name="isMouse">And no finger.</param>
    public bool Means(string? who, Vector2 place, bool isMouse)
    {
        float onePlace = (isMouse ? OnePlaceOfMouse : OnePlace) * MathF.Max(1, Screen.Ratio);
        bool goesOn = Now - _last < LongestPause && Vector2.Distance(place, _place) <= onePlace;
        (_last, _place) = (Now, place);
        bool hasCome = goesOn && _meant is not null && who is not "" && who != _meant;
        if (hasCome && Now - (_cameAt ??= Now) < SecondsToSee)
            return false;
        (_meant, _cameAt) = (who, null);
        return true;
    }

    /// <summary>What was hit means something else from now on.</summary>
    public void End() => _meant = "";
}
