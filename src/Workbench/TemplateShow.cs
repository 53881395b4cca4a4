using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Workbench;

/// <summary>Shows one template alone and makes it anew whenever one of its files is saved. Mistakes in it are shown on the screen.</summary>
internal sealed class TemplateShow : Component
{
    private const float SecondsBetweenLooks = 0.3f;

    /// <summary>A middle tone, against which both light and dark pictures stand out.</summary>
    private static readonly Color Ground = Color.Parse("#7d9a78");

    private SceneObject? _shown;

    /// <summary>As <see cref="Templates.Make"/> wants it.</summary>
    public string Template { get; set; } = "";

    protected override void OnFirstFrame()
    {
        Host.Add<Canvas>();
        Image ground = new SceneObject("Ground", Host).Add<Image>();
        ground.Sprite = WhiteSprite.Get();
        ground.Color = Ground;
        ground.RectTransform.Fill();
        Show();
        Every(SecondsBetweenLooks, () =>
        {
            if (Templates.ForgetChanged())
                Show();
        });
    }

    private void Show()
    {
        if (_shown != null)
            _shown.Destroy();
        try
        {
            _shown = Templates.Make(Template, Host);
        }
        catch (ContentException error)
        {
            Log.Error(error.Message);
            _shown = new SceneObject("Mistake", Host);
            Label label = _shown.Add<Label>();
            label.RectTransform.Fill();
            label.Wrap = true;
            label.Color = Color.White;
            label.Text = error.Message;
        }
    }
}
