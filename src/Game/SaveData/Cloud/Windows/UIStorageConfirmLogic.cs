/*
 * Carries out the choice made in UIStorageDiffLogic. The source given to Create decides the order
 * of the two pictures and, on OverrideBtn, whether StorageManager uploads this island or downloads
 * the copy. The choice is then sent to the analytics and the windows that led to it are closed.
 */
using CorvellGame;

namespace Quillmere;

/// <summary>Asks once more before one island replaces the other.</summary>
public sealed class UIStorageConfirmLogic : UIStorageConfirm
{
    public const string Local = "local";
    public const string Remote = "remote";

    private string _source = "";

    /// <param name="source">The island that stays: <see cref="Local"/> or <see cref="Remote"/>.</param>
    public static UIStorageConfirmLogic Create(string source)
    {
        UIStorageConfirmLogic window = CreateUI<UIStorageConfirmLogic>(CoreUILayer.Notice);
        window._source = source;
        return window;
    }

    protected override void OnCreate()
    {
        // The island that stays is on the left: for Remote that is the cloud picture, with the
        // phone on the right.
        m_left.Sprite = SpritesManager.Instance.GetSpriteById(_source == Local ? "img_phone_data" : "img_cloud_data");
        m_right.Sprite = SpritesManager.Instance.GetSpriteById(_source == Local ? "img_cloud_data" : "img_phone_data");
    }

    protected override void OnClick(string name)
    {
        if (name != Buttons.OverrideBtn)
        {
            OnClose();
            return;
        }
        if (_source == Local)
        {
            // Cleared here too, because ForceStoreUserData returns before clearing it if the Force
            // switch is off.
            DataStorage.Instance.SetWaitingResumeStorage(false, false);
            StorageManager.Instance.ForceStoreUserData();
        }
        else
        {
            // This only starts the download, so the event below records the choice, not its
            // outcome.
            StorageManager.Instance.ResumeUserData();
        }
        var properties = new OrderedDictionary<string, object?> { ["select_type"] = _source };
        WalletAnalytics.AddPlace(properties);
        TAEvent.SendEvent(TAEvent.USER_DATA_OVERRIDE, properties);

        UIManager.Instance.CloseUI(ModuleEnum.UIStorageConfirmLogic);
        UIManager.Instance.CloseUI(ModuleEnum.UIStorageDiffLogic);
        UIManager.Instance.CloseUI(ModuleEnum.UIRecoveryDataLogic);
    }
}
