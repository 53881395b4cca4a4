/*
 * Tests tips from two sides: which text a row of the tips table sends out, and whether each tip
 * text fits its bubble in each language. The first test feeds a small table to the loader and
 * listens to the event that ShowTip sends. The second makes the real bubble and lets WindowCheck
 * look for faults.
 */
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Testing;
using Game.Tests.Assets;
using Quillmere;

namespace Game.Tests.UI;

public sealed class TipsTests
{
    [Test]
    public void ATipSaysWhatItsRowNames()
    {
        using var stage = new Stage();
        using var tables = new PackedTables(("Tips", """[{"Id":1,"LocalizationID":"tips.2","Tips":"unused"},{"Id":2,"Tips":"as it stands"},{"Id":3}]"""));
        Pelmor.Assets.Instance.Initialize(error => Assert.That(error, Is.Empty));
        TipsManager.Instance.LoadData();
        List<string> shown = [];
        EventDefine.SHOW_TIP.Listen(shown.Add);

        // Row 1 prefers its LocalizationID to its own text. Row 3 has no text and row 4 does not
        // exist, so neither sends anything.
        for (int id = 1; id <= 4; id++)
            GameManager.Instance.ShowTip(id);

        Assert.That(shown, Is.EqualTo([Texts.Get("tips.2"), "as it stands"]));
    }

    [Test]
    public void EachTipFitsItsBubbleInEachLanguage()
    {
        using var stage = new Stage();
        string texts = Path.Join(GameFolders.Find("", AppContext.BaseDirectory).Source, "texts");
        string[] keys = [.. Directory.EnumerateFiles(texts).SelectMany(File.ReadLines).Select(line => line.Split('\t')[0]).Where(key => key.StartsWith("tips.", StringComparison.Ordinal))];
        List<string> faults = [];
        foreach (string language in Texts.Languages)
        {
            Texts.Language = language;
            foreach (string key in keys)
            {
                UITipsLogic tip = UITipsLogic.Create(Texts.Get(key, 12));
                // Faults are gathered with key and language and asserted at the end, so one run
                // names them all.
                faults.AddRange(WindowCheck.Look(stage).Select(fault => $"{key} in {language}: {fault}"));
                tip.OnClose();
            }
        }
        Assert.That(faults, Is.Empty);
    }
}
