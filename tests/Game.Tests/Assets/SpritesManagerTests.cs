/*
 * Checks which picture belongs to the id of a piece, and how its icon is placed in a cell. Set-up
 * fills the piece types, the pictures and the icons in that order on a fresh stage. Tests then
 * look ids up through the general lookup, the one for event islands, or a kind with a level, and
 * compare the names of the sprites found.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Assets;

public sealed class SpritesManagerTests
{
    private Stage _stage = null!;

    private static SpritesManager Pictures => SpritesManager.Instance;

    [SetUp]
    public void Begin()
    {
        _stage = new Stage();
        PieceTypesManager.Instance.Init();
        Pictures.Init();
        IconsManager.Instance.Init();
    }

    [TearDown]
    public void End() => _stage.Dispose();

    /// <summary>
    /// Obstacles of several levels share a picture, so the numbers differ: OB5_B shows OB_B2 and
    /// OB9_C shows OB_C4. An HL piece uses its own picture if there is one, as HL3_D does, and
    /// otherwise an obstacle's, as HL4_D does.
    /// </summary>
    [TestCase("A3", "A3")]
    [TestCase("AM", "AM")]
    [TestCase("CH1_A", "CH1_A")]
    [TestCase("NPC_A_Icon", "NPC_A_Icon")]
    [TestCase("img_coin", "img_coin")]
    [TestCase("OB2_TT", "OB_A2")]
    [TestCase("OB2_B", "OB_B1", TestName = "the first obstacles of letter B")]
    [TestCase("OB5_B", "OB_B2")]
    [TestCase("OB9_C", "OB_C4")]
    [TestCase("HL3_D", "HL3_D")]
    [TestCase("HL4_D", "OB_D3")]
    [TestCase("HL6_D", "OB_D4")]
    public void A_piece_has_its_picture(string obid, string picture)
    {
        Assert.That(Pictures.GetSpriteById(obid)?.Name, Is.EqualTo(picture));
        // Icons are looked up separately and must agree with the board's pictures.
        Assert.That(IconsManager.Instance.GetIconObject(obid)?.SpriteName, Is.EqualTo(picture));
    }

    [Test]
    public void Only_a_chest_without_a_picture_is_an_error()
    {
        // One level above the top of the chain has no picture, and the lookup answers with null.
        Assert.That(Pictures.GetSpriteById($"B{ChainTops.OfBuilding(Define.BuildingType.B) + 1}"), Is.Null);
        Assert.That(() => Pictures.GetSpriteById("CH1_HD"), Throws.Exception.With.Message.Contains("CH1_HD"));
        // The lookup for islands does not throw for the same chest but falls back to the shared
        // white sprite.
        Assert.That(Pictures.GetLandSpriteById("CH1_HD"), Is.SameAs(Pictures.whiteSprite));
    }

    /// <summary>What belongs to no piece of an event island is part of a window.</summary>
    [TestCase("HL4_D", "OB_D3")]
    [TestCase("E99_B1", "E99_B1")]
    [TestCase("event_fog_locked", "event_fog_locked")]
    [TestCase("img_coin", "img_coin")]
    [TestCase("NPC_A_Icon", "white square")]
    public void On_event_islands(string obid, string picture)
    {
        // NPC_A_Icon does have a picture in the general lookup; here it is replaced by the white
        // one.
        Assert.That(Pictures.GetLandSpriteById(obid).Name, Is.EqualTo(picture));
    }

    [Test]
    public void An_icon_fits_its_cell()
    {
        IconObject icon = IconsManager.Instance.GetIconObject("Worker1")!;
        var cell = (RectTransform)new SceneObject("cell").Transform;
        cell.SizeDelta = new(140, 140);
        Image image = new SceneObject("icon", cell.Host).Add<Image>();
        // Sprite and cell size are set before placing, because the result depends on both.
        image.Sprite = Pictures.GetSpriteById("Worker1");

        icon.Place(image);

        // The image keeps the sprite's full size; the fitting is done by scale alone.
        Assert.That(image.RectTransform.Size, Is.EqualTo(image.Sprite!.Size));
        // A cell of 140 halves the icon's stored numbers: an X of 20 at scale 1 would become 10 at
        // scale 0.5.
        Assert.That((image.Transform.LocalPosition.X, image.Transform.LocalScale.X), Is.EqualTo((icon.X / 2, icon.Scale / 2)));
    }

    [Test]
    public void A_kind_and_a_level_lead_to_a_picture()
    {
        Sprite?[] found =
        [
            Pictures.GetPieceSprite(Define.BuildingType.A, 3), Pictures.GetPieceSprite(Define.Character.A, 1), Pictures.GetPieceSprite(Define.PlantType.C, 4),
            Pictures.GetPieceSprite(Define.Currency.MANA, 1), Pictures.GetPieceSprite(Define.Currency.COIN, 2), Pictures.GetPieceSprite(Define.Currency.CRYSTAL, 1),
        ];

        // The prefix depends on the kind: buildings have none, characters get NPC_ and plants PR_,
        // while coins are named Soft. The last entry is null because a crystal of level 1 has no
        // picture.
        Assert.That(found.Select(sprite => sprite?.Name), Is.EqualTo(["A3", "NPC_A1", "PR_C4", "Mana1", "Soft2", null]));
    }
}
