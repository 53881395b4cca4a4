/*
 * Checks how letters are packed into a page, and that a text looks the same after the stored
 * letters were thrown away. The first test uses a LetterPage alone; the second fills the shared
 * Letters of the world while a label is on screen.
 */
using Engine.Assets;
using Engine.Drawing;
using Engine.Drawing.Text;

namespace Engine.Tests.Drawing.Text;

public sealed class LettersTests : DrawingTests
{
    [Test]
    public void Letters_of_all_sizes_fill_their_page_and_none_covers_another()
    {
        var page = new LetterPage();
        var taken = new bool[LetterPage.Size, LetterPage.Size];
        // The fixed seed gives the same sizes in each run.
        var random = new Random(1);
        int pixels = 0;
        // One refusal does not mean that the page is full, as a smaller letter may still fit. The
        // loop ends after 20 refusals in total.
        for (int misses = 0; misses < 20;)
        {
            int size = random.Next(12, 70);
            var letter = new LetterMask(0, 0, size / 2, size);
            if (page.Add(letter) is not { } place)
            {
                misses++;
                continue;
            }
            // The place comes as fractions of the page and is turned back into pixels to mark what
            // the letter covers.
            pixels += letter.Width * letter.Height;
            (int left, int top) = ((int)(place.X * LetterPage.Size), (int)(place.Y * LetterPage.Size));
            for (int y = top; y < top + letter.Height; y++)
            {
                for (int x = left; x < left + letter.Width; x++)
                {
                    Assert.That(taken[y, x], Is.False);
                    taken[y, x] = true;
                }
            }
        }
        Assert.That((float)pixels / taken.Length, Is.GreaterThan(0.6f), "the rest are their borders");
    }

    [Test]
    public void A_text_outlasts_the_letters_of_old_sizes()
    {
        Label label = new SceneObject("Label", UI).Add<Label>();
        label.Text = "Jam";
        label.FontSize = 500;
        string[] before = Seen(left: 0, bottom: 0, width: 192, height: 108);
        Letters letters = World.Current.Service<Letters>();
        Face face = World.Current.Service<FontList>().Get("body").Faces[0];

        // Each size makes a new key, and each mask is as large as allowed, so the room runs out
        // soon. Generation leaving 0 shows that the old letters are gone, and the frames keep the
        // label drawn meanwhile.
        for (int size = 1; letters.Generation == 0; size++)
        {
            letters.Add(LetterKey.Fill(face, 'M', size), new LetterMask(0, 0, LetterPage.Largest, LetterPage.Largest));
            Stage.Frame();
        }

        // Without this, two empty pictures would also be equal.
        Assert.That(before, Has.Some.Contains("?"));
        Assert.That(Seen(left: 0, bottom: 0, width: 192, height: 108), Is.EqualTo(before));
    }
}
