using System.Xml.Linq;
using Engine.Assets;
using Engine.Motion;

namespace Engine.UI;

/// <summary>Keeps the plans of all templates that were used. Each is read once.</summary>
internal sealed class TemplateLibrary
{
    private readonly TemplateFiles _files = new();
    private readonly Dictionary<string, ObjectPlan> _plans = [];
    private StyleSheet? _styles;

    /// <exception cref="ContentException">There is no such template, or something in it is wrong.</exception>
    public ObjectPlan Plan(string template)
    {
        if (_plans.TryGetValue(template, out ObjectPlan? known))
            return known;
        var errors = new List<TemplateError>();
        ObjectPlan plan = Read(template, errors)
            ?? throw new ContentException($"There is no template \"{template}\"; near it: {NearNames.To(template, TemplateFiles.Names)}");
        if (errors.Count > 0)
            throw new ContentException(string.Join('\n', errors.Distinct()));
        _plans[template] = plan;
        return plan;
    }

    /// <summary>Reads all templates, styles, fonts and controllers, and tells what is wrong in them.</summary>
    public List<TemplateError> Check()
    {
        var errors = new List<TemplateError>();
        foreach (string controller in Controllers.Names)
            WrongFile.Try(() => World.Current.Service<Controllers>().Get(controller), errors);
        foreach (string template in TemplateFiles.Names)
            Read(template, errors);
        return [.. errors.Distinct()];
    }

    /// <summary>Forgets all plans if a file was changed since it was read.</summary>
    public bool ForgetChanged()
    {
        if (!_files.Changed())
            return false;
        _files.Forget();
        _plans.Clear();
        _styles = null;
        return true;
    }

    /// <summary>For editors, see <see cref="TemplateSchema"/>.</summary>
    public XDocument Schema() => TemplateSchema.Write(Styles.Names);

    private StyleSheet Styles => _styles ??= new StyleSheet(_files.Read(StyleSheet.File));

    private ObjectPlan? Read(string template, List<TemplateError> errors)
    {
        errors.AddRange(Styles.Errors);
        Draft? draft = new DraftReader(_files.ReadTemplate, () => TemplateFiles.Names, errors).Read(template);
        return draft is null ? null : new Planner(Styles, errors).Plan(draft);
    }
}
