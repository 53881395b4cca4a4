/*
 * Checks that common letters are painted ahead of their use, and that the letters of four
 * languages are covered by two faces. The first test has to keep running frames until EarlyLetters
 * is done.
 */
using Engine.Assets;
using Engine.Drawing;
using Engine.Drawing.Text;
using Engine.Testing;

namespace Engine.Tests.Drawing.Text;

public sealed class EarlyLettersTests
{
    [Test]
    public void The_usual_letters_are_there_before_a_text_needs_them()
    {
        using var stage = new Stage();
        Fonts.Prepare();
        EarlyLetters early = World.Current.Service<EarlyLetters>();
        // The frame is part of the polled condition, so that the work goes on between the checks;
        // after 20 seconds the test fails.
        Assert.That(() => { stage.Frame(); return early.IsAtWork; }, Is.False.After(20).Seconds.PollEvery(10));

        Letters letters = World.Current.Service<Letters>();
        Font caption = World.Current.Service<FontList>().Get("caption");
        var needed = "Free 1:30".Where(letter => letter != ' ').Select(letter => LetterKey.Outline(caption.FaceFor(letter), letter, caption.Size, caption));
        Assert.That(needed, Is.All.Matches<LetterKey>(key => letters.Has(key)));
    }

    [TestCase("English")]
    [TestCase("French")]
    [TestCase("German")]
    [TestCase("Portuguese")]
    public void The_usual_letters_do_not_need_the_large_Chinese_font(string language)
    {
        using var stage = new Stage();
        // Set before Texts.Letters is read, since that depends on the language.
        Texts.Language = language;
        IEnumerable<Face> faces = World.Current.Service<FontList>().All.SelectMany(font => Texts.Letters.Select(font.FaceFor)).Distinct();
        // FaceFor picks a face for each letter, so one letter that needed a third face would make
        // this 3.
        Assert.That(faces.Count(), Is.EqualTo(2));
    }
}
