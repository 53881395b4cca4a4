using CorvellGame;
using Engine;
using Engine.Testing;
using Quillmere;

namespace Game.Tests;

/// <summary>Every component of the game but managers and windows, which are opened and closed by their demos.</summary>
public sealed class AllComponentsTests
{
    /// <summary>They lead to another scene, and that stays when they are gone.</summary>
    private static readonly Type[] Leading = [typeof(Init), typeof(UILoadingScene)];

    private static IEnumerable<Type> Components => typeof(UIBase).Assembly.GetTypes().Where(type =>
        type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType && !type.IsSubclassOf(typeof(UIBase)) && !IsManager(type) && !Leading.Contains(type));

    [TestCaseSource(nameof(Components))]
    public void A_component_that_is_made_and_destroyed_leaves_nothing_behind(Type type)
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
