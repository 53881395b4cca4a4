/*
 * Tests the XXTEA cipher at two levels: on bare words against known vectors, and on byte texts,
 * where the length is enciphered along with the content. The helpers at the end turn hexadecimal
 * digits or words into the form that each level takes. Deciphering must restore the input, or
 * return null when key or length do not fit.
 */
using System.Buffers.Binary;
using System.Text;
using Quillmere;

namespace Game.Tests.Assets;

public sealed class XxteaTests
{
    /// <summary>
    /// Longer than the 16 letters that the cipher uses, so that the tests can vary the rest.
    /// </summary>
    private const string Key = "0123456789abcdefghijklmnopqrst";

    /// <summary>Published vectors of the cipher itself, as bytes.</summary>
    [TestCase("00000000000000000000000000000000", "0000000000000000", "ab043705808c5d57")]
    [TestCase("0102040810204080fffefcf8f0e0c080", "0000000000000000", "d1e78be2c746728a")]
    [TestCase("9e3779b99b9773e9b979379e6b695156", "ffffffffffffffff", "67ed0ea8e8973fc5")]
    [TestCase("ffffffffffffffffffffffffffffffff", "157c13a850ba5e57306d7791", "b2dc698fdbe5076110917e15")]
    [TestCase("aaaaaaaaaaaaaaaaaaaaaaaaaaaaaaaa", "0102040810204080fffefcf8f0e0c080", "c08d5f471ca45c1b06c500cb162bc4d9")]
    public void Enciphers_as_published(string key, string plain, string enciphered)
    {
        uint[] words = Words(plain);

        // Works in place, so the same array is then deciphered back.
        Xxtea.Encipher(words, Words(key));
        Assert.That(words, Is.EqualTo(Words(enciphered)));

        Xxtea.Decipher(words, Words(key));
        Assert.That(words, Is.EqualTo(Words(plain)));
    }

    /// <summary>A published vector of the form with bytes, where the last word is the length.</summary>
    [Test]
    public void Texts_are_enciphered_as_published()
    {
        byte[] enciphered = Xxtea.Encrypt(Encoding.UTF8.GetBytes("Hello World! 你好，中国！"), "1234567890");

        // The text has 31 bytes in UTF-8, filled up to 8 words. With the word for the length that
        // makes 36 bytes, or 48 letters in Base64. The key is shorter than 16 letters and has to
        // be filled up as well.
        Assert.That(Convert.ToBase64String(enciphered), Is.EqualTo("QncB1C0rHQoZ1eRiPM4dsZtRi9pNrp7sqvX76cFXvrrIHXL6"));
    }

    [Test]
    public void Texts_of_every_length_come_back()
    {
        byte[] text = Encoding.UTF8.GetBytes("[{\"Uid\":1}]");
        // Lengths from 0 to 11 cover the empty text, whole words and each possible remainder of a
        // word.
        for (int length = 0; length <= text.Length; length++)
            Assert.That(Xxtea.Decrypt(Xxtea.Encrypt(text.AsSpan(0, length), Key), Key), Is.EqualTo(text[..length]));
    }

    [Test]
    public void Only_the_first_16_letters_of_the_key_count()
    {
        byte[] enciphered = Xxtea.Encrypt("[]"u8, Key);

        Assert.That(Xxtea.Decrypt(enciphered, Key[..16] + "and then anything"), Is.EqualTo("[]"u8.ToArray()));
        // Here the first 16 letters differ, so the deciphered length makes no sense and the result
        // is null.
        Assert.That(Xxtea.Decrypt(enciphered, "another" + Key), Is.Null);
    }

    /// <summary>The last word must be the length of what fills the others, or nothing comes out.</summary>
    [TestCase(4u, false)]
    [TestCase(5u, true)]
    [TestCase(8u, true)]
    [TestCase(9u, false)]
    [TestCase(uint.MaxValue, false)]
    public void A_wrong_length_is_no_text(uint length, bool isText)
    {
        uint[] words = [0x64636261, 0x68676665, length];
        // Enciphers the words directly, since Encrypt would add the correct length itself. The
        // first 16 letters of the key make its four words.
        Xxtea.Encipher(words, Words(Convert.ToHexString(Encoding.UTF8.GetBytes(Key[..16]))));

        Assert.That(Xxtea.Decrypt(Bytes(words), Key) is not null, Is.EqualTo(isText));
    }

    /// <summary>
    /// Takes digits in multiples of eight, as a shorter last chunk would throw. The first byte is
    /// the lowest: "ab043705" becomes 0x053704ab.
    /// </summary>
    private static uint[] Words(string hexadecimal) =>
        [.. Convert.FromHexString(hexadecimal).Chunk(4).Select(word => BinaryPrimitives.ReadUInt32LittleEndian(word))];

    /// <summary>
    /// Reverses the conversion above on a little-endian machine, as BitConverter follows the
    /// machine's byte order.
    /// </summary>
    private static byte[] Bytes(uint[] words) => [.. words.SelectMany(BitConverter.GetBytes)];
}
