namespace Engine.UI;

/// <summary>Knows the one field that the player edits: keys and typed texts go there, and a touch elsewhere ends it.</summary>
internal sealed class EditedField
{
    private InputField? _field;

    public void Begin(InputField field)
    {
        if (_field == field)
            return;
        End();
        _field = field;
    }

    public void End()
    {
        if (_field is not { } field)
            return;
        _field = null;
        World.Current.Backend.TypeInto(null);
        World.Current.Guard(field.Leave, field);
    }

    public void End(InputField field)
    {
        if (ReferenceEquals(_field, field))
            End();
    }

    /// <summary>A finger went down there.</summary>
    public void Touch(SceneObject? front)
    {
        if (_field is { } field && front?.GetInParents<InputField>() != field)
            End();
    }

    public void Type(string text)
    {
        if (Open() is { } field)
            World.Current.Guard(() => field.Type(text), field);
    }

    /// <summary>False for keys that are not for the field.</summary>
    public bool Takes(Key key)
    {
        if (Open() is not { } field || key is Key.Shift or Key.Command or (>= Key.F1 and <= Key.F12))
            return false;
        World.Current.Guard(() => field.Press(key), field);
        return true;
    }

    /// <summary>The field, unless somebody has closed it meanwhile.</summary>
    private InputField? Open()
    {
        if (_field is { Interactable: false })
            End();
        return _field;
    }
}
