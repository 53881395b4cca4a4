/*
 * Paints letters at a small and a large size and counts the holes in each, to catch outlines that
 * are filled wrongly. Holes floods the light pixels of a mask area by area, and the counts are
 * joined to one string with a digit for each letter.
 */
using Engine.Assets;
using Engine.Testing;

namespace Engine.Tests.Drawing.Text;

public sealed class LetterShapeTests
{
    /// <summary>A hole that is filled makes one too few; strokes that cancel each other where they cross make one too many.</summary>
    [TestCase("Baloo2", "012356789B%#R+xtf", "10000102122110000")]
    [TestCase("Nunito", "012356789B%#R+xtf", "10000102122110000")]
    [TestCase("NotoSansSC", "十口日田目井", "012431")]
    public void Letters_have_their_holes_and_no_others(string face, string letters, string holes)
    {
        using var stage = new Stage();
        var font = new FontFile($"fonts/{face}-ExtraBold.ttf");
        foreach (float size in new[] { 32, 90 })
            Assert.That(string.Concat(letters.Select(letter => Holes(font.Paint(letter, size, shift: 0.3f)!))), Is.EqualTo(holes), $"{letters} at size {size}");
    }

    /// <summary>Counts the light areas that the letter encloses.</summary>
    private static int Holes(LetterMask mask)
    {
        var seen = new HashSet<(int, int)>();
        int areas = 0;
        // Starts one pixel outside the mask, so that all light parts open to the outside join into
        // one area.
        for (int y = -1; y <= mask.Height; y++)
        {
            for (int x = -1; x <= mask.Width; x++)
                areas += Flood(x, y) ? 1 : 0;
        }
        // The surroundings are one of the areas and no hole.
        return areas - 1;

        bool Flood(int startX, int startY)
        {
            int before = seen.Count;
            var waiting = new Stack<(int X, int Y)>([(startX, startY)]);
            while (waiting.TryPop(out (int X, int Y) at))
            {
                if (!IsLight(at.X, at.Y) || !seen.Add(at))
                    continue;
                // Covers the pixel and its eight neighbours, so light areas that touch only at a
                // corner count as one. The pixel itself is dropped as already seen.
                for (int i = 0; i < 9; i++)
                    waiting.Push((at.X + (i % 3) - 1, at.Y + (i / 3) - 1));
            }
            return seen.Count > before;
        }

        // Inside the mask, less than half coverage is light. Outside, only a ring one pixel wide
        // is, which stops the flood.
        bool IsLight(int x, int y) => x >= 0 && x < mask.Width && y >= 0 && y < mask.Height
            ? mask.Pixels[(y * mask.Width) + x] < 128
            : x >= -1 && x <= mask.Width && y >= -1 && y <= mask.Height;
    }
}
