using System.Numerics;

namespace Quillmere;

/// <summary>A firefly of the main island, with a plant, with energy or with an ad.</summary>
public sealed class UIFireflySprite : FireflySprite
{
    /// <summary>The obid of one that offers an ad.</summary>
    public const string Ad = "AD";

    /// <summary>The obid of one that carries energy.</summary>
    public const string Energy = "Energy";

    /// <summary>Is told once whether it was caught.</summary>
    public Action<UIFireflySprite, bool>? onComplete { get; set; }

    /// <summary>The reward whose ad was seen.</summary>
    public CurrencyObject? dropObject { get; private set; }

    /// <summary>What its ad offers. It is drawn at the first tap, and stays for this flight.</summary>
    public List<FireflyAdRewardObject>? rewardObjects { get; private set; }

    protected override bool IsAtHome => GameManager.Instance.currentLandName == GameManager.MainLand;

    public override void Init()
    {
        base.Init();
        (targetPos, speed) = (new Vector2(2635, -2057), new Vector2(20, -20));
        Restart();
    }

    public void Restart() => (rewardObjects, dropObject) = (null, null);

    public void CreateFireflyAdRewardObject()
    {
        if (obid == Ad && UIMap.Current != null)
            rewardObjects ??= FireflyAdRewards.Draw(FireflyManager.Instance.GetFireflyAdRewardObjects());
    }

    protected override void OnTap()
    {
        if (obid == Ad)
            OfferAd();
        else if (uid == FireflyManager.MainKind && UIMap.Current != null && UIMap.Current.GrassIsFull())
            GameManager.Instance.ShowTip(Tip.BoardIsFull);
        else
            End(isCaught: true);
    }

    protected override void OnEnd(bool isCaught) => onComplete?.Invoke(this, isCaught);

    private void OfferAd()
    {
        CreateFireflyAdRewardObject();
        if (rewardObjects is not { } offered)
            return;
        Vector2 place = Transform.Position;
        if (Windows.FireflyAd(offered, Answer).Open() != null)
            isMove = false;

        void Answer(bool isEarned, CurrencyObject? reward)
        {
            // An ad may end after its window has closed, and this flight may be over by then.
            bool isThisFlight = !IsDestroyed && IsFlying && rewardObjects == offered;
            if (!isEarned || reward is null)
            {
                isMove |= isThisFlight;
            }
            else if (isThisFlight)
            {
                dropObject = reward;
                End(isCaught: true);
            }
            else
            {
                FireflyManager.DropAdReward(reward, place);
            }
        }
    }
}
