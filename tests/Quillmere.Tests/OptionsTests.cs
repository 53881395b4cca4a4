/*
 * Gives WorkbenchOptions.Read lists of arguments, as a shell would pass them, and checks the
 * outcome. One test reads five options together and compares the properties they set; the other
 * expects a FormatException whose message contains the given words.
 */
using Quillmere.Workbench;

namespace Quillmere.Tests;

public sealed class OptionsTests
{
    [Test]
    public void All_of_them_together()
    {
        var options = new WorkbenchOptions();
        // "--drive" takes no value, so "--data" after it must be read as an option of its own. The
        // relative folder comes back as a full path.
        options.Read(["--drive", "--data", "saves", "--window", "1600x900", "--language", "German", "--now", "2026-03-29 23:59:30"]);

        Assert.That(options.Data, Is.EqualTo(Path.GetFullPath("saves")));
        Assert.That((options.Window, options.Language, options.Now, options.IsDriven), Is.EqualTo(((1600, 900), "German", new DateTime(2026, 3, 29, 23, 59, 30), true)));
    }

    /// <summary>
    /// The arguments are split at each space, so "--data " gives an empty second argument, which
    /// counts as a missing folder.
    /// </summary>
    [TestCase("--langauge German", "There is no option \"--langauge\"; near it: --language,")]
    [TestCase("save.json", "There is no option \"save.json\"")]
    [TestCase("--data", "After --data comes FOLDER")]
    [TestCase("--data --drive", "After --data comes FOLDER")]
    [TestCase("--data ", "After --data comes FOLDER")]
    [TestCase("--content nowhere", "There is no folder \"nowhere\"")]
    [TestCase("--window 1600", "\"1600\" is no size")]
    [TestCase("--window 0x900", "\"0x900\" is no size")]
    [TestCase("--language Klingon", "There is no language \"Klingon\", only English, French")]
    [TestCase("--now tomorrow", "\"tomorrow\" is no time")]
    [TestCase("--now 9999-12-31", "\"9999-12-31\" is no time")]
    [TestCase("--demo Widget", "near it: Widgets")]
    public void What_cannot_be_understood_is_said(string arguments, string said) =>
        Assert.That(() => new WorkbenchOptions().Read(arguments.Split(' ')), Throws.TypeOf<FormatException>().With.Message.Contains(said));
}
