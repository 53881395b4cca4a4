/*
 * Fills a ring of four bytes past its end and checks that reading it returns the newest bytes in
 * order and empties it.
 */
namespace Game.Tests.Core;

public sealed class LogBufferTests
{
    [TestCase("", "", TestName = "an empty buffer")]
    [TestCase("12", "12")]
    [TestCase("1234", "1234", TestName = "a full buffer")]
    [TestCase("123456", "3456", TestName = "the oldest make room")]
    [TestCase("12345678", "5678", TestName = "twice round")]
    public void TheNewestBytesAreKept(string written, string kept)
    {
        var buffer = new LogBuffer(4);
        buffer.EnQueue(written);
        Assert.That((buffer.Count(), buffer.IsFull(), buffer.IsEmpty()), Is.EqualTo((kept.Length, kept.Length == 4, kept.Length == 0)));
        // The lengths used leave 0 or 2 when divided by four, so both flags are expected to be
        // false.
        Assert.That((buffer.IsTailTail(), buffer.IsHeadTail()), Is.EqualTo((written.Length % 4 == 3, false)));

        Assert.That(buffer.DeAllQueue(), Is.EqualTo(System.Text.Encoding.ASCII.GetBytes(kept)));
        buffer.EnQueue("9");
        Assert.That(buffer.DeAllQueue(), Is.EqualTo("9"u8.ToArray()), "it is empty after the first reading");
    }
}
