using Engine;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.SaveData;
using Quillmere;

namespace Game.Tests;

/// <summary>Every template of the game, those of windows and pieces, parts and effects alike.</summary>
public sealed class AllTemplatesTests
{
    private static string[] Names
    {
        get
        {
            using var stage = new Stage();
            return [.. Templates.Names.Where(static name => !IsBoard(name))];
        }
    }

    [TestCaseSource(nameof(Names))]
    public void A_template_can_be_made_and_leaves_nothing_behind(string template)
    {
        // Templates find the game's classes once they are loaded.
        _ = typeof(UIPieceBase).Assembly;
        using var stage = new Stage();
        if (template.StartsWith("Scenes/", StringComparison.Ordinal))
            PlayerStage.Load(arrives: false);
        SceneObject board = new("Board");
        board.Add<Canvas>();
        MakeAndDestroy(stage, template, board);
        // The first one may have made managers, which stay.
        string before = stage.Left;
        MakeAndDestroy(stage, template, board);
        Assert.That(stage.Left, Is.EqualTo(before));
    }

    /// <summary>It cannot stand without its island, so its own tests sail there.</summary>
    private static bool IsBoard(string template) => template.StartsWith("Prefabs/Lands/", StringComparison.Ordinal) && template.EndsWith("Land", StringComparison.Ordinal);

    private static void MakeAndDestroy(Stage stage, string template, SceneObject board)
    {
        SceneObject made = Templates.Make(template, board);
        stage.Run(0.3f);
        made.Active = false;
        stage.Frame();
        made.Active = true;
        stage.Run(0.3f);
        made.Destroy();
        stage.Frame();
    }
}
