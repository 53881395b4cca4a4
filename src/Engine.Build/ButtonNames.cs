/*
 * Reports an error where a window's handler compares its button name with a text that no button of
 * the view sends there. Check runs on each use of a parameter, keeps those that are the name in a
 * handler, and gathers the buttons whose attributes lead to that handler. ComparedWith finds the
 * values on the other side, and constants missing from the buttons are reported with a hint.
 */
using System.Collections.Immutable;
using Engine.Assets;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Engine.Build;

/// <summary>Refuses to compare the name that <c>OnClick</c> and its like get with one that they never get.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class ButtonNames : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor Rule = new(
        "ENG004",
        "The view has no such button",
        "{0} of {1} never gets \"{2}\"; {3}",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Check, OperationKind.ParameterReference);
    }

    private static void Check(OperationAnalysisContext context)
    {
        var name = (IParameterReferenceOperation)context.Operation;
        // Only the first parameter of an override counts, and only if the method is one of the
        // handlers. A class without a list of buttons, its own or inherited, is left alone.
        if (name.Parameter is not { Ordinal: 0, ContainingSymbol: IMethodSymbol { IsOverride: true } method }
            || !ViewClass.Handlers.Values.Contains(method.Name)
            || ButtonsOf(method.ContainingType) is not { } buttons)
            return;
        string[] heard = [.. buttons.GetMembers().Where(button => IsHeardIn(button, method.Name)).Select(button => button.Name)];
        foreach (IOperation other in ComparedWith(name))
        {
            // Both operands of a comparison arrive here, the parameter too; it has no constant
            // value and drops out, as do variables.
            if (other.ConstantValue is not { HasValue: true, Value: string text } || heard.Contains(text))
                continue;
            string hint = heard.Length == 0 ? "the view lists nothing that leads there" : $"near it: {NearNames.To(text, heard)}";
            context.ReportDiagnostic(Diagnostic.Create(Rule, other.Syntax.GetLocation(), method.Name, method.ContainingType.Name, text, hint));
        }
    }

    /// <summary>
    /// The use must stand directly in the test: name == "Buy" yields both operands, while
    /// name.Trim() == "Buy" yields nothing.
    /// </summary>
    private static IEnumerable<IOperation> ComparedWith(IOperation name) => name.Parent switch
    {
        IBinaryOperation { OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals } both => [both.LeftOperand, both.RightOperand],
        IIsPatternOperation test => ValuesIn(test.Pattern),
        ISwitchExpressionOperation choice => choice.Arms.SelectMany(arm => ValuesIn(arm.Pattern)),
        ISwitchOperation choice => choice.Cases.SelectMany(section => section.Clauses).SelectMany(clause => clause switch
        {
            ISingleValueCaseClauseOperation single => [single.Value],
            IPatternCaseClauseOperation pattern => ValuesIn(pattern.Pattern),
            _ => [],
        }),
        _ => [],
    };

    /// <summary>
    /// Goes through nested patterns, so "Buy" or "Close" gives both texts.
    /// </summary>
    private static IEnumerable<IOperation> ValuesIn(IPatternOperation pattern) =>
        pattern.DescendantsAndSelf().OfType<IConstantPatternOperation>().Select(constant => constant.Value);

    /// <summary>
    /// The nearest class with such a nested type wins; base classes are searched only if it has
    /// none.
    /// </summary>
    private static INamedTypeSymbol? ButtonsOf(INamedTypeSymbol? type) =>
        type is null ? null : type.GetTypeMembers(ViewClass.Buttons).FirstOrDefault() ?? ButtonsOf(type.BaseType);

    /// <summary>
    /// A button may carry several attributes; one whose first argument is the method's name is
    /// enough.
    /// </summary>
    private static bool IsHeardIn(ISymbol button, string method) =>
        button.GetAttributes().Any(heardIn => method.Equals(heardIn.ConstructorArguments.FirstOrDefault().Value));
}
