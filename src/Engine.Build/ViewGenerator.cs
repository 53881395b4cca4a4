/*
 * Turns XML templates into C# view classes while a project compiles, and reports what is wrong in
 * them as build errors. Initialize gathers the templates, their folder and the known components
 * for Write. Write reads the drafts, has ViewClass make the code, and shares one set of errors
 * with the reader, ViewClass and Add. PlaceOf ties an error to its spot in the template.
 */
using System.Collections.Immutable;
using System.Text;
using Engine.UI;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Text;

namespace Engine.Build;

/// <summary>Writes a class for each view, of a window or of a part. A view that lists what is not there does not compile.</summary>
[Generator]
public sealed class ViewGenerator : IIncrementalGenerator
{
    private static readonly DiagnosticDescriptor WrongTemplate = new(
        "ENG001", "The template is wrong", "{0}", "Engine", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public void Initialize(IncrementalGeneratorInitializationContext context)
    {
        IncrementalValueProvider<string> folder = context.AnalyzerConfigOptionsProvider.Select((options, _) => ContentFolder.OfViews(options.GlobalOptions));
        // The reader looks up templates by name, so they are collected into one array; one changed
        // file makes Write go through them all again. A file without text counts as empty.
        IncrementalValueProvider<ImmutableArray<(string Name, string Text)>> templates = context.AdditionalTextsProvider
            .Where(file => file.Path.EndsWith(".xml", StringComparison.Ordinal))
            .Combine(folder)
            .Select((file, cancel) => (Path: ContentFolder.PathIn(file.Right, file.Left), Text: file.Left.GetText(cancel)?.ToString() ?? ""))
            .Where(file => file.Path is not null)
            .Select((file, _) => (ContentFolder.NameOf(file.Path!), file.Text))
            .Collect();
        // Null where the compilation lacks the base class of views; such a project gets neither
        // classes nor errors.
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
        var written = new Dictionary<string, (string Template, string Code)>();
        var reader = new DraftReader(name => texts.TryGetValue(name, out string text) ? text : null, () => texts.Keys, errors);
        // Sorted, so that the template whose code Add keeps does not depend on the order of the
        // files.
        foreach (string template in texts.Keys.Where(template => texts[template].Contains("view=")).OrderBy(template => template, StringComparer.Ordinal))
        {
            foreach (Draft draft in reader.Read(template)?.All() ?? [])
            {
                if (draft.View is not { } view)
                    continue;
                // A part takes its class name from the component, a window from its draft, which
                // must have no parent.
                if (components.Find(draft.Kind.Value) is { IsPart: true } part)
                    Add(draft.Kind.Value, ViewClass.OfPart(part, draft, components, errors), template, view);
                else if (draft.Parent is null)
                    Add(draft.Name, ViewClass.OfWindow(template, draft, components, errors), template, view);
                else if (!draft.BeginsFile)
                    errors.Add(view.Error(ViewEntry.Misplaced));
            }
        }
        foreach (TemplateError error in errors)
            output.ReportDiagnostic(Diagnostic.Create(WrongTemplate, PlaceOf(error, folder), error.Text));

        // A part is met in every template that uses it, and may have several looks, as long as all give the same class.
        void Add(string name, string code, string template, Written view)
        {
            // AddSource throws on a name it already has, so the first code stays. Equal code from
            // a later template is passed over; different code is an error.
            if (!written.TryGetValue(name, out (string Template, string Code) first))
            {
                written[name] = (template, code);
                output.AddSource(name + ".g.cs", SourceText.From(code, Encoding.UTF8));
            }
            else if (first.Code != code)
            {
                errors.Add(view.Error($"{name} has one view in {first.Template} and another in {template}"));
            }
        }
    }

    private static Location PlaceOf(TemplateError error, string folder)
    {
        var place = new LinePosition(Math.Max(0, error.Line - 1), Math.Max(0, error.Column - 1));
        return Location.Create(folder + error.File, default, new LinePositionSpan(place, place));
    }
}
