using System.Numerics;
using CorvellGame;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;
using Engine.UI;
using Quillmere.Tables;

namespace Quillmere;

/// <summary>Lets what the player gained fly to its counter, which grows as the icons land.</summary>
public sealed partial class AnimateManager : Singleton<AnimateManager>
{
    private const int Icons = 6;
    private const float SecondFlightWaits = 0.16f;
    private const float AboveButton = 35;

    private readonly Queue<CurrencyAnimateObject> _currencyQueue = new();
    private readonly List<CurrencyAnimateObject> _animateQueue = [];
    private FlightTuning _tuning = new();
    private TemplatePool? _currencyPool;

    private static DataUserSave User => DataUser.Instance.dataUserSave;

    /// <summary>Over all windows, and its middle is that of the screen.</summary>
    private static Transform FlyLayer => LayerManager.Instance.GetTransformLayer(CoreUILayer.Guide);

    private TemplatePool CurrencyPool => _currencyPool ?? throw new InvalidOperationException("Nothing can fly before AnimateManager.Init.");

    public void Init()
    {
        _tuning = GameTables.AnimationData.Row();
        SceneObject icon = Templates.Make("Prefabs/UI/UICurrencyAnimate", Host);
        icon.Active = false;
        _currencyPool = new TemplatePool(icon, Transform, maxCount: 10);
    }

    /// <summary>A gain sets off in the next frame, once the island is shown.</summary>
    /// <param name="currency">What.</param>
    /// <param name="amount">How much. It is in the wallet already.</param>
    /// <param name="startPos">The place on the screen, in the units of windows.</param>
    /// <param name="isUIAnimate">It comes out of a window.</param>
    /// <param name="delay">Seconds that it waits before.</param>
    public void PushAnimateData(Define.Currency currency, int amount, Vector2 startPos, bool isUIAnimate, float delay = 0) =>
        _currencyQueue.Enqueue(new CurrencyAnimateObject(currency, amount, startPos, isUIAnimate) { curValue = BalanceOf(currency) - amount, Delay = delay });

    /// <summary>All counters roll to what the player has. For gains that are saved already, and whose icons will never fly.</summary>
    public static void ShowBalances()
    {
        foreach (Define.Currency currency in Enum.GetValues<Define.Currency>())
            Announce(currency, BalanceOf(currency));
    }

    /// <summary>A label with the gain rises from a place on the board.</summary>
    /// <param name="currency">What.</param>
    /// <param name="amount">How much.</param>
    /// <param name="place">In the world.</param>
    /// <param name="delay">Seconds that it waits before.</param>
    public void ShowEarned(Define.Currency currency, int amount, Vector2 place, float delay) => ShowEarned(LookOf(currency).Sprite, amount, place, delay);

    /// <summary>The same for what is no currency, and has this sprite.</summary>
    public void ShowEarned([ContentName(ContentKind.Sprite)] string sprite, int amount, Vector2 place, float delay = 0)
    {
        Transform canvas = UIControl.Shown.uiGameCanvas;
        if (delay > 0)
            After(delay, Rise);
        else
            Rise();

        void Rise()
        {
            // The player may have left the board meanwhile.
            if (canvas == null)
                return;
            SceneObject label = EffectPool.Instance.PlayEffect("FlyCurrencyEffect", place, canvas, isPool: true, duration: 5);
            label.GetAll<Label>().Single().Text = $"+  <sprite name={sprite}> {Texts.Number(amount)}";
        }
    }

    /// <summary>An ingredient flies to the order button.</summary>
    /// <param name="startPos">The place on the screen, in the units of windows.</param>
    /// <param name="obid">The piece.</param>
    /// <param name="onComplete">Runs when it is there.</param>
    public void PlantAnimate(Vector2 startPos, string obid, Action? onComplete = null) =>
        FlyToButton(startPos, obid, static screen => screen.OrderButton, _tuning.ThingSeconds, secondsEarly: 0, onComplete);

    /// <summary>An ingredient of a bought pack flies straight to the order button, and grows on its way.</summary>
    /// <param name="index">Each step lets it take a little longer.</param>
    /// <inheritdoc cref="PlantAnimate"/>
    public void PlantAnimateOrderReward(Vector2 startPos, string obid, Action? onComplete, int index)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null)
        {
            onComplete?.Invoke();
            return;
        }
        SceneObject icon = Show(SpritesManager.Instance.GetSpriteById(obid), Scattered(startPos, App.Random.NextSingle()));
        Transform place = icon.Transform;
        float seconds = 0.4f + (0.1f * index);
        place.SetScale(0.85f);
        place.ScaleTo(1.1f, seconds / 2).Then(place.ScaleTo(0.5f, seconds / 2));
        place.LocalMoveTo(Center(screen.OrderButton.Icon), seconds).Ease(Eases.Linear).Done(() =>
        {
            Arrive(icon, screen.OrderButton.Icon, "");
            onComplete?.Invoke();
        });
    }

    /// <summary>A piece that was found for the first time flies to the codex button.</summary>
    /// <param name="index">Of several the first has 1, and each takes a little longer.</param>
    /// <inheritdoc cref="PlantAnimate"/>
    public void CollectionAnimate(Vector2 startPos, string obid, Action? onComplete = null, int index = 1) =>
        FlyToButton(startPos, obid, static screen => screen.CollectionButton, _tuning.ThingSeconds + (0.1f * index), secondsEarly: 0.1f, onComplete);

    /// <summary>A worker hops off the ground and flies to its counter.</summary>
    /// <param name="startPos">The place on the screen, in the units of windows.</param>
    /// <param name="onComplete">Runs when he is there.</param>
    /// <param name="index">Of several the first has 1, and each takes a little longer.</param>
    public void WorkerAnimate(Vector2 startPos, Action? onComplete = null, int index = 1)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null)
        {
            onComplete?.Invoke();
            return;
        }
        SceneObject icon = Show(Sprites.Get("img_worker"), startPos);
        Vector2 end = Center(screen.WorkerIcon);
        Hop(icon, startPos, end, isLeft: startPos.X < end.X, WorkerPace, index, () =>
        {
            Arrive(icon, screen.WorkerIcon, "");
            onComplete?.Invoke();
        });
    }

    protected override void OnFrame()
    {
        if (!GameManager.Instance.enterGame)
            return;
        // The counters stay over the windows until all are there.
        if (_animateQueue.Count > 0 && _animateQueue.TrueForAll(static flight => flight.isAnimateFinished))
        {
            foreach (CurrencyAnimateObject flight in _animateQueue)
                Lift(flight.currency, isOver: false);
            _animateQueue.Clear();
        }
        // What houses earned overnight flies when the loading picture is gone. Under it nobody sees the icons, only the lifted counter.
        if (AudioManager.isLoading)
            return;
        while (_currencyQueue.TryDequeue(out CurrencyAnimateObject? flight))
            StartPlay(flight);
    }

    private static int BalanceOf(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => User.coin,
        Define.Currency.CRYSTAL => User.crystal,
        Define.Currency.ENERGY => User.curEnergy,
        Define.Currency.EVENTENERGY => DataEventLand.Instance.datasave.curEnergy,
        Define.Currency.MANA => User.mana,
        _ => 0,
    };

    private static void Announce(Define.Currency currency, int balance)
    {
        switch (currency)
        {
            case Define.Currency.COIN:
                EventDefine.COIN_UPDATED.Send(balance);
                break;
            case Define.Currency.CRYSTAL:
                EventDefine.CRYSTAL_UPDATED.Send(balance);
                break;
            case Define.Currency.ENERGY:
                EventDefine.ENERGY_UPDATED.Send(balance);
                break;
            case Define.Currency.EVENTENERGY:
                EventDefine.EVENT_ENERGY_UPDATED.Send(balance);
                break;
            case Define.Currency.MANA:
                EventDefine.MANA_UPDATED.Send(balance);
                break;
        }
    }

    private static (string Sprite, string Sound) LookOf(Define.Currency currency) => currency switch
    {
        Define.Currency.COIN => ("img_coin", "CoinFly"),
        Define.Currency.CRYSTAL => ("img_diamond", "DiamondFly"),
        Define.Currency.ENERGY => ("img_energy", "HeartFly"),
        Define.Currency.EVENTENERGY => ("img_energy_event", "HeartFly"),
        Define.Currency.MANA => ("img_potion", "EnergyFly"),
        _ => ("img_level_star", "get_xp"),
    };

    private static void Lift(Define.Currency currency, bool isOver)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            screen.LiftCounter(currency, isOver);
    }

    /// <summary>A place beside the start, so that icons which set off together do not hide each other.</summary>
    /// <param name="start">The middle of the circle.</param>
    /// <param name="reach">1: on its edge.</param>
    private static Vector2 Scattered(Vector2 start, float reach = 1)
    {
        const float Scatter = 30;
        (float sine, float cosine) = MathF.SinCos(App.Random.NextSingle() * MathF.Tau);
        return start + (new Vector2(cosine, sine) * Scatter * reach);
    }

    private static Vector2 Center(Component target) => target.RectTransform.BoundsIn(FlyLayer).Center;

    /// <summary>Swings back, crosses the middle of the screen and drops into a button, so many seconds before its path would end.</summary>
    private void FlyToButton(Vector2 startPos, string obid, Func<UIFrameLogic, (Component Panel, Component Icon)> buttonOf, float seconds, float secondsEarly, Action? onComplete)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen == null || !buttonOf(screen).Panel.Active)
        {
            onComplete?.Invoke();
            return;
        }
        (Component panel, Component picture) = buttonOf(screen);
        SceneObject icon = Show(SpritesManager.Instance.GetSpriteById(obid), startPos);
        Transform place = icon.Transform;
        place.SetScale(_tuning.ThingStartScale);
        Vector2 end = Center(panel) + new Vector2(0, AboveButton);
        Vector2 away = startPos == end ? Vector2.UnitY : Vector2.Normalize(startPos - end);
        float growing = seconds * _tuning.ThingGrowingShare;
        Tween flight = place.PathTo([startPos + (away * _tuning.Rebound), Vector2.Zero, end], seconds, curved: true).Ease(Eases.InOutSine)
            .With(place.ScaleTo(_tuning.ThingMaxScale, growing).Then(place.ScaleTo(_tuning.MinScale, seconds - growing)));
        Tween.Pause(icon, seconds - secondsEarly).Done(() =>
        {
            flight.Stop();
            if (picture != null)
                picture.Transform.ScaleTo(1.12f, 0.3f).Ease(Eases.OutSine).Then(picture.Transform.ScaleTo(1, 0.3f).Ease(Eases.InSine));
            CurrencyPool.PushObject(icon);
            onComplete?.Invoke();
            AudioManager.PlaySound("FoodFly");
        });
    }

    private void StartPlay(CurrencyAnimateObject flight)
    {
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (flight.amount <= 0 || screen == null || screen.CounterOf(flight.currency) is not { Panel.Active: true } counter)
        {
            // Nothing can fly, so the counter tells the truth at once.
            if (flight.currency == Define.Currency.EXP)
                EventDefine.EXP_UPDATED.Send(flight.amount);
            else
                Announce(flight.currency, BalanceOf(flight.currency));
            return;
        }
        _animateQueue.Add(flight);
        Lift(flight.currency, isOver: true);
        int count = Math.Min(flight.amount, Icons);
        int share = Math.Max(1, flight.amount / Icons);
        int rest = flight.amount % count;
        float delay = Math.Max(flight.Delay, !flight.isUIAnimate && _animateQueue.Count == 2 ? SecondFlightWaits : 0);
        for (int i = 0; i < count + (rest > 0 ? 1 : 0); i++)
        {
            Launch(flight, counter.Icon, i < count ? share : rest, i, delay);
            delay += _tuning.SecondsBetween;
        }
    }

    private void Launch(CurrencyAnimateObject flight, Component target, int share, int index, float delay)
    {
        (string sprite, string sound) = LookOf(flight.currency);
        SceneObject icon = Show(Sprites.Get(sprite), flight.startPos);
        Image image = icon.Require<Image>();
        image.Color = Color.White with { A = 0 };
        PositionObject burst = _tuning.Burst[index % _tuning.Burst.Count];
        Vector2 away = (flight.startPos + new Vector2(burst.X, burst.Y)) * (flight.isUIAnimate ? _tuning.WindowPull : 1);
        Vector2 end = Center(target);
        Transform place = icon.Transform;
        place.LocalMoveTo(away, _tuning.BurstSeconds).Delay(delay).Began(() => image.FadeTo(1, 0.1f)).Done(() =>
        {
            place.ScaleTo(_tuning.MaxScale, _tuning.FlySeconds / 2).Then(place.ScaleTo(_tuning.MinScale, _tuning.FlySeconds / 2));
            place.PathTo([Vector2.Zero, end], _tuning.FlySeconds, curved: true).Ease(Eases.InOutSine).Done(() =>
            {
                Arrive(icon, target, sound);
                Credit(flight, share);
            });
        });
    }

    private SceneObject Show(Sprite? sprite, Vector2 place)
    {
        SceneObject icon = CurrencyPool.GetObject();
        icon.Transform.SetParent(FlyLayer, keepPlace: false);
        icon.Transform.LocalPosition = place;
        icon.Transform.SetScale(_tuning.MinScale);
        Image image = icon.Require<Image>();
        image.Sprite = sprite;
        image.Color = Color.White;
        return icon;
    }

    private void Arrive(SceneObject icon, Component target, string sound)
    {
        if (sound.Length > 0)
            AudioManager.PlaySound(sound);
        if (target != null)
            target.Transform.ScaleTo(1.1f, 0.15f).Then(target.Transform.ScaleTo(1, 0.15f));
        CurrencyPool.PushObject(icon);
    }

    private void Credit(CurrencyAnimateObject flight, int share)
    {
        flight.arrived += share;
        flight.curValue += share;
        if (flight.currency == Define.Currency.EXP)
            EventDefine.EXP_UPDATED.Send(share);
        else
            Announce(flight.currency, flight.isAnimateFinished ? BalanceOf(flight.currency) : flight.curValue);
    }
}
