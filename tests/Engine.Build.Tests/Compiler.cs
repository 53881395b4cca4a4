/*
 * Runs the generators and analyzers of the build over code given as text and returns what they and
 * the C# compiler complain about. With collects content files; Compile hands them as ContentText
 * to both the generators and the analyzers, and Options tells both where the content folder is. A
 * Compiler keeps its content, so the With calls have to come before Compile.
 */
using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Text;

namespace Engine.Build.Tests;

/// <summary>Compiles a piece of the game with given content files, as the build does.</summary>
internal sealed class Compiler
{
    /// <summary>
    /// The content files exist only in memory, but this root shows up in messages, as in
    /// /game/content/Prefabs/UI/UIBox.xml(1,15).
    /// </summary>
    private const string Folder = "/game/content/";
    private const string Usings = "global using System; global using System.Linq; global using Engine; global using Engine.Assets; global using Engine.Drawing; global using Engine.UI;";
    private const string UsingsOfDemos = "global using Engine.Testing; global using NUnit.Framework;";

    /// <summary>
    /// The runtime lists the paths of the assemblies it can load, the test's own dependencies among
    /// them, which is how Engine.dll is found.
    /// </summary>
    private static readonly MetadataReference[] References =
    [
        .. ((string)AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES")!).Split(Path.PathSeparator)
            .Where(path => Path.GetFileName(path) is "Engine.dll" or "netstandard.dll" || Path.GetFileName(path).StartsWith("System.", StringComparison.Ordinal))
            .Select(path => MetadataReference.CreateFromFile(path)),
    ];

    private static readonly MetadataReference[] Game =
        [.. new[] { "Game.dll", "Demos.dll", "Engine.Testing.dll", "nunit.framework.dll" }.Select(file => MetadataReference.CreateFromFile(Path.Combine(AppContext.BaseDirectory, file)))];

    private readonly List<AdditionalText> _content = [];

    /// <summary>The code may use the real game and its demos; otherwise it has only the engine.</summary>
    public bool SeesGame { get; init; }

    /// <summary>
    /// Adds without looking for an earlier file of the same path, so a path given twice is there
    /// twice.
    /// </summary>
    public Compiler With(string path, string text)
    {
        _content.Add(new ContentText(Folder + path, text));
        return this;
    }

    /// <summary>What the compiler, the generator and the analyzers say about the code; only warnings and errors.</summary>
    public string Compile(string code) => Compile([code]);

    /// <inheritdoc cref="Compile(string)"/>
    /// <param name="files">The code of each file.</param>
    /// <param name="image">Gets the assembly, if the code compiles.</param>
    public string Compile(IEnumerable<string> files, Stream? image = null)
    {
        var options = new CSharpCompilationOptions(OutputKind.DynamicallyLinkedLibrary, nullableContextOptions: NullableContextOptions.Enable);
        string usings = SeesGame ? Usings + UsingsOfDemos : Usings;
        IEnumerable<SyntaxTree> trees = files.Prepend(usings).Select(file => CSharpSyntaxTree.ParseText(file));
        var compilation = CSharpCompilation.Create("Sample", trees, SeesGame ? [.. References, .. Game] : References, options);
        CSharpGeneratorDriver
            .Create([new ViewGenerator().AsSourceGenerator(), new WindowsGenerator().AsSourceGenerator()], _content, optionsProvider: new Options())
            .RunGeneratorsAndUpdateCompilation(compilation, out Compilation whole, out ImmutableArray<Diagnostic> ofGenerator);
        // Looks at the compilation with the generated code in it. The generators' own messages are
        // not part of this result and are joined to it below.
        ImmutableArray<Diagnostic> others = whole
            .WithAnalyzers([new DestroyedObjects(), new ContentNames(), new ButtonNames(), new WindowCalls()], new AnalyzerOptions([.. _content], new Options()))
            .GetAllDiagnosticsAsync().Result;
        // Emit's result is not passed on, so a caller has to look for errors in the returned text
        // before loading the image.
        if (image is not null)
            whole.Emit(image);
        // Sorted as text, not by position; the result is empty if there was nothing to say.
        return string.Join('\n', ofGenerator.Concat(others)
            .Where(diagnostic => diagnostic.Severity >= DiagnosticSeverity.Warning)
            .Select(diagnostic => diagnostic.ToString())
            .Order());
    }

    private sealed class ContentText(string path, string text) : AdditionalText
    {
        public override string Path => path;

        public override SourceText GetText(CancellationToken cancellationToken = default) => SourceText.From(text);
    }

    private sealed class Options : AnalyzerConfigOptionsProvider
    {
        public override AnalyzerConfigOptions GlobalOptions { get; } = new GameOptions();

        public override AnalyzerConfigOptions GetOptions(SyntaxTree tree) => GlobalOptions;

        public override AnalyzerConfigOptions GetOptions(AdditionalText textFile) => GlobalOptions;
    }

    private sealed class GameOptions : AnalyzerConfigOptions
    {
        /// <summary>
        /// The out value has to be set for every key; callers go by the result, which is true for
        /// just this one.
        /// </summary>
        public override bool TryGetValue(string key, out string value)
        {
            value = Folder;
            return key == "build_property.ContentFolder";
        }
    }
}
