/*
 * Checks that sound files are decoded to the right 16-bit samples. The WAV test builds a file byte
 * by byte, once whole and once with a wrong header, which must end in InvalidDataException. The
 * Vorbis test decodes a sound of the game a second time with NVorbis and compares the two results.
 */
using Engine.Assets;
using Engine.Backends;
using NVorbis;

namespace Engine.Tests.Backends;

public sealed class DecodedSoundTests : StageTests
{
    private const int Rate = 8000;

    /// <summary>Sounds from a server are WAV files, and may be anything.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void A_wave_is_read(bool isWhole)
    {
        // Two moments of two channels each, with the lowest value a sample can have among them.
        short[] samples = [0, short.MinValue, 16384, 0];
        string file = Path.ChangeExtension(Path.GetTempFileName(), ".wav");
        using (var writer = new BinaryWriter(File.Create(file)))
        {
            writer.Write("RIFF"u8);
            // The size of all that follows this field: 36 bytes of header and 8 of samples, 44 in
            // all.
            writer.Write(36 + (2 * samples.Length));
            // Both texts are eight bytes long, so the rest of the header stays in its place and
            // the wrong name is the one difference.
            writer.Write(isWhole ? "WAVEfmt "u8 : "nonsense"u8);
            writer.Write(16);
            writer.Write((short)1);
            writer.Write((short)2);
            writer.Write(Rate);
            // Bytes per second: two channels of two bytes make 4 for each moment, the value
            // written next, so 32000.
            writer.Write(4 * Rate);
            writer.Write((short)4);
            writer.Write((short)16);
            writer.Write("data"u8);
            writer.Write(2 * samples.Length);
            foreach (short sample in samples)
                writer.Write(sample);
        }

        if (isWhole)
        {
            var sound = DecodedSound.Read(file);
            Assert.That((sound.Rate, sound.Channels), Is.EqualTo((Rate, 2)));
            Assert.That(sound.Samples, Is.EqualTo(samples));
        }
        else
        {
            Assert.That(() => DecodedSound.Read(file), Throws.TypeOf<InvalidDataException>());
        }
        File.Delete(file);
    }

    [Test]
    public void A_sound_is_whole_and_as_loud_as_its_file()
    {
        // Played just to learn from the backend which file belongs to the name.
        Sounds.Play("level_up");
        string file = Stage.Backend.Sounds[0].File;
        using var reader = new VorbisReader(file);
        // TotalSamples counts the samples of one channel, so the room needed is that times the
        // channels.
        float[] written = new float[reader.TotalSamples * reader.Channels];
        int length = reader.ReadSamples(written, 0, written.Length);

        float[] played = Array.ConvertAll(DecodedSound.Read(file).Samples, static sample => (float)sample / short.MaxValue);

        // Rounding to 16 bits may cost up to one step. The lengths are compared as well, so a
        // sound cut short fails.
        Assert.That(played, Is.EqualTo(written[..length]).Within(1f / short.MaxValue));
    }
}
