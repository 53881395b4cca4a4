using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Lends the rows or items of one template to the pages of the codex.</summary>
internal sealed class CodexPool<T>
    where T : Component
{
    private readonly TemplatePool _pool;

    /// <param name="template">Its root has the component.</param>
    /// <param name="shelf">Holds the unused ones, which end with it. It is switched off.</param>
    /// <param name="count">How many are made at once.</param>
    public CodexPool([ContentName(ContentKind.Template)] string template, Transform shelf, int count) =>
        _pool = new TemplatePool(Templates.Make(template, shelf.Host), shelf, count);

    /// <summary>Puts one at the end of a list.</summary>
    public T Take(Transform list, string name)
    {
        SceneObject taken = _pool.GetObject();
        taken.Name = name;
        taken.Transform.SetParent(list, keepPlace: false);
        return taken.Require<T>();
    }

    /// <summary>Takes back all that stand in a list, which ends their timers and tweens.</summary>
    public void TakeBack(Transform list, Action<T>? empty = null)
    {
        for (int i = list.Children.Count - 1; i >= 0; i--)
        {
            SceneObject lent = list.Children[i].Host;
            empty?.Invoke(lent.Require<T>());
            _pool.PushObject(lent);
        }
    }
}
