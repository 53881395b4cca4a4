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

    /// <summary>Null until the board of the scene is there.</summary>
    public IBoard? Board { get; set; }

    /// <summary>Effects between the board and the windows.</summary>
    public Transform? uiEffect { get; set; }

    /// <summary>Lies over the board and moves with it: arrows and rewards that fly from a piece.</summary>
    public Transform? uiGameCanvas { get; set; }

    /// <summary>Keeps <see cref="CorvellGame.Utils.DebugLog(string)"/> silent.</summary>
    public bool noLog { get; set; } = true;

    /// <summary>The place in a window that lies over a place on the board.</summary>
    public static Vector2 GameToUiPosition(Vector2 pos) => Camera.Window.ToWorld(Camera.Main.ToScreen(pos));

    /// <summary>Makes a window that floats over a place of the board and moves with it.</summary>
    public static T Hover<T>([ContentName(ContentKind.Template)] string template, Vector2 place)
        where T : UIBase, new()
    {
        T window = UIBase.CreateUI<T>(template, instance!.uiGameCanvas!); // The board's scene has both.
        window.Transform.LocalPosition = place;
        window.Transform.Order = InFront;
        return window;
    }

    /// <summary>The arrow that points at something on the main island, if there is one.</summary>
    public Transform? GetGuideArrow() =>
        uiGameCanvas == null || Scenes.Active == "EventLand" ? null : uiGameCanvas.Child(GuideArrow);

    protected override void OnAdded() => Current.Instance.Anchor = this;

    private sealed class Current : Singleton<Current>
    {
        public UIControl? Anchor { get; set; }
    }
}
