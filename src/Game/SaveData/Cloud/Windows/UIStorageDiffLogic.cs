using System.Globalization;
using CorvellGame;

namespace Quillmere;

/// <summary>Shows the island on this computer beside the copy on the server; the player chooses one.</summary>
public sealed class UIStorageDiffLogic : UIStorageDiff
{
    private OrderedDictionary<string, string> _remote = [];

    public static UIStorageDiffLogic Create(OrderedDictionary<string, string> remoteData)
    {
        UIStorageDiffLogic window = CreateUI<UIStorageDiffLogic>("Prefabs/UI/UIStorageDiff", CoreUILayer.Notice);
        window._remote = remoteData;
        return window;
    }

    protected override void OnCreate()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        Show(m_Local, Number(LevelManager.Instance.GetUserLevel()), Number(user.exp), Number(user.coin), Number(user.crystal));
        Show(m_remote, Remote("level"), Remote("exp"), Remote("coin"), Remote("crystal"));
        int level = Utils.ParserInt(Remote("level"), -1);
        if (level >= 0)
            DataUser.Instance.SetSaveLevel(level);
    }

    protected override void OnClick(string name) =>
        Windows.StorageConfirm(name == "LocalBtn" ? UIStorageConfirmLogic.Local : UIStorageConfirmLogic.Remote).Open();

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    private void Show(UITarget panel, string level, string exp, string coins, string gems)
    {
        SetTextMesh(panel, level, "Level/Level");
        SetTextMesh(panel, exp, "exp/Text");
        SetTextMesh(panel, coins, "coin/Text");
        SetTextMesh(panel, gems, "crystal/Text");
    }

    /// <summary>Empty if the server does not say.</summary>
    private string Remote(string figure) => _remote.GetValueOrDefault(figure, "");
}
