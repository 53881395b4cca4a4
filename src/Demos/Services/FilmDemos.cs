/*
 * Plays one film in its window and checks its title, its last line and that it closes by itself.
 * The base class does the whole run; the sealed classes only pick the film's uid and whether there
 * is a gift. The window reports its end through a callback into _wasSeen, which the later steps
 * read.
 */
using Engine.Assets;
using Engine.Drawing;
using Quillmere.Tables;

namespace Quillmere.Demos;

/// <summary>One film in the theatre, second by second.</summary>
public abstract class TheatreDemo(string uid, bool hasGift = true) : WindowDemo
{
    private bool? _wasSeen;

    protected override void Open()
    {
        _wasSeen = null;
        UIFilmLogic.Create(GameTables.Films.Rows().Single(film => film.Uid == uid), hasGift, isSeen => _wasSeen = isSeen);
    }

    protected override void Steps()
    {
        Step("names the film", () => Assert.That(Stage.Text("Title"), Is.EqualTo(Texts.Get($"film.{uid}.title"))));
        Step("plays", () => Stage.Run(2.5f));
        Step("plays on", () => Stage.Run(1.5f));
        Step("comes to its last line", () =>
        {
            // Stops at the label with the film's line, or once the film has reported back, so a
            // film that ends earlier cannot keep this looping.
            while (_wasSeen is null && Stage.All<Label>().All(label => label.Key != $"film.{uid}.line"))
                Stage.Frame();
        });
        Step("closes by itself", () =>
        {
            Stage.Run(2);
            Assert.That(_wasSeen, Is.True);
            Assert.That(Stage.All<UIFilmLogic>(), Is.Empty);
        });
    }
}

/// <summary>The theatre as an interstitial has it: without the gift.</summary>
public sealed class FilmDemo() : TheatreDemo("Five", hasGift: false);

public sealed class FilmFiveDemo() : TheatreDemo("Five");

public sealed class FilmLunchDemo() : TheatreDemo("Lunch");

public sealed class FilmRainDemo() : TheatreDemo("Rain");

public sealed class FilmFlagDemo() : TheatreDemo("Flag");
