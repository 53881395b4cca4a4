/*
 * Reports an error for a text in the code that is marked as a content name but missing from the
 * content files. Arguments and assignments both go to Check, which reads the mark on the parameter
 * or member, finds the names of its kind and the folder before them, and looks up each text that
 * Literals finds. Whatever cannot be settled while compiling, such as a variable or an unknown
 * kind, is passed over without a report.
 */
using System.Collections.Immutable;
using System.Text.RegularExpressions;
using Engine.Assets;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Engine.Build;

/// <summary>Looks up the names of pictures, texts, sounds and so on that stand in the code: all that goes where <c>ContentName</c> is written.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ContentNames : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Rule = new(
        "ENG003",
        "The content lacks this name",
        "The content has no {0} \"{1}\"; near it: {2}",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            string folder = ContentFolder.Of(start.Options.AnalyzerConfigOptionsProvider.GlobalOptions);
            // Without a content folder or the attribute there is nothing to compare, so no action
            // is registered at all.
            if (folder.Length == 0 || start.Compilation.GetTypeByMetadataName("Engine.ContentNameAttribute") is not { } attribute)
                return;
            CancellationToken cancel = start.CancellationToken;
            // The files are read at the first marked use, and not at all if there is none. The
            // actions may run at the same time, and Lazy lets them share one result.
            var known = new Lazy<KnownNames>(() => new KnownNames(start.Options.AdditionalFiles, folder, cancel));

            start.RegisterOperationAction(
                operation =>
                {
                    var argument = (IArgumentOperation)operation.Operation;
                    Check(operation, argument.Parameter, argument.Value);
                },
                OperationKind.Argument);
            start.RegisterOperationAction(
                operation =>
                {
                    var assignment = (ISimpleAssignmentOperation)operation.Operation;
                    // Only fields, properties and other members can carry the mark here; for a
                    // local variable the target is null and Check returns.
                    Check(operation, (assignment.Target as IMemberReferenceOperation)?.Member, assignment.Value);
                },
                OperationKind.SimpleAssignment);

            void Check(OperationAnalysisContext operation, ISymbol? target, IOperation value)
            {
                // The mark is tested first, as most code has none and the names need not be loaded
                // for it. A null from any of the later tests means that the name cannot be judged.
                if (target?.GetAttributes().FirstOrDefault(data => SymbolEqualityComparer.Default.Equals(data.AttributeClass, attribute)) is not { } mark
                    || KindOf(mark) is not { } kind
                    || known.Value.Of(kind) is not { } names
                    || FolderOf(mark, operation.Operation) is not { } below)
                    return;
                foreach (IOperation literal in Literals(value))
                {
                    // Literals yields nothing but constant strings, so the cast holds.
                    var name = (string)literal.ConstantValue.Value!;
                    // The lookup uses the name with its folder, but the pattern in Except is
                    // matched against the name as the code writes it.
                    if (names.Contains(below + name) || (Option(mark, "Except") is { } except && Regex.IsMatch(name, except)))
                        continue;
                    // Suggestions come from the same folder and lose its prefix, so that they can
                    // be compared with what was written.
                    IEnumerable<string> beside = names.Where(other => other.StartsWith(below, StringComparison.Ordinal)).Select(other => other.Substring(below.Length));
                    operation.ReportDiagnostic(Diagnostic.Create(Rule, literal.Syntax.GetLocation(), kind.ToLowerInvariant(), below + name, NearNames.To(name, beside)));
                }
            }
        });
    }

    /// <summary>The texts that a value may be, as far as they are written out.</summary>
    private static IEnumerable<IOperation> Literals(IOperation value) => value switch
    {
        { ConstantValue: { HasValue: true, Value: string } } => [value],
        IConditionalOperation { WhenFalse: { } otherwise } choice => Literals(choice.WhenTrue).Concat(Literals(otherwise)),
        ISwitchExpressionOperation choice => choice.Arms.SelectMany(arm => Literals(arm.Value)),
        ICoalesceOperation either => Literals(either.WhenNull),
        _ => [],
    };

    /// <summary>What the parameter or property wants the name of.</summary>
    private static string? KindOf(AttributeData mark) =>
        mark.ConstructorArguments.FirstOrDefault() is { Type: INamedTypeSymbol kinds, Value: { } value }
            ? kinds.GetMembers().OfType<IFieldSymbol>().FirstOrDefault(field => value.Equals(field.ConstantValue))?.Name
            : null;

    /// <summary>What stands before the name; null if it depends on an argument that is not written out.</summary>
    private static string? FolderOf(AttributeData mark, IOperation use)
    {
        // Below may hold parameter names in braces: "Prefabs/{group}/" becomes "Prefabs/Demos/" if
        // the same call passes "Demos" for group.
        string below = Option(mark, "Below") ?? "";
        // The arguments beside this one are found through the call, its parent. An assignment has
        // none, so its placeholders stay.
        foreach (IArgumentOperation argument in use.Parent?.ChildOperations.OfType<IArgumentOperation>() ?? [])
        {
            if (argument.Value.ConstantValue is { HasValue: true, Value: string text })
                below = below.Replace($"{{{argument.Parameter?.Name}}}", text);
        }
        // A brace that is left means some part is unknown, and null then stops the check.
        return below.Contains("{") ? null : below;
    }

    /// <summary>
    /// An option that is not set gives a default entry, whose value is null.
    /// </summary>
    private static string? Option(AttributeData mark, string name) => mark.NamedArguments.FirstOrDefault(option => option.Key == name).Value.Value as string;
}
