using CorvellGame;
using Engine.Assets;
using Engine.Motion;

namespace Quillmere;

/// <summary>
/// Plays the lines of the story and leads the windows around them: first the one that pays a finished quest, then the lines
/// after that quest and before the new ones, then the cards of the new ones. A greeting is only its lines, and then its gift.
/// </summary>
public sealed class UIStoryLogic : UIStory
{
    private const float SecondsOfFade = 0.15f;
    private const float SecondsOfOutro = 0.6f;
    private const float SecondsUntilMaskGoes = 0.3f;
    private const int LessonOfFirstQuest = 5;

    /// <summary>The camera flies to whoever greets before he speaks.</summary>
    private const float SecondsBeforeGreeting = 0.8f;

    private readonly Queue<StoryObject> storyList = [];
    private List<string> newList = [];
    private string? completeQuestId;
    private string? storyGroupId;
    private GreetingObject? greetingObject;
    private bool isTaskDialogue;

    /// <summary>The bubble of the last line.</summary>
    private StoryBubble? _bubble;

    /// <summary>The line has faded in, and a click goes on.</summary>
    public bool isCanClick { get; private set; }

    /// <param name="newList">The quests that have just appeared.</param>
    /// <param name="completeQuestId">The quest to hand in, the scene of an event, or a greeting.</param>
    /// <param name="isTask">False: only the lines before <paramref name="completeQuestId"/> are played.</param>
    public static UIStoryLogic Create(List<string> newList, string? completeQuestId = null, bool isTask = true)
    {
        UIStoryLogic window = CreateUI<UIStoryLogic>(CoreUILayer.Guide);
        (window.newList, window.completeQuestId, window.isTaskDialogue) = ([.. newList], completeQuestId, isTask);
        return window;
    }

    /// <summary>Shows the next line, or ends the dialogue.</summary>
    public void Talk()
    {
        if (UIIsClose())
            return;
        if (!storyList.TryDequeue(out StoryObject? line))
        {
            EndDialogue();
            return;
        }
        bool isFirst = storyGroupId is null;
        storyGroupId = $"Story_{line.Group}";
        int speaker = 0;
        // The figure that waited in the first place may have another one in the line, and would stand there twice.
        if (isFirst && CastOf(line).FirstOrDefault().Place > 0)
            m_Avatars[0].Active = false;
        foreach ((int place, string who, int mirror) in CastOf(line))
        {
            m_Avatars[place].Show(who, mirror);
            if (who == line.CurrentSpeak)
                speaker = place;
        }
        Say(line, speaker);
        Emphasize(m_Avatars[speaker]);
    }

    /// <inheritdoc cref="Talk"/>
    public void PlayTalk() => Talk();

    /// <summary>Somebody waits in the first place while a quest's window is in front: the first of the coming line, or the template's.</summary>
    public void PlayAvatar()
    {
        StoryFigure first = m_Avatars[0];
        if (storyList.TryPeek(out StoryObject? line) && CastOf(line).FirstOrDefault() is (_, { } who, int mirror))
            first.Show(who, mirror);
        else
            first.Show(first.Who, mirror: 1);
    }

    public override void OnClose()
    {
        if (UIIsClose())
            return;
        base.OnClose();
        // With new quests, their cards end it.
        if (newList.Count == 0 && completeQuestId is not null)
            NoteTold(completeQuestId);
        if (UIControl.instance is { IsDestroyed: false } scene)
            scene.ShowOrHideGuideMask(true);
        EventDefine.RETURN_TO_START_POS.Send();
    }

    protected override void OnCreate()
    {
        foreach (StoryFigure figure in m_Avatars)
            figure.Active = false;
        m_LeftSpeak.Active = m_RightSpeak.Active = false;
        greetingObject = GreetingManager.Instance.GetGreetingObject(completeQuestId);
        // The dialogue has a dusk of its own.
        if (GuideManager.Instance.IsAt(LessonOfFirstQuest))
            AddTimer(SecondsUntilMaskGoes, _ => UIControl.Shown.ShowOrHideGuideMask(false));
        foreach (StoryObject line in FindLines())
            storyList.Enqueue(line);
        if (greetingObject is not null)
        {
            Greet(greetingObject);
            return;
        }

        bool hasLines = storyList.Count > 0;
        if (!isTaskDialogue || (hasLines && string.IsNullOrEmpty(completeQuestId)))
        {
            Talk();
            return;
        }
        PlayAvatar();
        if (string.IsNullOrEmpty(completeQuestId))
            ShowNewQuests();
        else if (hasLines && QuestManager.characterList.Contains(completeQuestId))
            Talk(); // A character speaks first. His own window, which pays, waits in the queue.
        else
            HandIn(completeQuestId, then: hasLines ? Talk : ShowNewQuests);
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.MaskBtn || !isCanClick)
            return;
        isCanClick = false;
        Talk();
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        m_Dusk.Play("out");
        foreach (StoryFigure figure in m_Avatars)
            figure.Leave();
        After(SecondsOfOutro, FinishClose);
    }

    protected override void RemoveFromScene(float time) => Host.Destroy();

    private void NoteTold(string id)
    {
        if (isTaskDialogue)
            DataQuest.Instance.EndDialogue([], id);
        else
            DataRush.Instance.SetExistStory(id);
    }

    /// <summary>Without its window the chain goes on, because nothing else would ever close the dialogue.</summary>
    private static void HandIn(string questId, Action then)
    {
        if (Windows.TaskCompleted(questId, then).Open() == null)
            then();
    }

    private void Greet(GreetingObject greeting)
    {
        if (storyList.Count == 0)
        {
            OnClose();
            return;
        }
        if (GreetingGift.TileOf(greeting) is { } tile)
            tile.Board.CameraMoveToGrass(tile);
        AddTimer(SecondsBeforeGreeting, _ => Talk());
    }

    private IEnumerable<StoryObject> FindLines()
    {
        StoryManager story = StoryManager.Instance;
        if (string.IsNullOrEmpty(completeQuestId))
            return isTaskDialogue ? newList.SelectMany(story.GetBeforeStoryByQuestId) : [];
        return isTaskDialogue && greetingObject is null
            ? story.GetAfterStoryByQuestId(completeQuestId).Concat(newList.SelectMany(story.GetBeforeStoryByQuestId))
            : story.GetBeforeStoryByQuestId(completeQuestId);
    }

    /// <summary>Those whom a line puts into a place. The other places stay as they are.</summary>
    private IEnumerable<(int Place, string Who, int Mirror)> CastOf(StoryObject line)
    {
        string[] mirrors = line.IsMirro.Split(',');
        return line.Avatars.Split(',', StringSplitOptions.TrimEntries)
            .Take(m_Avatars.Length)
            .Select((who, place) => (place, who, mirrors.ElementAtOrDefault(place) is { Length: > 0 } mirror ? Utils.ParserInt(mirror, 0) : 1))
            .Where(figure => figure.who.Length > 0);
    }

    private void Say(StoryObject line, int place)
    {
        StoryFigure speaker = m_Avatars[place];
        (StoryBubble bubble, StoryFigure outer) = speaker.IsLeft ? (m_LeftSpeak, m_Avatars[0]) : (m_RightSpeak, m_Avatars[2]);
        StoryBubble? last = _bubble;
        _bubble = bubble;
        if (last != bubble)
        {
            if (last != null)
                last.Active = false;
            bubble.Appear(isFirst: last == null);
        }
        bubble.PointAt(StorySpeakers.NameOf(speaker.Who), inwards: speaker.RectTransform.AnchoredPosition.X - outer.RectTransform.AnchoredPosition.X);
        AudioManager.PlaySound("pop");
        if (last == null)
            Write();
        else
            last.Line.FadeTo(0, SecondsOfFade).Done(Write);

        void Write()
        {
            bubble.Line.Text = Texts.Get(line.SpeakContent);
            bubble.Line.FadeTo(1, SecondsOfFade).Done(() => isCanClick = true);
        }
    }

    private void Emphasize(StoryFigure speaker)
    {
        foreach (StoryFigure figure in m_Avatars)
            figure.Emphasize(isSpeaking: figure == speaker);
        speaker.Transform.ToLast();
    }

    private void EndDialogue()
    {
        if (_bubble != null)
            _bubble.Leave();
        _bubble = null;
        EventDefine.STORY_FINISHED.Send(storyGroupId);
        if (greetingObject is not null)
            GreetingManager.Instance.HandOutGift();
        ShowNewQuests();
    }

    private void ShowNewQuests()
    {
        if (newList.Count == 0 || Windows.TaskNew(newList, OnClose).Open() == null)
            OnClose();
    }
}
