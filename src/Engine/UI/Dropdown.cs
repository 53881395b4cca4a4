using System.Numerics;
using Engine.Drawing;

namespace Engine.UI;

/// <summary>Shows the chosen one of several texts. A click opens a list of all, in which the player chooses another.</summary>
public sealed class Dropdown : PushWidget
{
    private int _value;
    private IReadOnlyList<string> _options = [];
    private Label? _caption;
    private SceneObject? _open;

    /// <summary>Tells the number of the new choice, whoever made it.</summary>
    public Action<int>? Changed { get; set; }

    /// <summary>What one can choose.</summary>
    public IReadOnlyList<string> Options
    {
        get => _options;
        set
        {
            MustLive();
            Close();
            _options = value;
            // Fewer options may leave the old choice without a text.
            Value = _value;
            ShowChoice();
        }
    }

    /// <summary>Which option is chosen, from 0 on.</summary>
    public int Value
    {
        get => _value;
        set
        {
            int choice = Math.Clamp(value, 0, Math.Max(0, _options.Count - 1));
            if (_value == choice)
                return;
            MustLive();
            _value = choice;
            ShowChoice();
            Changed?.Invoke(choice);
        }
    }

    /// <summary>Says what is chosen.</summary>
    public Label? Caption
    {
        get => _caption;
        set
        {
            MustLive();
            _caption = value;
            ShowChoice();
        }
    }

    /// <summary>Switched off in the template; opens where it stands there, over everything else.</summary>
    public SceneObject? List { get; set; }

    /// <summary>A sample row of the list, with a label.</summary>
    public Button? Row { get; set; }

    private protected override void Push()
    {
        if (_open == null)
            Open();
        else
            Close();
    }

    private protected override void Rest() => Close();

    private void Open()
    {
        if (List == null || Row == null || _options.Count == 0)
            return;
        // A copy in the outermost canvas, because a scroll view around this would cut the list off.
        SceneObject around = OutermostCanvas().Host;
        _open = new SceneObject($"Options of {Name}", around);
        ((RectTransform)_open.Transform).Fill();
        var canvas = _open.Add<Canvas>();
        canvas.Camera = around.Require<Canvas>().Camera;
        canvas.SortingLayer = "EF3";
        canvas.OwnSorting = true;
        var outside = new SceneObject("Outside", _open).Add<Button>();
        outside.RectTransform.Fill();
        outside.Clicked = Close;

        SceneObject list = List.Copy(_open);
        list.Active = true;
        Transform sample = list.Transform.FindBelow(Row.Name)!; // The row is part of the list.
        for (int i = 0; i < _options.Count; i++)
            AddRow(sample, i);
        sample.Host.Destroy();
        Place((RectTransform)list.Transform, (RectTransform)List.Transform, (RectTransform)_open.Transform);
    }

    private void AddRow(Transform sample, int option)
    {
        SceneObject row = sample.Host.Copy(sample.Parent!.Host); // It stands in the list.
        row.Name = $"Option{option}";
        row.Active = true;
        row.GetAll<Label>()[0].Text = _options[option];
        row.Require<Button>().Clicked = () =>
        {
            Close();
            Value = option;
        };
    }

    /// <summary>Puts the copy where the list stands, moved as far as it takes to be seen whole.</summary>
    private static void Place(RectTransform copy, RectTransform list, RectTransform window)
    {
        Vector2 size = copy.Size;
        copy.AnchorMin = copy.AnchorMax = new Vector2(0.5f, 0.5f);
        copy.Size = size;
        copy.Position = list.Position;
        Rect seen = window.Area;
        Rect bounds = copy.BoundsIn(window);
        copy.AnchoredPosition += new Vector2(
            MathF.Max(0, seen.X - bounds.X) - MathF.Max(0, bounds.Right - seen.Right),
            MathF.Max(0, seen.Y - bounds.Y) - MathF.Max(0, bounds.Top - seen.Top));
    }

    private Canvas OutermostCanvas()
    {
        Camera eye = Camera.Of(Host);
        Canvas outermost = Host.GetInParents<Canvas>()!; // All that is drawn stands below one.
        for (Transform? at = outermost.Transform.Parent; at is not null; at = at.Parent)
        {
            if (at.Host.Get<Canvas>() is { } canvas && canvas.Eye == eye)
                outermost = canvas;
        }
        return outermost;
    }

    private void Close()
    {
        if (_open != null)
            _open.Destroy();
        _open = null;
    }

    private void ShowChoice()
    {
        if (_caption != null)
            _caption.Text = _value < _options.Count ? _options[_value] : "";
    }
}
