using Engine.Backends;

namespace Engine.Tests.Backends;

public sealed class DecodedSoundTests
{
    private const int Rate = 8000;

    /// <summary>Sounds from a server are WAV files, and may be anything.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void A_wave_is_read(bool isWhole)
    {
        short[] samples = [0, short.MinValue, 16384, 0];
        string file = Path.ChangeExtension(Path.GetTempFileName(), ".wav");
        using (var writer = new BinaryWriter(File.Create(file)))
        {
            writer.Write("RIFF"u8);
            writer.Write(36 + (2 * samples.Length));
            writer.Write(isWhole ? "WAVEfmt "u8 : "nonsense"u8);
            writer.Write(16);
            writer.Write((short)1);
            writer.Write((short)2);
            writer.Write(Rate);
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
            Assert.That(sound.Samples, Is.EqualTo([0f, -1, 0.5f, 0]));
        }
        else
        {
            Assert.That(() => DecodedSound.Read(file), Throws.TypeOf<InvalidDataException>());
        }
        File.Delete(file);
    }
}
