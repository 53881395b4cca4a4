using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows lines of text that rise in the middle of the screen and fade.</summary>
public sealed class TipsManager : Singleton<TipsManager>
{
    private const float Height = 80;

    private TemplatePool? _pool;

    public void LoadData()
    {
        SceneObject template = Templates.Make("Prefabs/UI/UITips", Host);
        template.Active = false;
        _pool = new TemplatePool(template, Transform);
        Listen(EventDefine.SHOW_TIP, ShowTip);
    }

    private void ShowTip(string tipContent)
    {
        SceneObject toast = _pool!.GetObject(); // LoadData made it, and nobody is heard before.
        toast.Transform.SetParent(LayerManager.Instance.GetTransformLayer(CoreUILayer.Notice), keepPlace: false);
        toast.Transform.LocalPosition = Vector2.Zero;
        CanvasGroup all = toast.GetOrAdd<CanvasGroup>();
        all.Alpha = 1;
        toast.GetAll<Label>()[0].Text = tipContent;
        toast.Transform.LocalMoveTo(new Vector2(0, Height), 1.5f)
            .Then(Tween.Pause(toast, 0.2f))
            .Then(all.FadeTo(0, 0.3f))
            .Done(() => _pool.PushObject(toast));
    }
}
