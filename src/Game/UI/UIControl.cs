using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Drawing;

namespace Quillmere;

/// <summary>The anchor of a scene: leads to its board, and from places on the board to places in windows.</summary>
public sealed partial class UIControl : Component
{
    /// <summary>What the player opened himself lies over the bubbles that are there anyway.</summary>
    private const int InFront = 1;

    private const string GuideArrow = "effects_UI_Arrowtip";

    /// <summary>The anchor of the scene that is shown; null before the first one.</summary>
    public static UIControl? instance => Current.Instance.Anchor;

    /// <summary>The same for what stands on a board, and so cannot be there before its scene.</summary>
    /// <exception cref="InvalidOperationException">No scene with a board is shown.</exception>
    public static UIControl Shown => instance is { IsDestroyed: false } scene ? scene : throw new InvalidOperationException("No scene with a board is shown.");

    /// <summary>Null until the board of the scene is there.</summary>
    public IBoard? Board { get; set; }

    /// <summary>Effects between the board and the windows.</summary>
    public required Transform uiEffect { get; init; }

    /// <summary>Lies over the board and moves with it: arrows and rewards that fly from a piece.</summary>
    public required Transform uiGameCanvas { get; init; }

    /// <summary>Keeps <see cref="CorvellGame.Utils.DebugLog(string)"/> silent.</summary>
    public bool noLog { get; set; } = true;

    /// <summary>The place in a window that lies over a place on the board.</summary>
    public static Vector2 GameToUiPosition(Vector2 pos) => Camera.Window.ToWorld(Camera.Main.ToScreen(pos));

    /// <summary>The place of the board that lies behind a place in a window.</summary>
    public static Vector2 UiToGamePosition(Vector2 pos) => Camera.Main.ToWorld(Camera.Window.ToScreen(pos));

    /// <summary>Opens a window over a place of the board that is shown. Its template has a <see cref="Bubble"/>, which says how high.</summary>
    public static T Hover<T>(Vector2 place)
        where T : UIBase, IWindowView, new() => Hover<T>(T.Template, place);

    /// <summary>The same with another template than the view's own. It must list the same widgets.</summary>
    public static T Hover<T>([ContentName(ContentKind.Template)] string template, Vector2 place)
        where T : UIBase, new()
    {
        UIControl scene = Shown;
        IBoard board = scene.Board ?? throw new InvalidOperationException($"{typeof(T).Name} opens before the board of its scene is there.");
        T window = UIBase.CreateUI<T>(template, scene.uiGameCanvas);
        window.Transform.Order = InFront;
        window.Host.Require<Bubble>().FloatOver(board, place);
        return window;
    }

    /// <summary>The arrow that points at something on the main island, if there is one.</summary>
    public Transform? GetGuideArrow() =>
        IsDestroyed || Scenes.Active == "EventLand" ? null : uiGameCanvas.Child(GuideArrow);

    protected override void OnAdded() => Current.Instance.Anchor = this;

    private sealed class Current : Singleton<Current>
    {
        public UIControl? Anchor { get; set; }
    }
}
