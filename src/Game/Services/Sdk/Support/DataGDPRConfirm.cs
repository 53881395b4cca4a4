namespace CorvellSDK;

/// <summary>The player's answer to the question of consent, as it is saved.</summary>
/// <param name="firstShow">He has not been asked yet.</param>
public sealed record GDPRConfirm(bool firstShow = true, bool agree = true);

/// <summary>Keeps the player's consent.</summary>
public sealed class DataGDPRConfirm : Singleton<DataGDPRConfirm>
{
    public const string GDPRConfirmName = "GDPRConfirm";

    private GDPRConfirm gdprConfirm = new();

    public bool GetGDPRFirstShow() => gdprConfirm.firstShow;

    public void SetGDPRFirstShow(bool firstShow) => Keep(gdprConfirm with { firstShow = firstShow });

    public bool GetGDPRAgreeState() => gdprConfirm.agree;

    public void SetGDPRAgreeState(bool agree) => Keep(gdprConfirm with { agree = agree });

    protected override void OnAdded() => Keep(GameSaveData.Load<GDPRConfirm>(GDPRConfirmName) ?? new());

    private void Keep(GDPRConfirm record) => GameSaveData.Save(GDPRConfirmName, gdprConfirm = record);
}
