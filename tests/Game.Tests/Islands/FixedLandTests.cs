/*
 * Checks that islands with scenery of their own show it and can be played. Each case starts from
 * the usual event island, sails on to the named one, compares the names of ocean and effect, and
 * merges three pieces by a drag.
 */
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Quillmere;
using static Game.Tests.Islands.HolmStage;

namespace Game.Tests.Islands;

/// <summary>The islands that have their scenery from their class. No calendar names them.</summary>
public sealed class FixedLandTests
{
    private HolmStage _holm = null!;

    [SetUp]
    public void Begin() => _holm = new HolmStage();

    [TearDown]
    public void End() => _holm.Dispose();

    [TestCase("Holiday3Land", "Event_Holiday3Effect", "LandOcean")]
    [TestCase("EasterEgg_eventLand", "Event_EasterEgg_SceneEffect", "LandOcean_EasterEgg")]
    [TestCase("HammerCourse_SP_eventLand", "Event_HammerCourse_SceneEffect", "LandOcean_HammerCourse_SP")]
    [TestCase("RavelleKitchen_SP_eventLand", "Event_RavelleKitchen_SceneEffect", "LandOcean_RavelleKitchen_SP")]
    public void It_stands_in_its_own_scenery_and_is_played(string name, string effect, string ocean)
    {
        _holm.Stand();
        _holm.SailOn(name);
        Assert.That(Island.GetType().Name, Is.EqualTo(name));
        Assert.That((Island.Transform.Children[0].Name, UIControl.Shown.uiEffect.Children.Single().Name), Is.EqualTo((ocean, effect)));

        Sweep();
        // PieceOn fills an empty tile, so after the three calls the first three open tiles are
        // occupied.
        Piece dropped = PieceOn(0);
        LookAt(PieceOn(1).Tile);
        _holm.Drag(dropped, PieceOn(2).Tile);
        // Three E99_B1 have become one E99_B2, and nothing else is left.
        Assert.That(Land.Tiles.All.Where(tile => tile.IsOpen).Select(tile => tile.Occupant?.obid).OfType<string>(), Is.EqualTo(["E99_B2"]));

        new SceneObject("Mark", Island.TestsParent).Add<Image>().Sprite = Sprites.Get("ring_place");
        _holm.Stage.Frame();
        // The last image is the one drawn on top.
        Assert.That(_holm.Stage.All<Image>().Last(image => image.Host.GetInParents<UIControl>() != null).Name, Is.EqualTo("Mark"), "a test's marks lie over the board");
        _holm.Stage.Picture($"Lands/{name}");
    }

    private static Piece PieceOn(int place)
    {
        // Counts open tiles only, and throws if there are too few.
        TileData tile = Land.Tiles.All.Where(tile => tile.IsOpen).ElementAt(place);
        return tile.Piece != null ? tile.Piece : Put("E99_B1", tile.Cell.x, tile.Cell.y);
    }
}
