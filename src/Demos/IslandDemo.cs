using System.Numerics;
using Engine.Drawing;

namespace Quillmere.Demos;

/// <summary>A demo of a window that needs the player's island, in a game that was started for it.</summary>
public abstract class IslandDemo : WindowDemo
{
    private const int LongestStart = 1200;

    /// <summary>It is there when the window opens.</summary>
    protected static UIMap Island => UIControl.Shown.Host.Require<UIMap>();

    /// <summary>Quests appear and their windows come, as for a player.</summary>
    protected virtual bool HasStory => false;

    /// <summary>Days and weeks bring their tasks, as for a player.</summary>
    protected virtual bool HasTasks => false;

    /// <summary>The <see cref="Stage.Extras"/> of a game with or without each of these.</summary>
    public static string[] ExtrasOf(bool story, bool tasks) => [.. story ? new[] { StoryManager.Extra } : [], .. tasks ? new[] { QuestDailyManager.Extra } : []];

    protected sealed override void Arrive()
    {
        if (UIMap.Current != null)
            return;
        Stage.Extras = ExtrasOf(HasStory, HasTasks);
        Init.Start();
        for (int frames = 0; frames < LongestStart && !GameManager.Instance.enterGame; frames++)
            Stage.Frame();
        Stage.Run(3);
    }

    /// <summary>The piece nearest to the middle of the view.</summary>
    protected static T InView<T>(IEnumerable<T> pieces)
        where T : UIPiece => pieces.OrderBy(piece => Vector2.Distance(piece.Transform.Position, Camera.Main.Transform.Position)).First();

    /// <summary>Puts a new piece onto the free tile nearest to the middle of the view.</summary>
    protected static UIPiece Put(string obid)
    {
        return Island.GetGrassWithMinDis(Camera.Main.Transform.Position) is { } free && PieceManager.Instance.CreatePieceById(obid, free) is { } piece
            ? piece
            : throw new InvalidOperationException($"The island has no room for {obid}.");
    }
}
