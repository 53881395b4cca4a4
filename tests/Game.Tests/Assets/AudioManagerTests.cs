/*
 * Drives the game's audio on a simulated stage and checks which files reach its backend, which of
 * them have stopped and how the volume moves. Each test builds its own Stage, asks for sounds or
 * music, and then reads the list of sounds that the backend has kept. Fades need time, so those
 * tests either run frames on the stage or step the fade by hand.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Quillmere;

namespace Game.Tests.Assets;

public sealed class AudioManagerTests
{
    [Test]
    public void SoundsAreSilentWhileLoading()
    {
        using var stage = new Stage();
        AudioManager.SetLoadingSound(true);
        AudioManager.PlaySound("button_click");
        AudioManager.SetLoadingSound(false);
        AudioManager.PlaySound("BoxOpen");

        Assert.That(stage.Backend.Sounds.Select(sound => Path.GetFileName(sound.File)), Is.EqualTo(["BoxOpen.ogg"]));
    }

    [Test]
    public void MusicGoesOnWhenItIsAskedForAgain()
    {
        using var stage = new Stage();
        AudioManager.PlayMusic("quillmere");
        Music.Pause();
        Music.Resume();
        AudioManager.PlayMusic("quillmere");
        AudioManager.PlayMusic("blossom_holm");

        // Two entries for three requests: the repeated one neither started a second sound nor
        // stopped the first, and the other title stopped it.
        Assert.That(stage.Backend.Sounds.Select(sound => sound.IsStopped), Is.EqualTo([true, false]));
        Assert.That(Music.Current, Is.EqualTo("blossom_holm"));
    }

    [Test]
    public void A_sound_can_be_played_by_its_file()
    {
        using var stage = new Stage();
        AudioSourcePool.Instance.PlaySound("BoxOpen.ogg");
        AudioSourcePool.Instance.PlaySound("");
        DataSetting.Instance.SetGameSound(false);
        AudioSourcePool.Instance.PlaySound("CoinFly.ogg");

        Assert.That(stage.Backend.Sounds.Select(sound => Path.GetFileName(sound.File)), Is.EqualTo(["BoxOpen.ogg"]));
    }

    [Test]
    public void The_music_of_a_scene_fades_in_tenths()
    {
        using var stage = new Stage();
        GameMusic music = AddMusic();
        stage.Frame();
        Assert.That((Music.Current, GameMusic.instance), Is.EqualTo(("quillmere", music)));
        // From 1 the volume drops by 0.1 a step to 0.4, then lands on 0.35 instead of overshooting
        // to 0.3. The fade yields once more after it has arrived, hence the doubled last value.
        Assert.That(Volumes(music.ChangeVolume(0.35f, isMute: false)), Is.EqualTo([0.9f, 0.8f, 0.7f, 0.6f, 0.5f, 0.4f, 0.35f, 0.35f]).Within(0.001f));

        Assert.That(Volumes(music.ChangeVolume(1, isMute: false)), Is.EqualTo([0.45f, 0.55f, 0.65f, 0.75f, 0.85f, 0.95f, 1, 1]).Within(0.001f));

        static List<float> Volumes(IEnumerator<Wait> fade)
        {
            List<float> volumes = [];
            // Stepping the enumerator by hand ignores the waits it yields, so no stage time has to
            // pass between two readings.
            while (fade.MoveNext())
                volumes.Add(Music.Volume);
            return volumes;
        }
    }

    [Test]
    public void The_music_of_a_scene_ends_also_if_it_is_stopped_while_it_comes()
    {
        using var stage = new Stage();
        GameMusic music = AddMusic();
        stage.Frame();
        music.StopMusic();
        stage.Run(0.5f);
        music.PlayMusic(isGame: true);
        stage.Run(0.2f);
        // A volume still below 1 proves that the next stop comes in the middle of the fade.
        Assert.That((Music.Current, Music.Volume < 1), Is.EqualTo(("blossom_holm", true)));

        music.StopMusic();
        stage.Run(1.5f);

        Assert.That(stage.Backend.Sounds.Select(sound => sound.IsStopped), Is.EqualTo([true, true]));
    }

    private static GameMusic AddMusic()
    {
        // The titles must be set before the next frame, since that is when the normal one begins
        // to play.
        GameMusic music = new SceneObject("music").Add<GameMusic>();
        (music.acNormal, music.acGame) = ("quillmere", "blossom_holm");
        return music;
    }
}
