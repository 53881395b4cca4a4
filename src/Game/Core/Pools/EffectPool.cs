using System.Numerics;
using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows effects and reuses those that are over.</summary>
public sealed class EffectPool : Singleton<EffectPool>
{
    public const string STAR_FALL = "effects_building_undertrail";

    /// <summary>For <see cref="ContentNameAttribute.Below"/> on a parameter that takes an effect.</summary>
    public const string InUsualFolder = $"Prefabs/{UsualFolder}/";

    private const string UsualFolder = "Effects";
    private const string InFolder = "Prefabs/{folder}/";
    private const float UsualSeconds = 3;
    private const int MadeInAdvance = 5;

    private Dictionary<string, Queue<SceneObject>> _effects = new(StringComparer.Ordinal) { [STAR_FALL] = new() };
    private Routine? _clearing;

    /// <summary>Between the board and the windows.</summary>
    private static Transform UsualParent
    {
        get
        {
            UIControl? scene = UIControl.instance;
            Transform? effects = scene == null ? null : scene.uiEffect;
            return effects == null ? LayerManager.Instance.GetTransformLayer(CoreUILayer.Normal) : effects;
        }
    }

    /// <summary>Makes five trails of stars in advance.</summary>
    public void Init()
    {
        for (int i = 0; i < MadeInAdvance; i++)
            PushLoopEffect(STAR_FALL, Templates.Make(InUsualFolder + STAR_FALL));
    }

    /// <summary>Shows an effect for some seconds.</summary>
    /// <param name="key">Its template below "Prefabs/folder"; it may begin with a folder of its own.</param>
    /// <param name="pos">Its place in the parent.</param>
    /// <param name="parent">Null: between the board and the windows.</param>
    /// <param name="isPool">True: the effect is kept for reuse. False: it is destroyed afterwards, which suits rare effects.</param>
    /// <param name="duration">Seconds.</param>
    /// <param name="folder">Of the template.</param>
    public SceneObject PlayEffect(
        [ContentName(ContentKind.Template, Below = InFolder)] string key,
        Vector2 pos = default,
        Transform? parent = null,
        bool isPool = false,
        float duration = UsualSeconds,
        string folder = UsualFolder)
    {
        SceneObject effect = PlayLoopEffect(key, pos, parent, folder);
        Run(End(), "effect_" + key);
        return effect;

        IEnumerator<Wait> End()
        {
            yield return Wait.Seconds(duration);
            // The effect may have been destroyed with its parent.
            if (effect == null)
                yield break;
            if (isPool)
                PushLoopEffect(key, effect);
            else
                effect.Destroy();
        }
    }

    /// <summary>Shows an effect from the pool, which the caller then places. Null if no effect of this name was ever pooled.</summary>
    public SceneObject? PopEffect([ContentName(ContentKind.Template, Below = InFolder)] string key, string folder = UsualFolder, float duration = UsualSeconds)
    {
        if (!_effects.TryGetValue(key, out Queue<SceneObject>? waiting))
            return null;
        SceneObject effect = Take(key, folder, Transform);
        effect.Active = true;
        Run(End(), "effect_" + key);
        return effect;

        IEnumerator<Wait> End()
        {
            yield return Wait.Seconds(duration);
            if (effect != null)
                Keep(effect, waiting);
        }
    }

    /// <summary>Shows an effect until its owner gives it back with <see cref="PushLoopEffect"/>.</summary>
    /// <inheritdoc cref="PlayEffect"/>
    public SceneObject PlayLoopEffect(
        [ContentName(ContentKind.Template, Below = InFolder)] string key, Vector2 pos = default, Transform? parent = null, string folder = UsualFolder)
    {
        SceneObject effect = Take(key, folder, parent == null ? UsualParent : parent);
        effect.Transform.LocalPosition = pos;
        effect.Transform.SetScale(1);
        effect.Active = true;
        return effect;
    }

    /// <summary>Takes an effect back. One that is destroyed is left alone.</summary>
    public void PushLoopEffect([ContentName(ContentKind.Template, Below = InUsualFolder)] string key, SceneObject? obj)
    {
        if (obj == null || obj.Transform.Parent == Transform)
            return;
        if (!_effects.TryGetValue(key, out Queue<SceneObject>? waiting))
            _effects[key] = waiting = new Queue<SceneObject>();
        Keep(obj, waiting);
    }

    /// <summary>Destroys the pooled effects of this name.</summary>
    public void RemoveLoopEffect([ContentName(ContentKind.Template, Below = InUsualFolder)] string key)
    {
        if (!_effects.Remove(key, out Queue<SceneObject>? waiting))
            return;
        foreach (SceneObject effect in waiting)
            effect.Destroy();
    }

    /// <summary>Destroys all pooled effects, one a frame. Does nothing unless <paramref name="isForce"/> is set.</summary>
    public void ResetCacheNow(bool isForce = false)
    {
        if (!isForce || _clearing is { IsRunning: true })
            return;
        SceneObject[] old = [.. _effects.Values.SelectMany(waiting => waiting)];
        _effects = new(StringComparer.Ordinal);
        _clearing = Run(old.DestroyOneByOne());
    }

    private SceneObject Take(string key, string folder, Transform parent)
    {
        if (!_effects.TryGetValue(key, out Queue<SceneObject>? waiting) || !waiting.TryDequeue(out SceneObject? effect))
            return Templates.Make($"Prefabs/{folder}/{key}", parent.Host);
        effect.Transform.SetParent(parent, keepPlace: false);
        return effect;
    }

    private void Keep(SceneObject effect, Queue<SceneObject> waiting)
    {
        effect.Active = false;
        effect.StopMotion();
        effect.Transform.SetParent(Transform, keepPlace: false);
        waiting.Enqueue(effect);
    }
}
