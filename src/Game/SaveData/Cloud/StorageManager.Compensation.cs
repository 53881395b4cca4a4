using System.Text.Json;
using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <content>Compensations, and the fresh start for a save that is too old.</content>
public sealed partial class StorageManager
{
    public const string CompensateKey = "compensate";
    public const int CrystalsForReset = 100;
    public const int EnergyForReset = 300;

    private const string ForceUpdateKey = "ForceUpdateData";
    private const int FirstLevelWithParcels = 3;
    private const float SecondsBeforeParcel = 1;
    private const int Tries = 4;

    private readonly HashSet<string> _queuedParcels = [];
    private List<int> _answeredRequests = [];

    /// <summary>The player was asked to start afresh and is owed a gift for it.</summary>
    public static bool IsOwedForReset => SaveCopy.Read(SaveCopy.Path)?.ContainsKey(CompensateKey) == true;

    /// <summary>
    /// Wipes all records for a fresh start and remembers that the player gets something for it. Then the game starts anew. On
    /// a full disk nothing happens, and the next start asks again.
    /// </summary>
    public void DeleteUserData()
    {
        var properties = new OrderedDictionary<string, object?>();
        WalletAnalytics.AddPlace(properties);
        TAEvent.SendEvent(TAEvent.NEW_VERSION, properties);

        if (!SaveCopy.Set(CompensateKey, "true"))
            return;
        GameSaveData.Instance.DeleteAndLock(kept: [Texts.LanguagePreference, TAEvent.DeviceIdKey]);
        RestartAfter(static () => File.Delete(SaveCopy.ArrivingPath));
    }

    /// <summary>Pays the gift for a fresh start. On a full disk it stays owed.</summary>
    public static void PayForReset()
    {
        if (IsOwedForReset && SaveCopy.Set(CompensateKey, null))
            new Payout([new("crystal", CrystalsForReset), new("energy", EnergyForReset)]).Pay(Define.CurrencyChangeType.RESETUSERDATA);
    }

    /// <summary>For the debug panel: offers a sample, which can be claimed once like any other.</summary>
    public void TestCompensationLogic() => QueueUnclaimed(Json.Read<List<CompensationObject>>(
        """[{"UniqueID":829,"CreateDate":20220628,"items":[{"id":"energy","num":999999},{"id":"crystal","num":9999999}]}]"""));

    private static T? Parse<T>(string text)
        where T : class
    {
        try
        {
            return text.Length == 0 ? null : Json.Read<T>(text);
        }
        catch (JsonException error)
        {
            Log.Warn($"A list of parcels cannot be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Reads parcel by parcel, because the list is written by hand and a slip in one must not hold back the others.</summary>
    private static List<CompensationObject> ParcelsIn(string text)
    {
        List<CompensationObject> parcels =
        [
            .. (Parse<List<JsonElement>>(text) ?? []).Where(entry => entry.ValueKind != JsonValueKind.Null)
                .Select(entry => Parse<CompensationObject>(entry.GetRawText())).OfType<CompensationObject>(),
        ];
        int nameless = parcels.RemoveAll(parcel => parcel.UniqueID.Length == 0);
        if (nameless > 0)
            Log.Warn($"{nameless} parcels have no id, so they would be paid at every start. They are left out.");
        return parcels;
    }

    private void OnGameStart()
    {
        if (Level < FirstLevelWithParcels)
            return;
        string deviceId = TAEvent.GetDeviceId();
        LoadCompensateUserData(deviceId);
        if (Settings.GiftServer.Length == 0)
            return;
        LoadCompensateBatchUserData(deviceId);
        ForceUserUploadData(deviceId);
    }

    /// <summary>Parcels for this computer alone.</summary>
    private void LoadCompensateUserData(string deviceId)
    {
        if (NetStorgae.GetUserCompensateUrl(deviceId) is { Length: > 0 } address)
            Run(Fetch(address, text => Offer(ParcelsIn(text))));
    }

    /// <summary>Parcels for several or for all.</summary>
    private void LoadCompensateBatchUserData(string deviceId) => FetchGift("gifts/GroupCompensation.json", text =>
    {
        foreach (CompensationObject parcel in ParcelsIn(text))
        {
            if (parcel.IsFor(deviceId))
                Offer([parcel]);
        }
    });

    /// <summary>Requests of the support for a copy.</summary>
    private void ForceUserUploadData(string deviceId) =>
        FetchGift("uploads/ForceUploadData.json", text => AnswerRequest(Parse<ForceUserUploadObject>(text), deviceId));

    private static void FetchGift(string path, Action<string> use) => CorvellSDK.AssetDownloader.Instance.DownloadContent(Settings.GiftServer + path, 0, Tries - 1, use);

    private static IEnumerator<Wait> Fetch(string address, Action<string> use)
    {
        WebRequest request = WebRequest.Get(address);
        yield return Wait.Until(() => request.IsDone);
        if (request.Error.Length == 0)
            use(request.Text);
    }

    /// <summary>Shows the compensations that the player has not received yet. On an event island they wait for the next start.</summary>
    private void Offer(IEnumerable<CompensationObject> parcels)
    {
        if (GameManager.Instance.currentLandName == GameManager.MainLand)
            QueueUnclaimed(parcels);
    }

    private void QueueUnclaimed(IEnumerable<CompensationObject> parcels)
    {
        List<CompensationObject> fresh = [.. parcels.Where(parcel => !DataCompensation.Instance.IsExist(parcel.UniqueID) && _queuedParcels.Add(parcel.UniqueID))];
        if (fresh.Count > 0)
            Windows.Compensation(fresh).Push(isHideUI: false, priority: 1, delay: SecondsBeforeParcel);
    }

    private void AnswerRequest(ForceUserUploadObject? request, string deviceId)
    {
        if (request is null || _answeredRequests.Contains(request.UniqueID) || request.UserIDGroup?.Contains(deviceId) != true || !HasAccount || !IsReachable)
            return;
        if (!CopyRecords())
            return;
        Run(NetStorgae.Instance.PutFile(SaveCopy.Path, Figures(Level), Succeed, error => Log.Warn($"The copy that was asked for did not arrive: {error}")));

        void Succeed()
        {
            _answeredRequests.Add(request.UniqueID);
            SaveForceUploadDataList();
        }
    }

    private void SaveForceUploadDataList() => GameSaveData.Instance.Save(ForceUpdateKey, _answeredRequests);

    private void LoadForceUploadDataList() => _answeredRequests = GameSaveData.Instance.Load<List<int>>(ForceUpdateKey) ?? [];
}
