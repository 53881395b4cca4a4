using CorvellGame;
using Engine;
using Engine.Testing;
using Engine.UI;
using Quillmere;

namespace Game.Tests;

/// <summary>
/// What is made and destroyed twice is gone without a trace. New classes and templates are in it by themselves; windows are
/// opened and closed by their demos.
/// </summary>
public sealed class LeftOverTests
{
    /// <summary>They lead to another scene, and that stays when they are gone.</summary>
    private static readonly Type[] Leading = [typeof(Init), typeof(UILoadingScene)];

    private static IEnumerable<Type> Components => typeof(UIBase).Assembly.GetTypes().Where(type =>
        type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType && !type.IsSubclassOf(typeof(UIBase)) && !IsManager(type) && !Leading.Contains(type));

    private static string[] TemplateNames
    {
        get
        {
            using var stage = new Stage();
            // Scenes need a game that has started, and its own tests have one.
            return [.. Templates.Names.Where(name => !name.StartsWith("Scenes/", StringComparison.Ordinal))];
        }
    }

    [TestCaseSource(nameof(TemplateNames))]
    public void A_template_leaves_nothing_behind(string template)
    {
        using var stage = new Stage();
        MakeAndDestroy();
        // The first one may have made managers, which stay.
        string before = stage.Left;
        MakeAndDestroy();
        Assert.That(stage.Left, Is.EqualTo(before));

        void MakeAndDestroy()
        {
            SceneObject made = Templates.Make(template);
            stage.Run(0.5f);
            made.Destroy();
            stage.Frame();
        }
    }

    [TestCaseSource(nameof(Components))]
    public void A_component_leaves_nothing_behind(Type type)
    {
        using var stage = new Stage();
        MakeAndDestroy();
        string before = stage.Left;
        MakeAndDestroy();
        Assert.That(stage.Left, Is.EqualTo(before));

        void MakeAndDestroy()
        {
            var host = new SceneObject(type.Name);
            typeof(SceneObject).GetMethod(nameof(SceneObject.Add), [])!.MakeGenericMethod(type).Invoke(host, null); // There is this method.
            try
            {
                stage.Frame();
            }
            catch (Exception error) when (error is NullReferenceException or InvalidOperationException)
            {
                // It misses its template. Even so nothing of it may stay.
            }
            host.Destroy();
            stage.Frame();
        }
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
