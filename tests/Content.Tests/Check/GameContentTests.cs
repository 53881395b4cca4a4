/*
 * Holds the content check against the game's real content in two ways. MakeMistakes runs once
 * before the tests: it copies the content, puts the slip of every row of Cases into that one copy,
 * runs the check and keeps what it printed in _told. Is_told then runs once for each row and looks
 * for the row's message in that text. Has_no_mistakes runs the check on the checkout as it lies
 * and wants it to print nothing but notes about missing translations. A change to the content can
 * therefore fail here because it is wrong, or because a row no longer finds the text that it
 * replaces.
 */
using Quillmere.Content;
using Quillmere.Content.Check;

namespace Content.Tests.Check;

/// <summary>The content of the game itself, as it lies in this checkout.</summary>
public sealed class GameContentTests
{
    /// <summary>
    /// The source of the copy in MakeMistakes and the subject of Has_no_mistakes. The slips are
    /// written to the copy alone, so the tests can run in any order and this content stays as it
    /// is.
    /// </summary>
    private static readonly Checkout Checkout = TemporaryCheckout.Original;

    /// <summary>A slip in one file, and the message that it must cause.</summary>
    private static readonly (string Name, string File, string Right, string Wrong, string Told)[] Cases =
    [
        // Pieces.
        ("a missing cut", "tables/Obstacles.json", "\"Uid\": \"OB5_C\"", "\"Uid\": \"OB5_D\"", "There is no row \"OB5_C\""),
        ("a withered plant that gives nothing", "tables/Obstacles.json", "\"PieceAmount\": 1, \"PieceWeights\": [{\"Uid\": \"PR_C2\"", "\"PieceWeights\": [{\"Uid\": \"PR_C2\"", "would never leave the board"),
        ("a word of event islands at home", "tables/Obstacles.json", "\"ChestId\": \"CH1_A\"", "\"ChestId\": \"Ev_CHA1\"", "\"Ev_CHA1\" is only understood on event islands"),
        ("a plant that bears nothing", "tables/PiecesReproduction.json", "\"ReproductionId\": \"PR_B5\", ", "", "Each harvest gives at least one piece"),
        ("a plant that outlives its seeds", "tables/PiecesReproduction.json", ", \"EndLevel\": 26", "", "\"Level\" ends its seeds at level 26"),
        ("a gift that is never paid", "tables/Pieces.json", "{\"Uid\": \"HL2_A\", \"UnlockBonus\": [{\"Currency\": \"Coins\"", "{\"Uid\": \"HL2_A\", \"UnlockBonus\": [{\"Currency\": \"Crystals\"", "The codex pays in Coins only"),
        ("a building without a row", "tables/Pieces.json", "{\"Uid\": \"A5\"", "{\"Uid\": \"A1Fake\"", "There is no row for \"A5\""),
        ("a piece without a picture", "tables/Conformity.json", "{\"Uid\": \"CH1_D\"", "{\"Uid\": \"CH1_HD\"", "There is no picture \"CH1_HD\""),
        ("an empty chest", "tables/Conformity.json", "{\"Uid\": \"CH1_C\"", "{\"Uid\": \"SN_CH1_E\"", "Nothing is in \"CH1_C\""),
        ("two words for one piece", "tables/Chests.json", "{\"Uid\": \"Main1\"", "{\"Uid\": \"A2\", \"Weight\": 1}, {\"Uid\": \"Main1\"", "In \"CH1_A\" this is \"A2\""),
        ("a chest that merges into an empty one", "tables/Chests.json", "\"Uid\": \"FeastB\", \"Index\": 3", "\"Uid\": \"FeastB\", \"Index\": 4", "merge into \"SN_CH3_B\", which would be empty"),
        ("a piece without a name", "texts/pieces.tsv", "piece.name.B3\t", "piece.name.b3\t", "There is no text \"piece.name.B3\""),
        ("a cut for coins", "tables/Obstacles.json", "\"Price\": {\"Currency\": \"Energy\"", "\"Price\": {\"Currency\": \"Coins\"", "A cut costs Energy"),
        ("a building that is worth nothing", "tables/CastleExchange.json", "{\"level\": 2,", "{\"level\": 40,", "has no level 2"),
        ("a building without upgrade points", "tables/PiecesToUpgradeMonument.json", "{\"Uid\": \"M12\",", "{\"Uid\": \"Soft1\",", "There is no row \"M12\""),
        ("a castle without an end", "tables/Castle.json", "\"Uid\": \"AM_2\",", "\"Uid\": \"AM_2\"}, {\"Uid\": \"AM_9\",", "would never be finished"),

        // Films.
        ("a film without a template", "tables/Films.json", "\"Uid\": \"Five\"", "\"Uid\": \"Snow\"", "There is no template \"Snow\""),
        ("a film without its last line", "texts/films.tsv", "film.Rain.line\t", "film.rain.line\t", "There is no text \"film.Rain.line\""),
        ("a film that is too long", "Controllers/FilmRain.xml", "seconds=\"12\"", "seconds=\"14\"", "The controller \"FilmRain\" must start with a state of that length"),
        ("a clip that sends a message with values", "Controllers/FilmRain.xml", "\"PlaySoundEffect\" value=\"refuse\"", "\"SendMessage\" value=\"coin_updated\"", "There is no message without values \"coin_updated\""),

        // The island, its dishes and its codex.
        ("a castle on an obstacle", "tables/Areas.json", "\"AMFake\": [{\"X\": 23, \"Y\": 14}]", "\"AMFake\": [{\"X\": 20, \"Y\": 14}]", "\"AMFake\" stands on a cell that is taken"),
        ("an unknown area", "tables/Areas.json", "\"PreviousFog\": \"Fog 2_1\"", "\"PreviousFog\": \"Fog 9_9\"", "There is no row of \"Areas\" named \"Fog 9_9\""),
        ("fog over the sea", "tables/Areas.json", "\"Positions\": [{\"X\": 31, \"Y\": 9}", "\"Positions\": [{\"X\": 2, \"Y\": 3}", "2,3 is no ground"),
        ("an islet for money that the store does not sell", "tables/Areas.json", "\"Crystals\", \"Amount\": 360}", "\"Cash\", \"Amount\": 12}", "needs a PurchaseKey"),
        ("no isle for the seasons", "tables/Areas.json", "\"Uid\": \"Island4\"", "\"Uid\": \"Island5\"", "There is no area \"Island4\""),
        ("another coast", "tables/Land_00001.json", "0,0,0,0,4,4", "0,0,0,4,4,4", "every piece of every player would move"),
        ("a dish before its ingredients", "tables/Orders.json", "\"Currency\": \"PR_B5\"", "\"Currency\": \"PR_K5\"", "does not grow yet"),
        ("an ingredient without a price", "tables/Pieces.json", ", \"ExchangePrice\": {\"Currency\": \"Crystals\", \"Amount\": 1}", "", "could not be bought when it is missing"),
        ("a fruit that hardly grows", "tables/Level.json", "\"PR_F1\", \"Weight\": 13", "\"PR_F1\", \"Weight\": 3", "friends would wait for it"),
        ("a fruit that no longer grows", "tables/Level.json", "\"PR_D1\", \"Weight\": 14", "\"PR_D1\", \"Weight\": 0", "but 0 % of the seeds do"),
        ("a seed that nobody needs", "tables/Level.json", "\"PR_H1\", \"Weight\": 4", "\"PR_H1\", \"Weight\": 14", "larder and island would fill with it"),
        ("a dish with another weight", "tables/Level.json", "\"Uid\": \"RC_A\", \"Weight\": 1", "\"Uid\": \"RC_A\", \"Weight\": 2", "comes with weight 1"),
        ("a chain that the codex does not find", "tables/Collections.json", "window.codex.branch.building.B\"", "window.codex.branch.building.Barn\"", "cannot tell from this key"),
        ("a piece that its chain lacks", "tables/Collections.json", "\"A3\", \"A4\"", "\"A3\"", "\"A4\" belongs to this chain too"),

        // Quests, dialogue, lessons.
        ("a quest that nothing counts", "tables/Quest.json", "\"SubType\": \"CompleteOrder\"", "\"SubType\": \"ConvertProduct\"", "never counts \"ConvertProduct\""),
        ("a quest without a picture", "tables/Quest.json", "\"8_SuperMatch\": {\"DescIcon\": \"icon_task_five\", ", "\"8_SuperMatch\": {", "needs a picture, or its window stays empty"),
        ("a quest about nothing that can be cut", "tables/Quest.json", "\"PieceObid\": \"OB1_TT\"", "\"PieceObid\": \"A2\"", "An obstacle must be named here"),
        ("a quest under a number that is gone", "tables/Quest.json", "\"20_OpenChest\"", "\"250_OpenChest\"", "Quests called \"250_\" are long gone"),
        ("a week without its token", "tables/Quest.json", "{\"Currency\": \"WeeklyToken\", \"Amount\": 20}, ", "", "pays its WeeklyToken first"),
        ("a quest for an area that does not exist", "tables/QuestCondition.json", "\"Value\": \"Fog 2_1\"", "\"Value\": \"Fog 99_1\"", "There is no \"Fog 99_1\" here; near it: Fog 19_1"),
        ("quests that wait for each other", "tables/QuestCondition.json", "\"Value\": \"427_CreatePiece_A3\"", "\"Value\": \"9_HitTree\"", "This quest never appears"),
        ("a speaker who is not there", "tables/Story.json", "\"CurrentSpeak\": \"NPC_Vessa\"", "\"CurrentSpeak\": \"NPC_Osk\"", "\"NPC_Osk\" speaks, but is not there"),
        ("a speaker who changes sides", "tables/Story.json", "\"Avatars\": \"NPC_Tamsin\", \"IsMirro\": \"1\"", "\"Avatars\": \",,NPC_Tamsin\", \"IsMirro\": \"1,1,-1\"", "\"NPC_Tamsin\" stands at the other side"),
        ("a lesson without an end", "tables/GuideStep.json", "\"CompleteCondition\": [\"NPC_A\"], ", "", "This step waits for ever"),
        ("a first dish that does not pay for the first area", "tables/Orders.json", "\"Rewards\": [{\"Currency\": \"Mana2\", \"Amount\": 1}, {\"Currency\": \"Mana1\"", "\"Rewards\": [{\"Currency\": \"Soft2\"", "which holds only 0 Mana"),
        ("a second area that the lessons' dishes do not pay for", "tables/Areas.json", "\"Currency\": \"Mana\", \"Amount\": 6}", "\"Currency\": \"Mana\", \"Amount\": 7}", "The first two areas cost 11 Mana"),
        ("a misspelt card of a lesson", "tables/GuideStep.json", "UIGuide2_Five", "UIGuide2_Fife", "There is no template \"Prefabs/UI/UIGuide2_Fife\""),
        ("a reward of the day that can be drawn", "tables/Quest.json", "Daily_ClearAll.title\", \"Group\": \"Main\"", "Daily_ClearAll.title\", \"Group\": \"Easy\"", "could be drawn as one of the list's quests"),
        ("a quest for coins that shows gems", "tables/Quest.json", "\"Daily_8\": {\"DescIcon\": \"img_coin\"", "\"Daily_8\": {\"DescIcon\": \"img_diamond\"", "counts Coins and shows another currency"),
        ("a counter that stays hidden", "tables/GuideStep.json", "\"AddCoins\", ", "", "No step shows \"AddCoins\""),
        ("a friend who only talks", "tables/Greetings.json", "\"hello_odo_gift_1\", \"Type\": 2", "\"hello_odo_gift_1\", \"Type\": 3", "\"NPC_L\" has no greeting of type 2"),
        ("a gift without a level", "tables/Greetings.json", "building2", "building9", "There is no \"building9\" here"),

        // Market and money.
        ("a ticket at half past eight", "tables/Shop.json", "28800", "30600", "Free tickets come at full hours"),
        ("a fruit that costs gems only", "tables/Market.json", "\"IngredientsEasy\"", "\"IngredientsHard\"", "the market sells 3 of them for coins"),
        ("coins for coins", "tables/Market.json", "\"Price\": {\"Currency\": \"Crystals\"", "\"Price\": {\"Currency\": \"Coins\"", "Coins are sold for Crystals"),
        ("a product twice", "tables/Offers.json", "vessa_merge_pack_energy_0001", "vessa_merge_pack_starter_0002", "belongs to another offer already"),
        ("a currency without a picture", "tables/Offers.json", "\"RewardIcon\": \"img_energy\", ", "", "\"Energy\" needs a RewardIcon"),
        ("a price that is no whole number", "tables/Constants.json", "DayBasePrice\", \"Value\": \"", "DayBasePrice\", \"Value\": \"0.", "The game reads a whole number here"),
        ("an offer that waits for a level alone", "tables/Offers.json", ", {\"Name\": \"OfferEnd\", \"Target\": \"StarterPack1\"}", "", "A lone \"Level\" never holds"),
        ("a reward twice", "tables/Offers.json", "\"Currency\": \"CH1_TR\"", "\"Currency\": \"CH2_TR\"", "\"CH2_TR\" stands in this list already"),
        ("a pack that is a worse buy than gems", "tables/Offers.json", "\"Cash\", \"Amount\": ", "\"Cash\", \"Amount\": 9", "so the player would lose by it"),
        ("a badge that promises too much", "tables/Offers.json", "\"SaleDef\": {\"Value\": 150,", "\"SaleDef\": {\"Value\": 400,", "The badge promises goods for 600 gems. In the shops they cost 341, and the same money buys 120"),
        ("a chest that costs more than three smaller ones", "tables/Market.json", "300}, \"RandomType\": \"BaseChestsSecond\"", "420}, \"RandomType\": \"BaseChestsSecond\"", "The shops sell as much for less than 420 Coins"),
        ("a missing ingredient that costs more than in the market", "tables/Pieces.json", "{\"Uid\": \"PR_H5\", \"UnlockBonus\": [{\"Currency\": \"Coins\", \"Amount\": 30}], \"ExchangePrice\": {\"Currency\": \"Crystals\", \"Amount\": 1", "{\"Uid\": \"PR_H5\", \"UnlockBonus\": [{\"Currency\": \"Coins\", \"Amount\": 30}], \"ExchangePrice\": {\"Currency\": \"Crystals\", \"Amount\": 4", "The shops sell as much for less than 4 Crystals"),
        ("a boost that costs more than its share of the finished one", "tables/Market.json", "\"Boost_CR1\", \"Weight\": 0}, \"Price\": {\"Currency\": \"Coins\", \"Amount\": 20}", "\"Boost_CR1\", \"Weight\": 0}, \"Price\": {\"Currency\": \"Coins\", \"Amount\": 30}", "27 of these make one \"Boost_CR\""),
        ("an offer that is never on", "tables/offerSwitch.json", "\"HeroBoost1\", ", "", "so it never appears"),

        // Events and islands.
        ("a track that gets easier", "tables/RushActivity.json", "\"Step\": 1, \"Prices\": [{\"Amount\": ", "\"Step\": 1, \"Prices\": [{\"Amount\": 999", "No step takes fewer tokens"),
        ("a missing step that costs more than its prize", "tables/RushActivity.json", "\"NormalRewardsPrice\": {\"Currency\": \"Crystals\", \"Amount\": 5}", "\"NormalRewardsPrice\": {\"Currency\": \"Crystals\", \"Amount\": 15}", "would pay 15 gems for what costs 6 in the shops"),
        ("a golden key that costs more than it opens", "tables/Constants.json", "\"ActivityTokenPassPrise\", \"Value\": \"", "\"ActivityTokenPassPrise\", \"Value\": \"9", "The golden key of \"Chest\" costs 9100 gems"),
        ("a golden key of the islands that opens too little", "tables/RushEvent.json", "\"SourcePremiumRewards\": [{\"Currency\": \"Hard6\"", "\"SourcePremiumRewards\": [{\"Currency\": \"Hard2\"", "The golden key of \"EventIsland\" costs 600 gems"),
        ("a chest with an empty promise", "tables/ActivityConfig/item_tbrushreward.json", "{\"Uid\": \"CH2_GN\", \"Amount\": 4}, ", "", "\"CH2_GN\" would be marked and pay nothing"),
        ("a rush that nobody knows", "tables/EventCalendar.json", "\"Gnome\"", "\"Gnomes\"", "There is no \"Gnomes\" here"),
        ("two rushes at once", "tables/EventCalendar.json", "\"Weekday\": 5", "\"Weekday\": 4", "overlaps another event of its slot"),
        ("a row of the season's quest without a special", "tables/Season.json", "{\"Step\": 10,", "{\"Step\": 11}, {\"Step\": 10,", "a special of level 12"),
        ("two seasons at once", "tables/EventCalendar.json", "\"Month\": 3, \"Day\": 20", "\"Month\": 1, \"Day\": 10", "overlaps another season"),
        ("too many fireflies", "tables/Firefly.json", "\"Max\": 7", "\"Max\": 8", "A wave has 8 fireflies at most"),
        ("an area that opens for an obstacle", "tables/TutorialIsland_event/TutorialIsland_event_fogs.json", "\"Locks\": [\"E99_B3\"]", "\"Locks\": [\"E99_OB1_A\"]", "The island does not remember \"E99_OB1_A\""),
        ("a wish that nobody can grant", "tables/ActivityConfig/item_tbexchangerule.json", "\"Needs\": [{\"Uid\": \"E99_B2\"", "\"Needs\": [{\"Uid\": \"CH1_A\"", "\"CH1_A\" is wanted in \"Fog 1\""),
        ("a first host in the fog", "tables/TutorialIsland_event/TutorialIsland_event_fogs.json", "\"NPC_R\"", "\"NPC_Q\"", "must stand where players arrive"),
        ("a wish that the first host does not feed", "tables/ActivityConfig/item_tbexchangerule.json", "\"Needs\": [{\"Uid\": \"E_SP_TA6\"", "\"Needs\": [{\"Uid\": \"E99_B6\"", "No rule of the first leads to it"),
        ("a wish without a way to it", "tables/ActivityConfig/item_tbeventitemguidemodel.json", "\"Itemid\": \"E99_B2\"", "\"Itemid\": \"E99_B9\"", "A host wants \"E99_B2\""),
        ("unknown music", "tables/ActivityConfig/item_tbactivity.json", "\"blossom_holm\"", "\"blossom_home\"", "There is no sound \"blossom_home\"; near it: blossom_holm"),
        ("a constant that nobody asks for", "tables/Constants.json", "HourBasePrice", "HourBasePrise", "The game never asks for \"HourBasePrise\""),

        // Texts.
        ("a text without its number", "texts/captions.tsv", "zerrissen: {0}.", "zerrissen.", "window.start.fail, German: The game fills in {0}"),
        ("a button that says too much", "texts/captions.tsv", "\tHolen\t", "\tDie neue Ausgabe jetzt abholen\t", "window.update.btn, German: The text of a button has room for 14 letters, not for 30"),
        ("a letter that no font has", "texts/captions.tsv", "\tEinstellungen\t", "\tEinstellungen ש\t", "has no \"ש\" (U+05E9)"),
    ];

    /// <summary>
    /// Everything that the check printed about the spoiled copy. MakeMistakes fills it once, and
    /// Is_told only reads it. This relies on NUnit using one instance of the class for all its
    /// tests, as it does by default; with an instance for each test, the text would not reach them.
    /// </summary>
    private string _told = "";

    /// <summary>
    /// NUnit asks for these while it collects the tests, before MakeMistakes has run, so they may
    /// be built from Cases but not from _told. It also wants such a source to be static. Only the
    /// message goes to Is_told; the name becomes the name of the test, so a failure reads "a
    /// missing cut" and not the message with its quotation marks. A new row in Cases becomes a test
    /// without any further code.
    /// </summary>
    private static IEnumerable<TestCaseData> BadContent => Cases.Select(mistake => new TestCaseData(mistake.Told).SetName(mistake.Name));

    /// <summary>Makes all these mistakes in a copy of the content, because one run of the check must report them all.</summary>
    [OneTimeSetUp]
    public void MakeMistakes()
    {
        using TemporaryCheckout copy = new();
        // Takes the tables, texts, sounds and fonts by their kind, and two XML files by their
        // name; FilmRain.xml has to be among them because two rows of Cases change it. A row that
        // changes a file of another kind needs that file added to this condition. The extensions
        // are compared with their case, so ".JSON" would be left out. The path relative to the
        // root keeps each file at its place, which the loop below counts on when it asks for
        // "content/" and the name from the row.
        foreach (string file in Directory.EnumerateFiles(Checkout.Content, "*", SearchOption.AllDirectories).Where(file => Path.GetExtension(file) is ".tsv" or ".json" or ".csv" or ".ogg" or ".ttf" || Path.GetFileName(file) is "Fonts.xml" or "FilmRain.xml"))
            copy.Copy(Checkout, Path.GetRelativePath(Checkout.Root, file));
        // The rows are applied in their order, and each finds the file as the rows before it left
        // it, so an early slip can spoil the text that a later one looks for. In Pieces.json, one
        // row removes the first ExchangePrice of 1 Crystals, and a later row raises that of PR_H5.
        // This works only as long as the row of PR_H5 is not the first with that price. The
        // message is skipped here, because it matters only after the check has run.
        foreach ((string name, string file, string right, string wrong, _) in Cases)
        {
            // Read from the copy and not from Checkout: several rows change the same file, and a
            // fresh text would wipe out the slips already written to it.
            string before = copy.Read($"content/{file}");
            // Finds the first match only, so the text in Cases must be long enough that no earlier
            // row of the table holds it too. Ordinal compares character by character. A search by
            // the rules of a language may match a text of another length, and then cutting out
            // right.Length characters below would take too many or too few.
            int place = before.IndexOf(right, StringComparison.Ordinal);
            // IndexOf gives -1 if the text is gone, for instance after somebody has rebalanced a
            // table. Then the row in Cases has to follow the content. Position 0 fails as well, so
            // a row cannot replace the very first characters of a file. A failure here ends the
            // setup, and NUnit then fails all tests of this class, not only the one for this row;
            // hence the message names both the file and the row.
            Assert.That(place, Is.GreaterThan(0), $"{file} no longer has what \"{name}\" changes");
            // Puts the wrong text in place of that one match and leaves later matches alone, as
            // string.Replace would not. For the ticket, the 5 characters "28800" (8 hours in
            // seconds) give way to "30600" (8.5 hours). An empty wrong text just deletes. If the
            // right text ends just before a number, the wrong one can put digits in front of it: a
            // 9 before 100 makes the golden key cost the 9100 gems of its message.
            copy.Write($"content/{file}", before[..place] + wrong + before[(place + right.Length)..]);
        }
        StringWriter output = new();
        // 1 is what the check returns for content with mistakes. Any other result ends the setup
        // here, before a test compares its message with the output.
        Assert.That(CheckCommand.Run(copy.Folders, output), Is.EqualTo(1));
        // The copy is disposed of when this method ends, so the tests have only this text to go
        // by.
        _told = output.ToString();
    }

    /// <summary>
    /// The message may stand anywhere in the output and may be just a part of a line, but its case
    /// and punctuation must agree. Some messages hold figures that the check works out from the
    /// content: raising one price from 6 to 7 Mana gives the 11 Mana for the first two areas, and
    /// the caption "Die neue Ausgabe jetzt abholen" has the 30 letters that its message counts.
    /// Such a row may need a new figure after a change to the tables, even if its slip still finds
    /// its place.
    /// </summary>
    [TestCaseSource(nameof(BadContent))]
    public void Is_told(string mistake) => Assert.That(_told, Does.Contain(mistake));

    /// <summary>
    /// Judges by the printed lines and not by the returned value, which is dropped. Each line that
    /// is left over appears in the failure, so the test itself says what has to be mended in the
    /// content. It does not use _told, but it fails along with the others if MakeMistakes fails.
    /// </summary>
    [Test]
    public void Has_no_mistakes()
    {
        // A writer of its own, so that nothing from the spoiled copy gets in. The text after the
        // last line break would count as one more, empty line; RemoveEmptyEntries drops it, or
        // even faultless content with a single translation note would not pass.
        StringWriter output = new();
        CheckCommand.Run(Checkout, output);

        // Notes count too, or they pile up until nobody reads them. Only translations may follow their English text later.
        Assert.That(output.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries).Where(line => !line.Contains("texts are missing in")), Is.Empty);
    }
}
