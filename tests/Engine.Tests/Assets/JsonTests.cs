/*
 * Pins down the JSON text that Json.Write makes, and what Json.Read does with missing, unknown and
 * odd input. Pantry covers the kinds of member in question: fields, properties, collections
 * without a setter, a vector, an enum and an inherited property with a private setter. Reading is
 * mostly judged by writing the result again, so that members the input left out are compared too.
 */
using System.Numerics;
using Engine.Assets;

namespace Engine.Tests.Assets;

public sealed class JsonTests
{
    private enum Season
    {
        Spring,
        Summer,
    }

    [Test]
    public void A_record_is_written_compact_and_in_order()
    {
        var pantry = new Pantry { Season = Season.Summer, Door = new Vector2(1.5f, 2), Name = "Öl & <Brot> 罐" };
        pantry.Jars[7] = new JarKind("plum", 3);
        pantry.Jars[30] = new JarKind("fig", 5);
        pantry.Jars[2] = new JarKind("pear", 4);
        // Taking out 30 before 1 is added matters: a plain Dictionary would reuse the free slot
        // and give 7, 1, 2. The order of insertion is 7, 2, 1, as expected below.
        pantry.Jars.Remove(30);
        pantry.Jars[1] = new JarKind("quince", 9);

        string text = Json.Write(pantry);

        Assert.That(text, Is.EqualTo(
            """{"Version":1,"Name":"Öl & <Brot> 罐","Season":1,"Jars":{"7":{"Id":"plum","Price":3},"2":{"Id":"pear","Price":4},"1":{"Id":"quince","Price":9}},"Shelves":[3],"Door":{"X":1.5,"Y":2},"Opened":0}"""));
        // Shelves already holds 3 in a new Pantry, so a reader that appended to the list would
        // give [3,3] and fail here.
        Assert.That(Json.Write(Json.Read<Pantry>(text)), Is.EqualTo(text));
    }

    [TestCase("{}", """{"Version":1,"Name":"pantry","Season":0,"Jars":{},"Shelves":[3],"Door":{"X":0,"Y":0},"Opened":0}""", TestName = "missing members keep what the constructor set")]
    [TestCase("""{"mice":[{"a":null}],"NAME":"larder","season":1}""", """{"Version":1,"Name":"larder","Season":1,"Jars":{},"Shelves":[3],"Door":{"X":0,"Y":0},"Opened":0}""", TestName = "unknown members and other capitals do no harm")]
    [TestCase("""{"opened":"NaN","version":"8"}""", """{"Version":8,"Name":"pantry","Season":0,"Jars":{},"Shelves":[3],"Door":{"X":0,"Y":0},"Opened":"NaN"}""", TestName = "odd numbers are kept")]
    public void Reading(string text, string read) => Assert.That(Json.Write(Json.Read<Pantry>(text)), Is.EqualTo(read));

    /// <summary>
    /// Id is absent, so the parameter's default "jam" has to fill it, while "price" finds Price in
    /// spite of the small letter.
    /// </summary>
    [Test]
    public void A_constructor_gets_its_values_by_name() =>
        Assert.That(Json.Read<JarKind>("""{"price":3}"""), Is.EqualTo(new JarKind("jam", 3)));

    private class Stored
    {
        /// <summary>
        /// Comes first in the text because it is in the base class. Its setter is private, yet
        /// reading must reach it, as the case with version 8 shows.
        /// </summary>
        public int Version { get; private set; } = 1;
    }

    private sealed class Pantry : Stored
    {
        public string Name = "pantry";

        public Season Season { get; set; }

        public OrderedDictionary<int, JarKind> Jars { get; } = [];

        public List<int> Shelves { get; } = [3];

        public Vector2 Door;

        public double Opened { get; set; }
    }

    private sealed record JarKind(string Id = "jam", int Price = 1);
}
