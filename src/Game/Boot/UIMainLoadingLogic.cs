using System.Globalization;
using System.Numerics;
using Engine;
using Engine.Motion;
using Quillmere;

namespace CorvellGame;

/// <summary>
/// Shows the title picture while an island is being built, and a bar that hurries up once it stands. Meanwhile the game is
/// silent.
/// </summary>
public sealed class UIMainLoadingLogic : UIMainLoading
{
    private const float BarHeight = 92;
    private const float FirstWidth = 105.2f;
    private const float MaxWidth = 710;
    private const float SecondsBeforeBar = 0.3f;
    private const float SecondsOfBar = 6;
    private const float HurriesBy = 10;
    private const float SecondsAfterStart = 2;
    private const float SecondsBeforeQuests = 0.5f;

    private Tween? _growing;

    /// <summary>The player sails from one island to another. What waits then must not hide where he arrives.</summary>
    private bool _isTrip;

    /// <summary>Call it directly: the first loading window is up before the window manager is ready.</summary>
    public static UIMainLoadingLogic Create() => CreateUI<UIMainLoadingLogic>(CoreUILayer.Notice);

    /// <summary>The board is built: sound and play begin.</summary>
    public override void OnClose()
    {
        if (UIIsClose())
            return;
        AudioManager.SetLoadingSound(false);
        GameManager.Instance.CanUnlockCollection = true;
        AfterClose();
        QuestHandIn.PresentTheRest(SecondsBeforeQuests);
        AudioManager.PlayMusic(GameManager.Instance.GetCurrentActivityModel().Bgm);
        EventDefine.REMOVE_LOADING_PAGE.Send();
    }

    protected override void OnStart()
    {
        base.OnStart();
        GameManager.Instance.CanUnlockCollection = false;
        _isTrip = GameManager.Instance.enterGame;
        Listen(EventDefine.GAME_START, GameStart);
        Listen(EventDefine.LAND_GAME_START, GameStart);
        Listen(EventDefine.ON_CLOSE_MAINLOADING, OnClose);
        AudioManager.StopMusic();
        AudioManager.SetLoadingSound(true);
    }

    protected override void OnCreate()
    {
        m_Loading.RectTransform.Size = new Vector2(0, BarHeight);
        After(SecondsBeforeBar, () =>
        {
            m_Loading.RectTransform.Size = new Vector2(FirstWidth, BarHeight);
            _growing = m_Loading.RectTransform.SizeTo(new Vector2(MaxWidth, BarHeight), SecondsOfBar);
        });
        PiecePool.Instance.ResetCacheNow(isForce: true);
        EffectPool.Instance.ResetCacheNow(isForce: true);
        string now = Utils.TimeStampToDateTime(Utils.GetTimeStamp()).ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture);
        TAEvent.SendUserProps(TAEventType.ONCE, TAEvent.FIRST_GAME_START_TIME, now);
        TAEvent.SendUserProps(TAEventType.SET, TAEvent.LAST_GAME_START_TIME, now);
        ShowUIAgeTips(false);
        // These two close the age panel, not the window: the board behind it is still half built.
        AddButtonClick(m_CloseBtn, OnAgeClosBtnClick);
        AddButtonClick(m_Mask, OnAgeClosBtnClick);
    }

    protected override void OnClick(string name) => OnAgeBtnClick();

    protected override void RemoveFromScene(float time) => Host.Destroy();

    protected override void OnFrame()
    {
        if (_isTrip)
            UIManager.Instance.HoldQueue(Time.Delta);
    }

    private void GameStart()
    {
        if (_growing is not null)
            _growing.Speed = HurriesBy;
        // Not AddTimer: the window must close even if its own timers were cleared.
        TimerManager.Add(SecondsAfterStart, _ =>
        {
            App.GiveBackMemory();
            OnClose();
            RushIsland.CallForLastOffer();
        });
    }

    private void OnAgeBtnClick() => ShowUIAgeTips(true);

    private void OnAgeClosBtnClick() => ShowUIAgeTips(false);

    private void ShowUIAgeTips(bool isShow) => m_UIAgeTips.Active = isShow;
}
