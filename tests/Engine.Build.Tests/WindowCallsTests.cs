/*
 * Checks calls that open windows against the parameters of the window's Create method. The sample
 * declares a small UIManager and UIPantryLogic but no Windows class, so Windows.Pantry has to come
 * from the generator, with the defaults and the sprite check of Create. Each call is compiled
 * inside Test and must give either no message or the single expected one.
 */
namespace Engine.Build.Tests;

public sealed class WindowCallsTests
{
    /// <summary>
    /// Ends in the middle of the list, so it holds whatever is written for the parameters after
    /// scale.
    /// </summary>
    private const string Takes = "ENG011: UIPantryLogic.Create takes (int jars, Action? done = null, float scale = 0.5";

    /// <summary>
    /// An argument is judged by the parameter it would reach: 2 fits the float scale, null doesn't
    /// fit the int jars, and a sixth value is one too many. UICellarLogic has no class to compare
    /// with, and the contents of args are unknown while compiling, so both pass.
    /// </summary>
    [TestCase("Windows.Pantry(3, () => { }, icon: \"img_coin\").Open()", null)]
    [TestCase("Windows.Pantry(\"three\").Open()", "CS1503")]
    [TestCase("Windows.Pantry(3, icon: \"img_cion\").Open()", "ENG003")]
    [TestCase("Windows.Pantry(3)", "ENG010")]
    [TestCase("((Action)(() => Windows.Pantry(3)))()", "ENG010")]
    [TestCase("manager.OpenUI(ModuleEnum.UIPantryLogic, 3, null, 2)", null)]
    [TestCase("manager.OpenUI(ModuleEnum.UICellarLogic, 3)", null, TestName = "{m}(a number without a controller)")]
    [TestCase("manager.OpenUI(ModuleEnum.UIPantryLogic, args)", null, TestName = "{m}(arguments that are handed on)")]
    [TestCase("manager.OpenUI(ModuleEnum.UIPantryLogic)", Takes)]
    [TestCase("manager.OpenUI(ModuleEnum.UIPantryLogic, null, null)", "but gets (null, null)")]
    [TestCase("manager.OpenUI(ModuleEnum.UIPantryLogic, 3, null, 1, ModuleEnum.None, \"\", 6)", Takes)]
    [TestCase("manager.PushUI(ModuleEnum.UIPantryLogic, options: 1, \"three\")", "but gets (string); write Windows.Pantry(jars, done, scale, next, icon).Push()")]
    public void Only_a_call_that_opens_its_window_compiles(string call, string? error)
    {
        string said = new Compiler().With("pictures/pictures.json", "{\n\"img_coin\": {}\n}").Compile($$"""
            namespace Quillmere;
            public enum ModuleEnum { None, UIPantryLogic, UICellarLogic }
            public sealed record WindowOpening<T>(ModuleEnum Module, object?[] Args) { public void Open() { } }
            public sealed class UIManager
            {
                public void OpenUI(ModuleEnum module, params object?[] args) { }
                public void PushUI(ModuleEnum module, int options, params object?[] args) { }
            }
            public sealed class UIPantryLogic
            {
                public static UIPantryLogic Create(
                    int jars, Action? done = null, float scale = 0.5f, ModuleEnum next = ModuleEnum.UICellarLogic, [ContentName(ContentKind.Sprite)] string icon = "img_coin") => new();
                public static void Test(UIManager manager, object?[] args) { {{call}}; }
            }
            """);
        // Ruling out a line break rules out a second message.
        Assert.That(said, error is null ? Is.Empty : Does.Contain(error).And.Not.Contain("\n"));
    }
}
