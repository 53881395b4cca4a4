/*
 * Checks calls that open windows while the code is compiled, and reports two mistakes as errors.
 * Initialize registers both checks, provided that the compilation has the type that lists the
 * window numbers. CheckOpened looks at statements that drop a WindowOpening. CheckArguments
 * compares the arguments of OpenUI and PushUI with the parameters of the window's Create method,
 * using Fits for the types and Short for the message.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Engine.Build;

/// <summary>Refuses calls that would open no window: one that lacks its <c>Open()</c>, and one by number whose arguments do not fit.</summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class WindowCalls : DiagnosticAnalyzer
{
    private static readonly DiagnosticDescriptor NotOpened = new(
        "ENG010",
        "The window is not opened",
        "This opens nothing yet; add .Open(), or .Push() to let the window wait its turn",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    /// <summary>
    /// The places are filled by CheckArguments in this order: controller, wanted parameters, given
    /// types, then window name, parameter names and Open or Push for the call to write instead.
    /// </summary>
    private static readonly DiagnosticDescriptor WrongArguments = new(
        "ENG011",
        "The window takes other arguments",
        "{0}.Create takes ({1}), but gets ({2}); write Windows.{3}({4}).{5}()",
        "Engine",
        DiagnosticSeverity.Error,
        isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics => [NotOpened, WrongArguments];

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        // Callbacks may run at the same time. They share just the Lazy below, which by default
        // lets one thread make its value.
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(start =>
        {
            if (start.Compilation.GetTypeByMetadataName(NumberedWindow.Numbers) is not { } numbers)
                return;
            // Gathered when the first call with a constant number and listed arguments needs it,
            // then kept for this compilation.
            var windows = new Lazy<NumberedWindow[]>(() => [.. NumberedWindow.All(numbers)]);
            start.RegisterOperationAction(CheckOpened, OperationKind.ExpressionStatement);
            start.RegisterOperationAction(operation => CheckArguments(operation, windows), OperationKind.Invocation);
        });
    }

    /// <summary>
    /// A result that is stored, returned or passed on is no statement of its own and goes
    /// unreported. The type is recognised by its name alone.
    /// </summary>
    private static void CheckOpened(OperationAnalysisContext context)
    {
        if (((IExpressionStatementOperation)context.Operation).Operation is IInvocationOperation { Type.Name: "WindowOpening" } call)
            context.ReportDiagnostic(Diagnostic.Create(NotOpened, call.Syntax.GetLocation()));
    }

    /// <summary>
    /// Reports what is certain at compile time: the number is a constant, the other arguments are
    /// listed in the call, and a window has that number. Anything else returns without a report.
    /// </summary>
    private static void CheckArguments(OperationAnalysisContext context, Lazy<NumberedWindow[]> windows)
    {
        var call = (IInvocationOperation)context.Operation;
        if (call.TargetMethod is not { Name: "OpenUI" or "PushUI", ContainingType.Name: "UIManager" })
            return;
        // A number or an array that is known only at run time is checked then.
        if (call.Arguments.FirstOrDefault(argument => argument.Parameter?.Ordinal == 0)?.Value.ConstantValue is not { HasValue: true, Value: { } number }
            || call.Arguments.FirstOrDefault(argument => argument.ArgumentKind == ArgumentKind.ParamArray)?.Value is not IArrayCreationOperation { Initializer: { } list }
            || windows.Value.FirstOrDefault(window => number.Equals(window.Number.ConstantValue)) is not { } window)
            return;

        // In an object array, the 5 of a call is wrapped in a conversion to object. Without
        // unwrapping, its type would read as object instead of int.
        IOperation[] given = [.. list.ElementValues.Select(value => value is IConversionOperation { IsImplicit: true } boxed ? boxed.Operand : value)];
        ImmutableArray<IParameterSymbol> wanted = window.Create.Parameters;
        // Left-out arguments are fine if their parameters are optional. For Create(int id, string
        // name = ""), (5) passes, while () and (5, "a", 1) are reported.
        if (given.Length <= wanted.Length && wanted.All(Gets))
            return;
        context.ReportDiagnostic(Diagnostic.Create(
            WrongArguments,
            call.Syntax.GetLocation(),
            window.Controller.Name,
            string.Join(", ", wanted.Select(Short)),
            string.Join(", ", given.Select(value => value.Type is null ? "null" : Short(value.Type))),
            window.ShortName,
            string.Join(", ", wanted.Select(parameter => parameter.Name)),
            call.TargetMethod.Name == "OpenUI" ? "Open" : "Push"));

        bool Gets(IParameterSymbol parameter) =>
            parameter.Ordinal < given.Length ? Fits(given[parameter.Ordinal].Type, parameter.Type, context.Compilation) : parameter.IsOptional;
    }

    /// <summary>As reflection passes arguments, which knows no conversion operators. The literal null has no type.</summary>
    private static bool Fits(ITypeSymbol? given, ITypeSymbol wanted, Compilation compilation) => given is null
        ? wanted.NullableAnnotation == NullableAnnotation.Annotated
        : compilation.ClassifyConversion(given, wanted) is { IsImplicit: true, IsUserDefined: false };

    /// <summary>
    /// Gives type and name for a parameter, as in "int id", and for a type just "int".
    /// </summary>
    private static string Short(ISymbol symbol) => symbol.ToDisplayString(SymbolDisplayFormat.MinimallyQualifiedFormat);
}
