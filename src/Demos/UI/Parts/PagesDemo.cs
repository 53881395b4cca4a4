/*
 * Fills a scroll view of pages from a table and checks it by dragging and by letting it turn on
 * its own. Build makes the template, sets the page count and only then gives each page its title
 * and rows through Fill. The steps build on one another: the first leaves the second page current,
 * and the next two start from there.
 */
using System.Numerics;
using CorvellGame;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere.Demos;

/// <summary>Three pages of pieces, with titles and dots.</summary>
public sealed class PagesDemo : Demo
{
    /// <summary>
    /// Entry i belongs to page i. Levels counts from 1, so "PR_C" with 4 shows PR_C1 to PR_C4.
    /// </summary>
    private static readonly (string Title, string Chain, int Levels)[] Chains =
    [
        ("window.codex.tab.buildings", "A", 7),
        ("window.codex.tab.treasures", "Soft", 8),
        ("window.codex.tab.plants", "PR_C", 4),
    ];

    private UIScrollRectController Pages => Stage.Find<UIScrollRectController>("Pages");

    protected override void Build()
    {
        Templates.Make("Prefabs/Demos/Pages");
        Pages.SetMaxPageNum(Chains.Length);
        for (int i = 0; i < Chains.Length; i++)
        {
            Pages.titles[i].Key = Chains[i].Title;
            Fill(Pages.GetPages()[i], Chains[i].Chain, Chains[i].Levels);
        }
    }

    protected override void Steps()
    {
        Step("turns the page", () =>
        {
            Stage.Drag("View", Stage.Where("View") - new Vector2(200, 0));
            Assert.That(Stage.Text("Pages/Title"), Is.EqualTo(Texts.Get(Chains[1].Title)));
        });
        Step("scrolls it", () =>
        {
            // Only the current page, index 1, may move up; its neighbours must stay at 0 or below.
            Stage.Drag("View", Stage.Where("View") + new Vector2(0, 200));
            Assert.That(Pages.GetPages().Select(page => page.AnchoredPosition.Y > 0), Is.EqualTo([false, true, false]));
        });
        Step("turns by itself", () =>
        {
            Pages.StartAutoScroll(2);
            // Slightly longer than the 2 given above, so one turn, from index 1 to 2, is over.
            Stage.Run(2.1f);
            Assert.That(Pages.currentPageIndex, Is.EqualTo(2));
        });
    }

    private static void Fill(RectTransform page, string chain, int levels)
    {
        for (int i = 0; i < page.Children.Count; i++)
        {
            SceneObject row = page.Children[i].Host;
            // Set in both directions. Rows past the last level are hidden and skipped, so no
            // sprite or text is looked up for them.
            row.Active = i < levels;
            if (!row.Active)
                continue;
            row.Child("Contents/Icon").Host.Require<Image>().Sprite = Sprites.Get($"{chain}{i + 1}");
            row.Child("Contents/Name").Host.Require<Label>().Key = $"piece.name.{chain}{i + 1}";
        }
    }
}
