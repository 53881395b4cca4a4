/*
 * Plays the story window on a board stage and checks what it shows, sends and leaves behind. The
 * tests of the chain create quests, push the window and let a StoryReader click through it; Seen
 * then holds the windows and lines in their order. The tests of single scenes go through Play,
 * which replaces the story table with lines made by Line and opens the window without any quests.
 * Begin makes the stage that Stage hands out, so it can be used only between Begin and End.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Game.Tests.Board;
using Quillmere;

namespace Game.Tests.Quests;

/// <summary>The dialogue window: its lines, its figures, and the windows that it leads.</summary>
public sealed class DialogueTests
{
    /// <summary>
    /// Ties Line to Play: the lines carry this id as BeforeQuestID, and Play opens the window for
    /// the same id.
    /// </summary>
    private const string Scene = "scene";

    private BoardStage _game = null!;

    private Stage Stage => _game.Stage;

    [SetUp]
    public void Begin() => _game = new BoardStage();

    [TearDown]
    public void End() => _game.Dispose();

    /// <summary>
    /// In the third argument, words stand for windows and numbers for lines read. With both quests
    /// given, the pay comes first, then one line of 1007, two of 1008 and the cards; the story
    /// reported as finished is the last group, Story_1008, and not 1007.
    /// </summary>
    [TestCase("3_KillTree", "4_CreatePiece_A2", "done 1007 1008 1008 new", "Story_1008", TestName = "pay, the lines after, the lines before, the cards")]
    [TestCase("3_KillTree", null, "done 1007", "Story_1007", TestName = "no cards without new quests")]
    [TestCase(null, "6_ClearFog", "1010 new", "Story_1010", TestName = "new quests alone begin with their lines")]
    [TestCase("8_SuperMatch", "25_CompleteOrder", "done new", null, TestName = "without lines one window follows the other")]
    [TestCase("8_SuperMatch", null, "done", null, TestName = "a hand-in alone")]
    [TestCase(null, "25_CompleteOrder", "new", null, TestName = "cards alone")]
    [TestCase(null, null, "", null, TestName = "nothing to show")]
    public void TheChain(string? finished, string? appeared, string seen, string? story)
    {
        List<string> newQuests = appeared is null ? [] : [appeared];
        newQuests.ForEach(questId => StoryManager.Instance.CreateNewQuest(questId));
        // A goal of 1 with the progress set to 1 makes the quest finished but still unpaid when
        // the window opens.
        if (finished is not null)
            DataQuest.Instance.SetQuestCurTargetValue(DataQuest.Instance.CreateQuest(finished, 1).questId, 1);
        List<string?> heard = [];
        EventDefine.STORY_FINISHED.Listen(heard.Add);
        EventDefine.RETURN_TO_START_POS.Listen(() => heard.Add("closed"));
        var reader = new StoryReader(Stage);

        Windows.Story(newQuests, finished).Push();
        reader.ToTheEnd();

        Assert.That(string.Join(' ', reader.Seen), Is.EqualTo(seen));
        // OfType drops a null story, so a chain without lines must send no STORY_FINISHED, not
        // even one with null. The closing message is due once in every case, also when there was
        // nothing to show.
        Assert.That(heard, Is.EqualTo(new[] { story, "closed" }.OfType<string>()));
        Assert.That(Stage.All<UIStoryLogic>(), Is.Empty);
    }

    [Test]
    public void ALevelThatThePayBringsWaitsForTheWholeChain()
    {
        // Leaves the experience just below level 2, so that the pay for 3_KillTree lifts it over.
        DataUser.Instance.UpdateExp(BoardStage.ExpOfLevel(2) - 2, onlyData: true);
        DataQuest.Instance.SetQuestCurTargetValue(DataQuest.Instance.CreateQuest("3_KillTree", 1).questId, 1);
        StoryManager.Instance.CreateNewQuest("6_ClearFog");
        var reader = new StoryReader(Stage);

        Windows.Story(["6_ClearFog"], "3_KillTree").Push();
        reader.ToTheEnd();

        // The level is reached with the pay at "done", yet its window has to come behind the lines
        // and the cards.
        Assert.That(reader.Seen, Is.EqualTo(["done", "1007", "1010", "new", "level"]));
        Stage.Click("OrderBtn");
        Assert.That(UIManager.Instance.GetUICount(), Is.EqualTo(1), "The bottom row is back, and takes clicks.");
    }

    [Test]
    public void AnEventSceneWithoutLinesSaysThatItIsOver()
    {
        List<string?> heard = [];
        EventDefine.STORY_FINISHED.Listen(heard.Add);
        Play();
        // Outside a quest chain the message is sent even without lines, with null for the group.
        Assert.That(heard, Is.EqualTo(new string?[] { null }));
        Assert.That(UIManager.Instance.GetUICount(), Is.Zero);
    }

    /// <summary>
    /// The place in the comma list gives the figure: NPC_Nib as third entry stands at Avatar3 and
    /// has the right bubble. A fifth entry is left out, so its speaker counts as absent and the
    /// first figure speaks for him.
    /// </summary>
    [TestCase("NPC_Bodo,,NPC_Nib", "NPC_Nib", "Avatar3", "Right", TestName = "the speaker stands in the light, with the bubble of his side")]
    [TestCase("NPC_Bodo,,NPC_Nib", "NPC_Osk", "Avatar1", "Left", TestName = "the first speaks for one who is not there")]
    [TestCase("NPC_Nib,,,NPC_Nib", "NPC_Nib", "Avatar4", "Right", TestName = "of two alike the later speaks")]
    [TestCase("NPC_Bodo,,,,NPC_Nib", "NPC_Nib", "Avatar1", "Left", TestName = "there is no fifth place")]
    public void WhoSpeaks(string avatars, string speaker, string place, string side)
    {
        Play(Line(avatars, speaker));
        // Single also fails when no figure is white or when two are.
        StoryFigure lit = Stage.All<StoryFigure>().Single(figure => figure.Picture.Color == Color.White);
        Assert.That((lit.Name, Stage.Text($"{side}CurrentSpeak")), Is.EqualTo((place, StorySpeakers.NameOf(lit.Who))));
        Assert.That(Stage.All<StoryFigure>()[^1], Is.SameAs(lit));
    }

    [Test]
    public void FiguresStayAndAHastyClickSkipsNoLine()
    {
        Play(Line("NPC_Bodo,,NPC_Nib", "NPC_Nib") with { IsMirro = "1,,-1" }, Line("NPC_Osk", "NPC_Osk"), Line("NPC_Pim", "NPC_Pim"));
        Stage.Click("MaskBtn");
        // This click comes too soon after the last one and must not count: the second line has to
        // stay, not give way to the third.
        Stage.Click("MaskBtn");
        Stage.Run(1);
        // NPC_Osk has taken the first place from NPC_Bodo, while NPC_Nib stays mirrored at the
        // third, which the second line does not mention. The speaker comes last among the figures.
        Assert.That(Stage.All<StoryFigure>().Select(figure => (figure.Who, figure.Picture.Transform.LocalScale.X)), Is.EqualTo([("NPC_Nib", -1f), ("NPC_Osk", 1f)]));

        Stage.All<UIStoryLogic>().Single().PlayTalk();
        Stage.Run(1);
        Assert.That(Stage.Text("LeftCurrentSpeak"), Is.EqualTo(Texts.Get("npc.pim")));
    }

    [Test]
    public void EverybodyHasTheShapeOfHisPicture()
    {
        Play(Line("NPC_Smudge,,NPC_Pippa", "NPC_Pippa"));
        // Comparing with the size of each sprite catches a figure that is squeezed into a common
        // frame.
        foreach (StoryFigure figure in Stage.All<StoryFigure>())
            Assert.That(figure.Picture.RectTransform.Size, Is.EqualTo(Sprites.Get(figure.Who).Size), figure.Who);
    }

    [Test]
    public void AnUnknownSpeakerHasNoNameAndTheStoryGoesOn()
    {
        List<string> log = [];
        Log.Written.Listen(line => log.Add(line.Text));
        Play(Line("NPC_Stranger", "NPC_Stranger"), Line("NPC_Osk", "NPC_Osk"));
        // The name tag is hidden, but the text of the line is still shown.
        Assert.That((Stage.All<StoryBubble>().Single().Tag.Active, Stage.Text("LeftSpeakContent")), Is.EqualTo((false, Texts.Get("story.1001.1"))));
        Assert.That(log.Where(line => line.Contains("NPC_Stranger", StringComparison.Ordinal)), Has.Exactly(1).Items);

        Stage.Click("MaskBtn");
        Stage.Run(1);
        Assert.That(Stage.Text("LeftCurrentSpeak"), Is.EqualTo(Texts.Get("npc.osk")));
    }

    [Test]
    public void EverybodyInTheStoryIsKnown() =>
        Assert.That(StoryManager.Instance.storyObjects.Select(line => line.CurrentSpeak).Distinct(), Is.SubsetOf(StorySpeakers.npcMapName.Keys));

    [Test]
    public void EachFriendsPortraitBearsHisName() => Assert.Multiple(() =>
    {
        // Assert.Multiple lets the loop run on after a mismatch, so one run names all friends
        // whose portrait and name disagree.
        for (Define.Character friend = Define.Character.A; friend <= Define.Character.M; friend++)
            Assert.That(StorySpeakers.NameOf($"{StorySpeakers.PortraitOf(friend)?.Name}"), Is.EqualTo(Texts.Get($"piece.name.NPC_{friend}")));
    });

    private static StoryObject Line(string avatars, string speaker) =>
        new() { Avatars = avatars, CurrentSpeak = speaker, SpeakContent = "story.1001.1", BeforeQuestID = Scene };

    private void Play(params StoryObject[] lines)
    {
        // The table is replaced before the window opens, so that it finds these lines. Called
        // without arguments, Play gives a scene that has none.
        StoryManager.Instance.storyObjects = lines;
        Windows.Story([], Scene, isTask: false).Open();
        Stage.Run(1);
    }
}
