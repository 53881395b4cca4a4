using CorvellGame;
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

        for (int id = 1; id <= 4; id++)
            GameManager.Instance.ShowTip(id);

        Assert.That(shown, Is.EqualTo([Texts.Get("tips.2"), "as it stands"]));
    }
}
