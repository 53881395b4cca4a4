using System.Numerics;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows what the game found wrong with itself, one text after the other.</summary>
public sealed partial class AssertDialog : UIPart, ITakesEscape
{
    private readonly List<string> m_txtArray = [];
    private int m_txtIdx;

    /// <summary>Shows a text, after those that are waiting. One that was added since the dialog opened is not shown again.</summary>
    public static void AssertMessageBox(string text)
    {
        SceneObject layer = LayerManager.Instance.GetLayer(CoreUILayer.Notice);
        AssertDialog dialog = layer.GetAll<AssertDialog>() is [AssertDialog shown, ..] ? shown : Templates.Make("Parts/AssertDialog", layer).Require<AssertDialog>();
        if (dialog.m_txtArray.Contains(text))
            return;
        dialog.m_txtArray.Add(text);
        dialog.Refresh();
    }

    public void OnEscape() => Next();

    protected override void OnClick(string name) => Next();

    private void Next()
    {
        m_txtIdx++;
        if (m_txtIdx == m_txtArray.Count)
        {
            Host.Destroy();
            return;
        }
        Refresh();
        m_Texts.Position = new Vector2(0, 1);
    }

    private void Refresh()
    {
        m_Title.Text = "Assert";
        m_Content.Text = m_txtArray[m_txtIdx];
    }
}
