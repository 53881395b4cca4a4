using Engine;
using Engine.Assets;
using Engine.Drawing;

namespace Quillmere;

/// <summary>Shows a model in a window, through the <see cref="MeshView"/> of its object.</summary>
public sealed class UIRenderer3D : Component
{
    private const float CanvasUnitsInModelUnit = 100;

    /// <summary>In a template the name of a file in "Models".</summary>
    public Mesh? model { get; set; }

    public Look? material { get; set; }

    public Sprite? mainTexture { get; set; }

    /// <summary>The model in units of the canvas.</summary>
    public Mesh? mesh { get; private set; }

    /// <summary>Shows the model anew, after it or its look was changed.</summary>
    public void CreateRenderer()
    {
        mesh = model?.Scaled(CanvasUnitsInModelUnit);
        if (mesh is not null && Host.Get<MeshView>() is { } view)
            (view.Mesh, view.Look, view.Sprite, view.Color) = (mesh, material, mainTexture, Color.White);
    }

    protected override void OnAdded() => CreateRenderer();
}
