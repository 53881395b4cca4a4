using Engine.Assets;

namespace Engine.Drawing.Text;

/// <summary>Gives all labels with a key their new text when the language changes.</summary>
internal sealed class KeyedLabels
{
    public KeyedLabels() => Texts.LanguageChanged.Listen(static () =>
    {
        foreach (Label label in World.Current.Root.GetAll<Label>(inactive: true))
            label.FollowLanguage();
    });
}
