/*
 * Checks labels by their pixels, by their measured size and by the letters that were painted for
 * them. IsPainted asks Letters whether an M exists at a given pixel size, which tells sharp text
 * from text that is merely scaled. The window has ten units to a pixel unless a test changes the
 * camera, so a FontSize of 200 needs letters of 20 pixels. Make gives the label its box and its
 * text, and ReadTexts supplies translations.
 */
using System.Numerics;
using Engine.Assets;
using Engine.Drawing;
using Engine.Drawing.Text;
using Engine.Testing;
using Engine.UI;

namespace Engine.Tests.Drawing.Text;

public sealed class LabelTests : DrawingTests
{
    [Test]
    public void Letters_lie_over_all_outlines_and_fade_with_them()
    {
        Label label = Make("ll", 1000);
        label.Font = "caption";
        label.FontSize = 600;
        string[] rows = Seen(left: 60, bottom: 50, width: 72, height: 1);
        // If the outline of the second letter were drawn over the first, it would cut into the
        // white run there.
        Assert.That(rows[0], Does.Match("^[.?]+w+[?]+w+[?.]+$"), "white letters, each between its outline");

        label.Color = label.Color.WithAlpha(0);
        Assert.That(Seen(left: 60, bottom: 50, width: 72, height: 1)[0], Is.EqualTo(new string('.', 72)));
    }

    [Test]
    public void A_text_shrinks_until_it_fits_but_not_below_its_smallest_size()
    {
        Label label = Make("Wetterfahnen", 600);
        label.FontSize = 300;
        // The label is 600 wide and ends at 300, so paint at 400 means that the text is too long
        // for it.
        Assert.That(IsSeenAt(x: 400), "it overflows");
        label.SmallestSize = 20;
        Assert.That(IsSeenAt(x: 400), Is.False, "it fits");
        // The text would have to go below 280 to fit, so it stops there and still sticks out.
        label.SmallestSize = 280;
        Assert.That(IsSeenAt(x: 400), "it overflows again");

        // Looks at a strip two pixels wide and 28 high around the middle line; 96 is the middle of
        // the window in pixels.
        bool IsSeenAt(int x) => Seen(left: 96 + (x / 10), bottom: 40, width: 2, height: 28).Any(row => row.Contains('?') || row.Contains('w'));
    }

    [Test]
    public void A_text_that_wraps_makes_its_column_higher()
    {
        ColumnLayout column = new SceneObject("Column", UI).Add<ColumnLayout>();
        column.Host.Add<FitToContent>().Height = true;
        column.RectTransform.SizeDelta = new Vector2(300, 0);
        var label = new SceneObject("Label", column.Host).Add<Label>();
        label.Wrap = true;
        label.Text = "Jam";
        // One word gives the height of a single line. No frame runs in this test, so the size must
        // be right as soon as it is read.
        float line = column.RectTransform.Size.Y;
        label.Text = "Plum jam for all the neighbours of the island";
        Assert.That(column.RectTransform.Size.Y, Is.EqualTo(3 * line).Within(2));
        Assert.That(label.RectTransform.Size.X, Is.LessThanOrEqualTo(300));
    }

    [Test]
    public void A_text_with_a_key_follows_the_language_and_so_does_its_size()
    {
        // The columns follow Texts.Languages. The empty one leaves the second language without a
        // text, and German is the third.
        ReadTexts($"key\t{string.Join('\t', Texts.Languages)}\njar\tJar\t\tMarmeladenglas");
        Label label = Make("", 0);
        label.Host.Add<FitToContent>().Width = true;
        label.Key = "jar";
        float before = label.RectTransform.Size.X;
        Texts.Language = "German";
        Assert.That(label.Text, Is.EqualTo("Marmeladenglas"));
        Assert.That(label.RectTransform.Size.X, Is.GreaterThan(2 * before));

        // Setting Text cuts the tie to the key, so the next change of language must leave it
        // alone.
        label.Text = "Jam";
        Texts.Language = "English";
        Assert.That(label.Text, Is.EqualTo("Jam"), "a text that was set stays");
    }

    [Test]
    public void A_missing_letter_is_named_once()
    {
        var lines = new List<string>();
        // Listening has to begin before the label is made, or an early message would be lost.
        Log.Written.Listen(line => lines.Add(line.Text));
        // The letter occurs twice and another frame follows, yet one message is expected.
        Make("Jam \u0e01\u0e01", 900);
        Stage.Frame();
        Assert.That(lines, Is.EqualTo(new[] { "No font has the letter \"\u0e01\" (U+0E01)." }));
    }

    [Test]
    public void Letters_are_kept_while_a_text_is_scaled_and_sharp_once_it_rests()
    {
        Label label = Make("M", 900);
        label.FontSize = 200;
        Stage.Frame();
        for (int i = 0; i < 10; i++)
        {
            label.Transform.SetScale(1 + (i * 0.1f));
            Stage.Frame();
        }
        // The scale has gone from 1 to 1.9, which would ask for 20 to 38 pixels. While it changes,
        // only the first size may exist.
        Assert.That((IsPainted(20), IsPainted(30), IsPainted(38)), Is.EqualTo((true, false, false)));
        Stage.Run(0.1f);
        Assert.That(IsPainted(38));
    }

    [TestCase(0.05f)]
    [TestCase(0.6f)]
    public void A_text_that_pops_in_is_painted_for_its_full_size_from_the_start(float first)
    {
        Label label = Make("M", 900);
        label.FontSize = 200;
        label.Transform.SetScale(first);
        Stage.Frame();
        // A scale of 0.6 would ask for 12 pixels, but the letters must be made for the full 20 at
        // once.
        Assert.That((IsPainted(20), IsPainted(20 * first)), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_text_on_the_board_is_sharp_while_its_bubble_pops_in_and_while_it_breathes_also_after_a_zoom()
    {
        UI.Require<Canvas>().Camera = Camera.Main;
        Camera.Main.Size = 432; // Eight units are a pixel.
        Label label = Make("M", 900);
        label.FontSize = 160;
        label.Transform.SetScale(0.4f);
        Stage.Frame();
        // At eight units to a pixel, 160 units are 20 pixels. The scale of 0.4 would ask for 8.
        Assert.That((IsPainted(20), IsPainted(8)), Is.EqualTo((true, false)));

        // Half the size means four units to a pixel, so the same text now needs 40.
        Camera.Main.Size /= 2;
        for (int i = 0; i < 10; i++)
        {
            // The scale changes in each of these frames, so the text never rests; the sharper
            // letters must come all the same.
            label.Transform.SetScale(1 + (i * 0.001f));
            Stage.Frame();
        }
        Assert.That(IsPainted(40));
    }

    [Test]
    public void Texts_that_rest_move_fade_and_grow_leave_no_garbage()
    {
        Label label = Make("Take <sprite name=img_coin> <font=title>250</font> 金币", 900);
        int turn = 0;
        Assert.That(Garbage.Of(() => Stage.Run(0.5f)), Is.Zero, "at rest");
        Assert.That(Garbage.Of(() =>
        {
            for (int i = 0; i < 30; i++)
            {
                // The remainders by 7, 5 and 3 do not keep step, so place, scale and opacity meet
                // in a new combination in each of the 30 frames.
                turn++;
                label.Transform.LocalPosition = new Vector2(turn % 7, 0);
                label.Transform.SetScale(1 + (turn % 5 * 0.1f));
                label.Color = label.Color.WithAlpha(turn % 3 * 0.5f);
                Stage.Frame();
            }
        }), Is.Zero, "in motion");
    }

    private static bool IsPainted(float pixels)
    {
        Font font = World.Current.Service<FontList>().Get("body");
        Letters letters = World.Current.Service<Letters>();
        // Letters are kept apart by their shift within a pixel, and any one of those steps counts.
        return Enumerable.Range(0, LetterKey.Steps).Any(shift => letters.Has(LetterKey.Fill(font.FaceFor('M'), 'M', pixels, shift)));
    }

    private static void ReadTexts(string table)
    {
        GameFolders folders = World.Current.Folders;
        string folder = Directory.CreateTempSubdirectory("quillmere-texts-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, "texts"));
        File.WriteAllText(Path.Combine(folder, "texts", "jars.tsv"), table);
        World.Current.Folders = folders with { Source = folder };
        // Find makes the table be read while the Source folder still points to it. Only then may
        // the folders be put back and the files deleted.
        Texts.Find("jar");
        World.Current.Folders = folders;
        Directory.Delete(folder, recursive: true);
    }

    private Label Make(string text, float width)
    {
        var label = new SceneObject("Label", UI).Add<Label>();
        label.RectTransform.Size = new Vector2(width, 1000);
        label.Text = text;
        return label;
    }
}
