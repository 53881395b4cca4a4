using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Keeps the layers that all windows stand in. They outlive every scene.</summary>
public sealed class LayerManager : Singleton<LayerManager>
{
    private readonly Dictionary<CoreUILayer, SceneObject> _layers = [];

    /// <summary>Makes the layers. Whoever asks for one earlier gets them as well.</summary>
    public void Init()
    {
        if (_layers.Count > 0)
            return;
        var root = new SceneObject("UIRoot") { KeepAcrossScenes = true };
        root.Add<Canvas>();
        foreach (CoreUILayer layer in Enum.GetValues<CoreUILayer>())
            _layers[layer] = AddLayer(layer, root);
    }

    public RectTransform GetMainCanvasTransform() =>
        GetTransformLayer(CoreUILayer.Normal).Parent is RectTransform root ? root : throw new InvalidOperationException("The layers stand in no canvas.");

    public Canvas GetMainCanvas() => GetMainCanvasTransform().Host.Require<Canvas>();

    /// <summary>Fits the layers into the window again, should somebody have given them another size.</summary>
    public void Adapt() => GetMainCanvas().Camera = null;

    public Camera GetUICamera() => Camera.Window;

    public SceneObject GetLayer(CoreUILayer layerIndex)
    {
        Init();
        return _layers[layerIndex];
    }

    public Transform GetTransformLayer(CoreUILayer layerIndex) => GetLayer(layerIndex).Transform;

    /// <summary>Nothing is open but the main screen, and no guide step is shown.</summary>
    public bool OnlyHashFramePanel() =>
        Count(CoreUILayer.Normal) == 1 && Count(CoreUILayer.Guide) == 0 && Count(CoreUILayer.Popup) == 0;

    /// <summary>The window in front of all others, with or without a number. Those that are closing or only words don't count.</summary>
    public UIBase? GetFrontWindow() => _layers
        .OrderBy(layer => layer.Key)
        .SelectMany(layer => layer.Value.Transform.Children)
        .Select(child => child.Host.Get<UIBase>())
        .LastOrDefault(window => window != null && window.Host.IsActiveInScene && !window.UIIsClose() && !window.IsOnlyWords);

    private static SceneObject AddLayer(CoreUILayer layer, SceneObject root)
    {
        var made = new SceneObject(layer.ToString(), root);
        ((RectTransform)made.Transform).Fill();
        Canvas canvas = made.Add<Canvas>();
        canvas.SortingLayer = "UI2";
        canvas.Order = (int)layer;
        canvas.OwnSorting = true;
        return made;
    }

    private int Count(CoreUILayer layer) => GetTransformLayer(layer).Children.Count;
}
