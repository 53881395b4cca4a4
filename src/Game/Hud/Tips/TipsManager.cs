using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows each tip that is sent over all windows, on a <see cref="TipToast"/> from its pool.</summary>
public sealed class TipsManager : Singleton<TipsManager>
{
    public void LoadData()
    {
        SceneObject template = Templates.Make("Prefabs/UI/UITips", Host);
        template.Active = false;
        var pool = new TemplatePool(template, Transform);
        Listen(EventDefine.SHOW_TIP, tipContent => ShowTip(pool, tipContent));
    }

    private static void ShowTip(TemplatePool pool, string tipContent)
    {
        SceneObject toast = pool.GetObject();
        toast.Transform.SetParent(LayerManager.Instance.GetTransformLayer(CoreUILayer.Notice), keepPlace: false);
        toast.Require<TipToast>().Show(tipContent, faded: () => pool.PushObject(toast));
    }
}
