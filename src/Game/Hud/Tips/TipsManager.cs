using CorvellGame;
using Engine;
using Engine.UI;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Shows each tip that is sent over all windows, on a <see cref="TipToast"/> from its pool.</summary>
public sealed class TipsManager : Singleton<TipsManager>
{
    public List<TipsObject> tipsObjects { get; private set; } = [];

    /// <summary>Null if the table has no such row.</summary>
    public TipsObject? GetTipsObject(int id) => tipsObjects.Find(tip => tip.Id == id);

    public void LoadData()
    {
        tipsObjects = GameTables.Tips.Rows();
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
