using System.Numerics;
using System.Text.RegularExpressions;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Engine.Testing;

/// <summary>Looks at open windows as a careful player does: can everything be pressed, read and seen?</summary>
public static partial class WindowCheck
{
    /// <summary>Units; a finger cannot hit less.</summary>
    private const float SmallestButton = 40;

    /// <summary>Units; 14 pixels in a window of 1280 × 720. Nobody reads less at arm's length.</summary>
    private const float SmallestText = 21;

    /// <summary>Places are worked out in floating point.</summary>
    private const float Tolerance = 0.5f;

    private static readonly (int Width, int Height)[] Shapes = [(1440, 1080), (1920, 1080), (2520, 1080)];

    /// <summary>All templates of windows: those that list the widgets of a view.</summary>
    public static IReadOnlyList<string> Templates()
    {
        TemplateLibrary library = World.Current.Service<TemplateLibrary>();
        return [.. TemplateFiles.Names.Where(name => library.Plan(name).View is { IsOfPart: false })];
    }

    /// <summary>Tells what is wrong with the windows that are open, at 4:3, 16:9 and 21:9. Nothing in them changes.</summary>
    public static IReadOnlyList<string> Look(Stage stage)
    {
        (int Width, int Height) before = stage.Backend.Window;
        List<string> mistakes = [.. CutBubbles(stage)];
        foreach ((int Width, int Height) shape in Shapes)
        {
            stage.Backend.Window = shape;
            stage.Frame();
            foreach (UIView view in stage.All<UIView>())
                mistakes.AddRange(Look(view).Select(mistake => $"{mistake} ({shape.Width} × {shape.Height})"));
        }
        stage.Backend.Window = before;
        stage.Frame();
        return mistakes;
    }

    /// <summary>The labels that still say what stands in their template.</summary>
    public static IReadOnlyList<string> SampleTexts(Stage stage) =>
    [
        .. stage.All<UIView>().SelectMany(view => Own<Label>(view)).Where(ShowsSample)
            .Select(label => $"{StageSearch.PathOf(label)} still shows the sample text \"{label.Text}\""),
    ];

    /// <summary>Only in the shape that the window has now, because the camera made room for them in that one.</summary>
    private static IEnumerable<string> CutBubbles(Stage stage)
    {
        List<UIView> bubbles = [.. stage.All<UIView>().Where(view => view.Host.GetAll<Component>().Any(part => part is IFloating { KeepsInView: true } && part.Host == view.Host))];
        if (bubbles.Count > 0)
            LetCameraRest(stage);
        return bubbles
            .Where(bubble => !bubble.IsDestroyed && bubble.Host.GetAll<Graphic>().Any(part => part.Enabled && !IsSeenWhole(OnScreen(part.RectTransform))))
            .Select(bubble => $"{StageSearch.PathOf(bubble)} is cut by the edge of the screen");
    }

    private static void LetCameraRest(Stage stage)
    {
        const float Glance = 0.1f;
        const int MostGlances = 30;
        for (int i = 0; i < MostGlances; i++)
        {
            Vector2 before = Camera.Main.Transform.Position;
            stage.Run(Glance);
            if (Camera.Main.Transform.Position == before)
                return;
        }
    }

    private static IEnumerable<string> Look(UIView view)
    {
        foreach (Button button in Own<Button>(view))
        {
            string path = StageSearch.PathOf(button);
            Rect area = OnScreen(button.RectTransform);
            if (MathF.Min(area.Width, area.Height) < (SmallestButton * Screen.Ratio) - Tolerance)
                yield return $"{path} is too small to be hit: {area.Width / Screen.Ratio:0} × {area.Height / Screen.Ratio:0} units";
            if (CanScrollTo(button))
                continue;
            if (!IsSeenWhole(area))
                yield return $"{path} lies partly outside the window";
            else if (WhatCovers(button, area) is { } cover)
                yield return $"{path} cannot be clicked anywhere: {cover} is in front of it";
        }
        foreach (Label label in Own<Label>(view).Where(static label => label.Text.Length > 0))
        {
            string path = StageSearch.PathOf(label);
            if (label.Key is not null && Texts.Find(label.Key) is null)
                yield return $"{path} shows the key \"{label.Key}\", which has no text";
            float size = label.ShownSize * OnScreen(label.RectTransform).Height / MathF.Max(1, label.RectTransform.Area.Height) / Screen.Ratio;
            if (size is > 1 and < SmallestText - Tolerance) // What has no size yet is about to pop up.
                yield return $"{path} is too small to be read: \"{label.Text}\" in {size:0.#} units";
            if (label.Overflows)
                yield return $"{path} has no room for \"{label.Text}\"";
            else if (!CanScrollTo(label) && !IsSeenWhole(OnScreen(label.RectTransform)))
                yield return $"{path} lies partly outside the window";
        }
    }

    /// <summary>What belongs to this window, without those that stand inside it, and without what stands on the board.</summary>
    private static IEnumerable<T> Own<T>(UIView view)
        where T : Component =>
        view.Host.GetAll<T>().Where(part => part.Host.GetInParents<UIView>() == view && part.Enabled && Camera.Of(part.Host) == Camera.Window);

    private static Rect OnScreen(RectTransform what)
    {
        Rect area = what.Area;
        return Rect.Around(
        [
            StageSearch.ToScreen(what, new Vector2(area.X, area.Y)),
            StageSearch.ToScreen(what, new Vector2(area.Right, area.Y)),
            StageSearch.ToScreen(what, new Vector2(area.Right, area.Top)),
            StageSearch.ToScreen(what, new Vector2(area.X, area.Top)),
        ]);
    }

    /// <summary>Inside the safe area, or as large as the whole window, like the veil behind it.</summary>
    private static bool IsSeenWhole(Rect area)
    {
        Rect safe = Screen.SafeArea;
        bool isInside = area.X >= safe.X - Tolerance && area.Y >= safe.Y - Tolerance && area.Right <= safe.Right + Tolerance && area.Top <= safe.Top + Tolerance;
        bool isAround = area.X <= Tolerance && area.Y <= Tolerance && area.Right >= Screen.Size.X - Tolerance && area.Top >= Screen.Size.Y - Tolerance;
        return isInside || isAround;
    }

    private static bool CanScrollTo(Component part) => part.Host.GetInParents<ScrollView>() != null;

    /// <summary>Looks at many points of the button. Null if one of them is free, or if only another window is in front.</summary>
    private static string? WhatCovers(Button button, Rect area)
    {
        const int Points = 9;
        string cover = "the board";
        for (int i = 0; i < Points * Points; i++)
        {
            var part = new Vector2((i % Points) + 0.5f, (i / Points) + 0.5f);
            SceneObject? front = Picker.Under(new Vector2(area.X, area.Y) + (area.Size * part / Points)) is [Graphic graphic, ..] ? graphic.Host : null;
            if (front == null)
                continue;
            if (Pointer.PressedBy(front) == button.Host || front.GetInParents<UIView>() != button.Host.GetInParents<UIView>())
                return null;
            cover = $"\"{front.Name}\"";
        }
        return cover;
    }

    private static bool ShowsSample(Label label)
    {
        if (label.Key is not null || !Word().IsMatch(label.Text) || !label.Host.IsFromTemplate)
            return false;
        var aside = new SceneObject("Aside") { Active = false };
        string sample = label.Host.Copy(aside).Require<Label>().Text;
        aside.Destroy();
        return sample == label.Text;
    }

    /// <summary>Numbers and signs may well be right as they stand.</summary>
    [GeneratedRegex(@"\p{L}{3}")]
    private static partial Regex Word();
}
