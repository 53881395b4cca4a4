/*
 * Fills one panel from the current records and the other from the figures that
 * StorageManager.LoadUserBaseData fetched. A click replaces nothing yet; it passes the chosen side
 * to UIStorageConfirmLogic.
 */
using System.Globalization;
using CorvellGame;

namespace Quillmere;

/// <summary>Shows the island on this computer beside the copy on the server; the player chooses one.</summary>
public sealed class UIStorageDiffLogic : UIStorageDiff
{
    private OrderedDictionary<string, string> _remote = [];

    public static UIStorageDiffLogic Create(OrderedDictionary<string, string> remoteData)
    {
        UIStorageDiffLogic window = CreateUI<UIStorageDiffLogic>(CoreUILayer.Notice);
        window._remote = remoteData;
        return window;
    }

    protected override void OnCreate()
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        m_Local.Show(Number(LevelManager.Instance.GetUserLevel()), Number(user.exp), Number(user.coin), Number(user.crystal));
        m_remote.Show(Remote("level"), Remote("exp"), Remote("coin"), Remote("crystal"));
        // A level of -1 leaves the stored one alone. StoreUserData compares against it: with 12
        // stored, an island of level 11 is not uploaded automatically, one of level 12 is.
        int level = Utils.ParserInt(Remote("level"), -1);
        if (level >= 0)
            DataUser.Instance.SetSaveLevel(level);
    }

    /// <summary>
    /// Any button but LocalBtn counts as Remote.
    /// </summary>
    protected override void OnClick(string name) =>
        Windows.StorageConfirm(name == Buttons.LocalBtn ? UIStorageConfirmLogic.Local : UIStorageConfirmLogic.Remote).Open();

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Empty if the server does not say.</summary>
    private string Remote(string figure) => _remote.GetValueOrDefault(figure, "");
}
