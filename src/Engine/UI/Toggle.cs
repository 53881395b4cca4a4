namespace Engine.UI;

/// <summary>Is on or off, and changes with each click.</summary>
public sealed class Toggle : PushWidget
{
    private bool _isOn;
    private ToggleGroup? _group;
    private SceneObject? _mark;

    /// <summary>Tells the new state, whoever changed it.</summary>
    public Action<bool>? Changed { get; set; }

    // New, because inside the engine every component has an IsOn that says whether it is at work.
    public new bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value)
                return;
            MustLive();
            if (value && _group != null)
                _group.Choose(this);
            _isOn = value;
            ShowMark();
            Changed?.Invoke(value);
        }
    }

    /// <summary>Of its toggles one at most is on. Without one it belongs to the nearest group above, if there is any.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            MustLive();
            _group = value;
            if (_isOn && _group != null)
                _group.Choose(this);
        }
    }

    /// <summary>Is seen while the toggle is on.</summary>
    public SceneObject? Mark
    {
        get => _mark;
        set
        {
            MustLive();
            _mark = value;
            ShowMark();
        }
    }

    private protected override void Prepare()
    {
        if (_group == null)
            Group = Host.GetInParents<ToggleGroup>();
    }

    private protected override void Push()
    {
        if (!_isOn || _group == null || _group.AllowNone)
            IsOn = !_isOn;
    }

    private void ShowMark()
    {
        if (_mark != null)
            _mark.Active = _isOn;
    }
}
