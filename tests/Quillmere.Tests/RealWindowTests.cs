/*
 * Starts the game as a process of its own on a virtual X screen, touches it with a real mouse, and
 * checks pictures, logs and exit codes. Most tests drive the workbench through RunningProgram,
 * which answers commands; the others start a program themselves and read its standard error. Where
 * a picture is judged, the same steps are repeated on a Stage inside the test process, and the two
 * pictures are compared pixel by pixel. Begin and End make and remove the screen and the folder
 * that the tests share.
 */
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Testing;
using Quillmere.Demos;
using StbImageSharp;

namespace Quillmere.Tests;

/// <summary>The whole way from a mouse to the pixels of a window. Everything else is tested without one.</summary>
[Platform("Linux"), Parallelizable]
public sealed class RealWindowTests
{
    /// <summary>
    /// Started without "--drive", so it takes no commands: the tests know it only by its standard
    /// error, its exit code and the files it leaves.
    /// </summary>
    private static string PlayersProgram => typeof(RunningGame).Assembly.Location;

    private VirtualScreen _screen = null!; // Set before the first test.
    /// <summary>
    /// Shared by the tests, so each uses names of its own in it.
    /// </summary>
    private string _folder = "";

    [OneTimeSetUp]
    public void Begin()
    {
        _screen = new VirtualScreen();
        _folder = Directory.CreateTempSubdirectory("quillmere-window-").FullName;
    }

    [OneTimeTearDown]
    public void End()
    {
        _screen.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Test]
    public void A_mouse_moves_what_it_touches_and_the_picture_is_that_of_the_stage()
    {
        string file = Path.Combine(_folder, "widgets.png");
        using var program = new RunningProgram(_screen, "--demo", "Widgets");
        program.Click("Choice3");
        // The mouse goes there in eight steps of 25 pixels, while the stage below jumps the whole
        // 200 at once. Both must end alike.
        program.Drag("Slider", new Vector2(200, 0));
        program.Do("wait 1");
        program.Do("picture " + file);
        program.Do("quit");
        // End comes before Log, which blocks until the program has closed its standard error.
        Assert.That(program.End(), Is.Zero, program.Log);

        // As large as the window, or the two pictures could not be compared byte by byte.
        using var stage = new Stage(RunningProgram.Width, RunningProgram.Height);
        _ = new DemoWindow(AllDemos.Make("Widgets"), stage);
        stage.Click("Choice3");
        stage.Press(stage.Where("Slider"));
        stage.MoveTo(stage.Where("Slider") + new Vector2(200, 0));
        stage.Release();
        stage.Run(1);
        Picture expected = stage.Backend.TakePicture();
        ImageResult seen = ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlueAlpha);
        Assert.That(PartThatDiffers(seen.Data, expected.Rgba), Is.LessThan(0.0005));
    }

    [Test]
    public void Hues_masks_and_meshes_look_as_on_the_stage()
    {
        string file = Path.Combine(_folder, "looks.png");
        using var program = new RunningProgram(_screen, "--demo", "Looks");
        program.Click("Step holds still");
        program.Do("wait 0.5");
        program.Do("picture " + file);
        program.Do("quit");
        Assert.That(program.End(), Is.Zero, program.Log);

        using var stage = new Stage(RunningProgram.Width, RunningProgram.Height);
        var demo = new DemoWindow(AllDemos.Make("Looks"), stage);
        stage.Click("Step holds still");
        // In the program the click is enough; here the test has to take the step itself. It does
        // so before the half second runs, so that both pictures show the same moment.
        demo.TakeChosenStep();
        stage.Run(0.5f);
        ImageResult seen = ImageResult.FromMemory(File.ReadAllBytes(file), ColorComponents.RedGreenBlueAlpha);
        Assert.That(PartThatDiffers(seen.Data, stage.Backend.TakePicture().Rgba), Is.LessThan(0.0005));
    }

    [Test]
    public void A_new_player_lands_and_makes_his_first_merge()
    {
        // The places are found on a stage in this process, before the program starts.
        string folder = FolderWithoutTimeServer("new");
        (Vector2 from, Vector2 to) = FirstDrag();
        using var program = new RunningProgram(_screen, "--data", folder, "--language", "English");
        program.Click("UIGuide3/NextBtn");
        program.WaitFor("UIHand");
        // On a busy computer a whole drag may fall between two frames, and then a player drags once more.
        for (int tries = 0; tries < 5 && program.Do("where UIGuide2_Friend").StartsWith("failed", StringComparison.Ordinal); tries++)
        {
            // Drag wants the way to go, not the place to reach. The loop ends as soon as the next
            // lesson's window can be found, or after five tries.
            program.Drag(from, to - from);
            program.Do("wait 4");
        }
        program.Click("UIGuide2_Friend/NextBtn");
        program.Do("quit");
        program.End();
        Assert.That(program.Log, Does.Contain("cur guide step = 4").And.Not.Contain("Error:"));
    }

    [Test]
    public void A_lost_window_ends_the_players_game_in_order()
    {
        string folder = FolderWithoutTimeServer("lost");
        var start = new ProcessStartInfo("dotnet", [PlayersProgram, "--data", folder, "--language", "German"]) { RedirectStandardError = true };
        using Process program = Process.Start(_screen.Show(start))!; // Only a shell starts nothing.
        // Null comes if the program ends early; the loop then stops too, and the checks below fail
        // instead of the test hanging.
        while (program.StandardError.ReadLine() is { } line && !line.Contains("cur guide step", StringComparison.Ordinal))
        {
            // Until the island stands.
        }
        RunningProgram.Mouse(_screen, "windowclose", "%1");
        // Holds only what came after the lines read above, and ends when the program closes its
        // side. Waiting for the exit first could block on a full pipe.
        string log = program.StandardError.ReadToEnd();
        program.WaitForExit();

        Assert.That(program.ExitCode, Is.Zero);
        Assert.That(log, Does.Contain("The window was lost"));
        // Both files must hold the language. One that is missing or cannot be read gives null,
        // which is not "German".
        Assert.That(new[] { "preferences.1", "preferences.2" }.Select(name => PreferenceFile.Read(Path.Combine(folder, name))?.Values["language"]), Has.All.EqualTo("German"));
    }

    /// <summary>A program may end while something is dragged from it over the game, which then answers nobody.</summary>
    [Test]
    public void An_error_about_another_window_does_not_end_it()
    {
        const nint Message = 33;
        const nint Bits = 32;
        const nint WindowThatIsGone = 99;
        using var program = new RunningProgram(_screen, "--demo", "Widgets");
        // Gives the game the focus, so that XGetInputFocus below returns its window.
        program.Mouse("windowfocus", "%1");
        // Xlib expects a C string, so the zero at the end is added by hand.
        nint desktop = XOpenDisplay(Encoding.ASCII.GetBytes(_screen.Name + '\0'));
        _ = XGetInputFocus(desktop, out nint window, out _);
        nint dragged = XInternAtom(desktop, [.. "XdndPosition\0"u8], 0);
        // Laid out as an XClientMessageEvent of 64-bit Linux, each field filling eight bytes. The
        // first value of its data is the window that drags, here one that does not exist. Eight
        // values and 16 zeros make 24, the size of a whole XEvent, which Xlib reads in full.
        _ = XSendEvent(desktop, window, 0, 0, [Message, 0, 0, 0, window, dragged, Bits, WindowThatIsGone, .. new nint[16]]);
        // Also sends what Xlib still holds back; without it the event might never leave this
        // process.
        _ = XCloseDisplay(desktop);

        program.Do("wait 1");
        // Do throws if the program has already ended, so an early end shows here or one line
        // above.
        program.Do("quit");
        Assert.That(program.End(), Is.Zero, program.Log);
    }

    [TestCase("DISPLAY", null, "needs a screen, and there is none here")]
    [TestCase("LIBGL_ALWAYS_INDIRECT", "1", "needs a graphics driver with OpenGL 3.3.\nNone was found", TestName = "the driver does not load")]
    public void Without_a_screen_or_driver_it_says_so(string variable, string? value, string reason)
    {
        ProcessStartInfo start = _screen.Show(new ProcessStartInfo("dotnet", [PlayersProgram]) { RedirectStandardError = true });
        // Set on what Show returns, so that this value is the last word.
        start.Environment[variable] = value;
        using Process program = Process.Start(start)!; // Only a shell starts nothing.

        // "   at " begins the lines of a .NET stack trace: the player should read a reason, not an
        // exception.
        Assert.That(program.StandardError.ReadToEnd(), Does.Contain("Quillmere " + reason).And.Not.Contain("   at "));
        program.WaitForExit();
        Assert.That(program.ExitCode, Is.EqualTo(1));
    }

    /// <summary>
    /// "none" is no driver, so the sound system itself fails. "disk" is one, and only its device
    /// cannot be opened.
    /// </summary>
    [TestCase("none", "has no sound system")]
    [TestCase("disk", "has no sound device")]
    public void Without_sound_it_says_so_once_and_goes_on(string driver, string reason)
    {
        var start = new ProcessStartInfo("dotnet", [RunningProgram.Assembly, "--drive", "--demo", "Widgets"]) { RedirectStandardInput = true, RedirectStandardError = true };
        start.Environment["SDL_AUDIO_DRIVER"] = driver;
        // This driver's device is a file, which cannot be opened there.
        start.Environment["SDL_AUDIO_DISK_OUTPUT_FILE"] = Path.Combine(_folder, "nowhere", "sound.raw");
        using Process program = Process.Start(_screen.Show(start))!; // As above.
        // Without further commands it ends.
        program.StandardInput.Close();

        string[] said = program.StandardError.ReadToEnd().Split('\n');
        program.WaitForExit();
        // Exactly one line may speak of the silence, and it must give the right reason.
        Assert.That(said.Where(line => line.Contains("The game is silent", StringComparison.Ordinal)), Has.One.Items.And.All.Contains(reason));
        Assert.That(program.ExitCode, Is.Zero);
    }

    /// <summary>For a game whose start does not wait for the time.</summary>
    private string FolderWithoutTimeServer(string name)
    {
        string folder = Directory.CreateDirectory(Path.Combine(_folder, name)).FullName;
        File.WriteAllText(Path.Combine(folder, Settings.FileName), """{"NtpServer":""}""");
        return folder;
    }

    /// <summary>From one piece to the other, in pixels, as the hand shows it. The first lesson holds the same view in every new game.</summary>
    private static (Vector2 From, Vector2 To) FirstDrag()
    {
        // Of the window's size, since the pixels of a cell depend on it.
        using var stage = new Stage(RunningProgram.Width, RunningProgram.Height) { Extras = null };
        Init.Start();
        while (!GameManager.Instance.enterGame)
            stage.Frame();
        stage.Run(3);
        stage.Click("UIGuide3/NextBtn");
        stage.Run(3);
        // Only after the first window is closed, and some time has passed, is the step with the
        // hand the current one.
        GuideStepObject step = GuideManager.Instance.curStepObject ?? throw new InvalidOperationException("No lesson runs.");
        return (PixelOf(step.HandStartPos), PixelOf(step.HandEndPos));

        // The hand's place is in board positions, not pixels: it is cut to whole numbers, turned
        // into a cell, then into a place in the world, and last into pixels.
        static Vector2 PixelOf(Vector2 place) => Camera.Main.ToScreen(BoardGrid.ToWorld(BoardGrid.ToCell(new PositionObject((int)place.X, (int)place.Y))));
    }

    /// <summary>Of all pixels, those in which an eye might see a difference.</summary>
    private static double PartThatDiffers(byte[] seen, byte[] expected)
    {
        // Each of red, green and blue may be off by 16 of 255; alpha is not compared.
        const int Visible = 16;
        Assert.That(seen, Has.Length.EqualTo(expected.Length));
        int count = 0;
        for (int i = 0; i < seen.Length; i += 4)
        {
            if (Math.Abs(seen[i] - expected[i]) > Visible || Math.Abs(seen[i + 1] - expected[i + 1]) > Visible || Math.Abs(seen[i + 2] - expected[i + 2]) > Visible)
                count++;
        }
        // Four bytes make a pixel. At 1600x900 there are 1,440,000, so the limit of 0.0005 is
        // reached at 720 differing pixels. Dividing by 4.0 keeps the fraction.
        return count / (seen.Length / 4.0);
    }

    /// <summary>
    /// The pointer it returns is what the other functions take as their display, until
    /// XCloseDisplay ends it.
    /// </summary>
    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(byte[] name);

    [DllImport("libX11.so.6")]
    private static extern int XGetInputFocus(nint display, out nint window, out int revertsTo);

    [DllImport("libX11.so.6")]
    private static extern nint XInternAtom(nint display, byte[] name, int onlyIfExists);

    /// <summary>
    /// An nint is as wide as a C long on 64-bit Linux, so the array can stand for the event.
    /// </summary>
    [DllImport("libX11.so.6")]
    private static extern int XSendEvent(nint display, nint window, int propagate, nint mask, nint[] sent);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint display);
}
