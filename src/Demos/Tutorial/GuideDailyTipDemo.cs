using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Points at the icon of a card of daily gems.</summary>
public sealed class GuideDailyTipDemo : IslandDemo
{
    private const string Uid = "card";

    private SceneObject? _icon;

    /// <summary>Puts an icon where the main screen has those of the special offers.</summary>
    public static SceneObject AddIcon(Stage stage, string uid)
    {
        Transform? group = stage.All<UIFrameLogic>()[0].Transform.FindBelow("SpecialOfferFrame");
        if (group == null)
            throw new InvalidOperationException("The main screen has no place for special offers.");
        group.Active = true;
        foreach (Transform other in group.Children)
            other.Active = false;
        SceneObject icon = Templates.Make("Parts/HudBadge", group.Host);
        (icon.Name, icon.Active) = (uid, true);
        return icon;
    }

    protected override void Open()
    {
        _icon = AddIcon(Stage, Uid);
        Windows.GuideDailyTip(Uid).Open();
    }

    protected override void Steps() => Step("goes with the icon", () =>
    {
        Assert.That(Stage.All<UIGuideDailyTipLogic>(), Is.Not.Empty);
        if (_icon != null)
            _icon.Destroy();
        Stage.Frame();
        Assert.That(Stage.All<UIGuideDailyTipLogic>(), Is.Empty);
    });
}
