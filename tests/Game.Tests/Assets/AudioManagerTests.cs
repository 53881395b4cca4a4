using Engine.Assets;
using Engine.Testing;

namespace Game.Tests.Assets;

public sealed class AudioManagerTests
{
    [Test]
    public void SoundsAreSilentWhileLoading()
    {
        using var stage = new Stage();
        AudioManager.isLoading = true;
        AudioManager.PlaySound("button_click");
        AudioManager.isLoading = false;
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
        AudioManager.PlayMusic("quillmere_night");

        Assert.That(stage.Backend.Sounds.Select(sound => sound.IsStopped), Is.EqualTo([true, false]));
        Assert.That(Music.Current, Is.EqualTo("quillmere_night"));
    }
}
