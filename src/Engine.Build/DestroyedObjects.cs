/*
 * Warns where ?., ??, ??=, is null or is { } tests an object that may have been destroyed, since
 * these look at the reference and not at the overloaded equality. TestOf turns an operation into
 * the tested type and the way it is written, and CanBeDestroyed decides whether that type descends
 * from EngineObject. Both must agree before a warning is given.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Engine.Build;

/// <summary>Warns about tests for null that look only at the reference, on objects that equal null once they are destroyed.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjects : DiagnosticAnalyzer
{
    /// <summary>
    /// The message takes the test as written and then the name of the type, in the order that the
    /// report passes them.
    /// </summary>
    private static readonly DiagnosticDescriptor Rule = new(
        "ENG002",
        "Does not notice destroyed objects",
        "\"{0}\" does not notice that a {1} was destroyed; write == null or IsNullOrDestroyed()",
        "Engine",
        DiagnosticSeverity.Warning,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [Rule];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            // A compilation that does not know EngineObject has nothing to check, so it registers
            // no action.
            if (start.Compilation.GetTypeByMetadataName("Engine.EngineObject") is not { } destroyable)
                return;
            // The kinds listed here and the cases in TestOf belong together: a kind missing here
            // never reaches its case, and one without a case gives no type and so no warning.
            start.RegisterOperationAction(
                operation =>
                {
                    (ITypeSymbol? type, string test) = TestOf(operation.Operation);
                    // The type is null both for operations that are no such test and for
                    // expressions without a type.
                    if (type is not null && CanBeDestroyed(type, destroyable))
                        operation.ReportDiagnostic(Diagnostic.Create(Rule, operation.Operation.Syntax.GetLocation(), test, type.Name));
                },
                OperationKind.ConditionalAccess,
                OperationKind.Coalesce,
                OperationKind.CoalesceAssignment,
                OperationKind.ConstantPattern,
                OperationKind.RecursivePattern);
        });
    }

    /// <summary>What is tested for null, and how; no type if it is no such test.</summary>
    private static (ITypeSymbol? Type, string Test) TestOf(IOperation operation) => operation switch
    {
        IConditionalAccessOperation access => (access.Operation.Type, "?."),
        ICoalesceOperation coalesce => (coalesce.Value.Type, "??"),
        ICoalesceAssignmentOperation assignment => (assignment.Target.Type, "??="),
        IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } } pattern => (pattern.InputType, "is null"),
        // "Find(…) is { } found" names what a search has just brought, and no search brings destroyed objects.
        IRecursivePatternOperation { Parent: IIsPatternOperation { Value: IInvocationOperation } } => (null, ""),
        IRecursivePatternOperation { PropertySubpatterns.Length: 0, DeconstructionSubpatterns.Length: 0 } pattern
            when SymbolEqualityComparer.Default.Equals(pattern.MatchedType, pattern.InputType) => (pattern.InputType, "is { }"),
        _ => (null, ""),
    };

    /// <summary>
    /// Answers for the type as the code declares it, not for the object that it holds at run time.
    /// </summary>
    private static bool CanBeDestroyed(ITypeSymbol type, INamedTypeSymbol destroyable)
    {
        // A type parameter has no base type to climb, so its constraints decide. With where T : U
        // and where U : EngineObject, the call for T asks about U, which then finds EngineObject.
        if (type is ITypeParameterSymbol parameter)
            return parameter.ConstraintTypes.Any(constraint => CanBeDestroyed(constraint, destroyable));
        // Starts at the type itself, so EngineObject counts as well as its descendants.
        for (ITypeSymbol? at = type; at is not null; at = at.BaseType)
        {
            if (SymbolEqualityComparer.Default.Equals(at, destroyable))
                return true;
        }
        // Interfaces end here too, as they have no base type.
        return false;
    }
}
