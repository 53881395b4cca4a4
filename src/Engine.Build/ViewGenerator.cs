using System.Collections.Immutable;
using System.Text;
using Engine.UI;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Engine.Build;

/// <summary>Writes a class for each template that has a view. A view that lists what is not there does not compile.</summary>
[Generator]
public sealed class ViewGenerator : IIncrementalGenerator
{
    private static readonly DiagnosticDescriptor WrongTemplate = new(
        "ENG001", "The template is wrong", "{0}", "Engine", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValueProvider<string> folder = context.AnalyzerConfigOptionsProvider.Select((options, _) => ContentFolder.OfViews(options.GlobalOptions));
        IncrementalValueProvider<ImmutableArray<(string Name, string Text)>> templates = context.AdditionalTextsProvider
            .Where(file => file.Path.EndsWith(".xml", StringComparison.Ordinal))
            .Combine(folder)
            .Select((file, cancel) => (Path: ContentFolder.PathIn(file.Right, file.Left), Text: file.Left.GetText(cancel)?.ToString() ?? ""))
            .Where(file => file.Path is not null)
            .Select((file, _) => (ContentFolder.NameOf(file.Path!), file.Text))
            .Collect();
        IncrementalValueProvider<ComponentNames?> components = context.CompilationProvider.Select((compilation, _) =>
            compilation.GetTypeByMetadataName($"{ViewClass.Namespace}.{ViewClass.Base}") is null ? null : ComponentNames.In(compilation));

        context.RegisterSourceOutput(templates.Combine(folder).Combine(components), (output, all) =>
        {
            if (all.Right is not null)
                Write(output, all.Left.Left, all.Left.Right, all.Right);
        });
    }

    private static void Write(SourceProductionContext output, ImmutableArray<(string Name, string Text)> templates, string folder, ComponentNames components)
    {
        var texts = templates.ToDictionary(template => template.Name, template => template.Text);
        var errors = new HashSet<TemplateError>();
        var written = new Dictionary<string, string>();
        var reader = new DraftReader(name => texts.TryGetValue(name, out string text) ? text : null, () => texts.Keys, errors);
        foreach (string template in texts.Keys.Where(template => texts[template].Contains("view=")).OrderBy(template => template, StringComparer.Ordinal))
        {
            if (reader.Read(template) is not { View: not null } root)
                continue;
            if (written.TryGetValue(root.Name, out string other))
                errors.Add(root.View.Error($"{other} has a view of the same name"));
            else
                output.AddSource(root.Name + ".g.cs", SourceText.From(ViewClass.Write(template, root, components, errors), Encoding.UTF8));
            written[root.Name] = template;
        }
        foreach (TemplateError error in errors)
            output.ReportDiagnostic(Diagnostic.Create(WrongTemplate, PlaceOf(error, folder), error.Text));
    }

    private static Location PlaceOf(TemplateError error, string folder)
    {
        var place = new LinePosition(Math.Max(0, error.Line - 1), Math.Max(0, error.Column - 1));
        return Location.Create(folder + error.File, default, new LinePositionSpan(place, place));
    }
}
