using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>Switches for trying out adverts, and a button that wipes everything that was saved.</summary>
public sealed partial class DevToolkit : UIPart
{
    private const string TestAd = "testAd";
    private const string TestDeviceHash = "testDeviceHash";

    /// <summary>Keeps what was set; it counts from the next start of the adverts on. An empty device leaves the old one.</summary>
    public void CommitData()
    {
        Preferences.Set(TestAd, m_tgForTest.IsOn ? 1 : 0);
        Preferences.Set(AdInit.TestAdmobBidding, m_tgAdmobBidding.IsOn ? 1 : 0);
        if (m_inputHash.Text.Length > 0)
            Preferences.Set(TestDeviceHash, m_inputHash.Text);
        Active = false;
    }

    /// <summary>Wipes the whole save without a question, and ends the game.</summary>
    public static void ClearCache()
    {
        GameSaveData.Instance.DeleteAndLock(kept: []);
        App.Quit();
    }

    protected override void OnFirstFrame()
    {
        m_tgForTest.IsOn = Preferences.GetInt(TestAd) == 1;
        m_tgAdmobBidding.IsOn = Preferences.GetInt(AdInit.TestAdmobBidding) == 1;
        m_inputHash.Text = Preferences.Get(TestDeviceHash);
    }

    protected override void OnClick(string name)
    {
        if (name == Buttons.btnCommit)
            CommitData();
        else if (name == Buttons.btnClear)
            ClearCache();
    }
}
