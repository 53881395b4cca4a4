/*
 * Cuts a music file off behind its second Ogg page and checks that VorbisLoop throws on reading
 * it, where no sound follows the head.
 */
using Engine.Assets;
using Engine.Backends;

namespace Engine.Tests.Backends;

public sealed class VorbisLoopTests : StageTests
{
    /// <summary>The sound thread would begin it anew for ever, and the game could not end.</summary>
    [Test]
    public void A_file_that_breaks_off_after_its_head_is_refused()
    {
        const int PagesOfHead = 2;
        Music.Play("quillmere");
        byte[] music = File.ReadAllBytes(Stage.Backend.Sounds[0].File);
        int head = 0;
        // Each search starts one byte past the last page mark, so it finds the next one. After two
        // rounds head is where the third page begins, and the cut keeps just the first two.
        for (int i = 0; i < PagesOfHead; i++)
            head += 1 + music.AsSpan(head + 1).IndexOf("OggS"u8);
        string file = Path.GetTempFileName();
        File.WriteAllBytes(file, music[..head]);

        using (var loop = new VorbisLoop(file))
            Assert.That(() => loop.Read(new float[100]), Throws.TypeOf<InvalidDataException>());
        File.Delete(file);
    }
}
