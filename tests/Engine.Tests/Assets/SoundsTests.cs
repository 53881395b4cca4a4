/*
 * Checks the rules for sounds and music by the list of played sounds that the headless backend
 * keeps. Each entry stays in the list after its end, so a test can ask for its state later, which
 * Sound turns into a word.
 */
using Engine.Assets;
using Engine.Backends;

namespace Engine.Tests.Assets;

public sealed class SoundsTests : StageTests
{
    [Test]
    public void An_unknown_sound_is_named_once_and_harms_nobody()
    {
        // Three calls with the same unknown name, two for sounds and one for music, may give one
        // warning between them.
        var warnings = new List<string>();
        Log.Written.Listen(line => warnings.Add(line.Text));
        Sounds.Play("pling");
        Sounds.Play("pling");
        Music.Play("pling");
        Music.Pause();
        Music.Stop();
        Assert.That(Stage.Backend.Sounds, Is.Empty);
        Assert.That(warnings, Has.Count.EqualTo(1).And.Some.Contains("pling"));
    }

    [Test]
    public void The_same_sound_at_the_same_moment_is_heard_once()
    {
        Sounds.Play("place");
        // After 0.04 seconds the second "place" is swallowed, while "lift" plays as another sound.
        // At 0.05 seconds "place" is heard again.
        Stage.Run(0.04f);
        Sounds.Play("place");
        Sounds.Play("lift");
        Stage.Run(0.01f);
        Sounds.Play("place");
        Assert.That(Stage.Backend.Sounds.Select(sound => Path.GetFileNameWithoutExtension(sound.File)), Is.EqualTo(new[] { "place", "lift", "place" }));
    }

    [Test]
    public void New_music_ends_the_old_one_and_a_pause_holds_it()
    {
        Music.Play("quillmere");
        Music.Play("blossom_holm");
        Music.Pause();
        Assert.That(Stage.Backend.Sounds.Select(Sound), Is.EqualTo(new[] { "over", "holds" }));
        Music.Resume();
        Assert.That((Sound(Stage.Backend.Sounds[1]), Music.Current), Is.EqualTo(("plays", "blossom_holm")));
    }

    [Test]
    public void Silent_music_goes_on_after_a_pause()
    {
        Music.Play("quillmere");
        // Paused and silent is also how ended music looks, so this order could make Resume take it
        // for ended.
        Music.Volume = 0;
        Music.Pause();
        Music.Resume();
        Music.Volume = 1;
        Assert.That((Stage.Backend.Sounds[0].IsStopped, Stage.Backend.Sounds[0].Volume), Is.EqualTo((false, 1)));
    }

    /// <summary>
    /// A pause alone does not tell an ended piece from a held one; the volume does.
    /// </summary>
    private static string Sound(PlayedSound sound) => (sound.IsPaused, sound.Volume) switch
    {
        (true, 0) => "over",
        (true, _) => "holds",
        _ => "plays",
    };
}
