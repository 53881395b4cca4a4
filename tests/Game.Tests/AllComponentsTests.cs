using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Testing;
using Engine.UI;
using Game.Tests.SaveData;
using Quillmere;

namespace Game.Tests;

/// <summary>Every component of the game but managers and windows, which are opened and closed by their demos.</summary>
public sealed class AllComponentsTests
{
    /// <summary>They lead to another scene, and that stays when they are gone.</summary>
    private static readonly Type[] Leading = [typeof(Init), typeof(UILoadingScene)];

    private static IEnumerable<Type> Components => typeof(UIBase).Assembly.GetTypes().Where(type =>
        type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType && !type.IsSubclassOf(typeof(UIBase)) && !IsManager(type) && !Leading.Contains(type));

    /// <summary>For each class of component the first template that holds one.</summary>
    private readonly Dictionary<Type, string> _templates = [];

    [OneTimeSetUp]
    public void FindTemplates()
    {
        using var stage = new Stage();
        SceneObject board = NewBoard();
        foreach (string template in Templates.Names)
        {
            SceneObject made = Templates.Make(template, board);
            foreach (Component component in made.GetAll<Component>(inactive: true))
                _templates.TryAdd(component.GetType(), template);
            made.Destroy();
        }
    }

    [TestCaseSource(nameof(Components))]
    public void A_component_that_is_made_and_destroyed_leaves_nothing_behind(Type type)
    {
        using var stage = new Stage();
        SceneObject board = NewBoard();
        MakeAndDestroy();
        // The first one may have made managers, which stay.
        string before = stage.Left;
        MakeAndDestroy();
        Assert.That(stage.Left, Is.EqualTo(before));

        void MakeAndDestroy()
        {
            SceneObject made = _templates.TryGetValue(type, out string? template) ? MakeFromTemplate(type, template, board) : MakeAlone(type, board);
            stage.Frame();
            made.Destroy();
            stage.Frame();
        }
    }

    /// <summary>A parent for templates, in a game whose records are loaded, because scenes read them.</summary>
    private static SceneObject NewBoard()
    {
        PlayerStage.Load(arrives: false);
        var board = new SceneObject("Board");
        board.Add<Canvas>();
        return board;
    }

    private static SceneObject MakeFromTemplate(Type type, string template, SceneObject board)
    {
        SceneObject made = Templates.Make(template, board);
        // The template may keep the component switched off, and then its hooks would not run.
        Component component = made.GetAll<Component>(inactive: true).First(component => component.GetType() == type);
        for (Transform? at = component.Transform; at != null; at = at.Parent)
            at.Host.Active = true;
        return made;
    }

    /// <summary>For a component that no template holds, because code adds it.</summary>
    private static SceneObject MakeAlone(Type type, SceneObject board)
    {
        var host = new SceneObject(type.Name, board);
        Func<Canvas> add = host.Add<Canvas>;
        add.Method.GetGenericMethodDefinition().MakeGenericMethod(type).Invoke(host, null);
        return host;
    }

    private static bool IsManager(Type type)
    {
        for (Type? at = type; at is not null; at = at.BaseType)
        {
            if (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(Singleton<>))
                return true;
        }
        return false;
    }
}
