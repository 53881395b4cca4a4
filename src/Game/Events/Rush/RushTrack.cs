namespace Quillmere;

/// <summary>A slot together with the steps of its event: how far the tokens reach, and what waits to be claimed.</summary>
public readonly record struct RushTrack(RushDataSave Slot, IReadOnlyList<RushObject> Steps)
{
    /// <summary>So many premium rewards are worth the golden key. The content check sees to that.</summary>
    public const int StepsWorthKey = 8;

    public bool IsComplete => Slot.stepRewards.Count >= Steps.Count;

    /// <summary>The golden key is for sale. After the end of the event nothing more is reached, so then it must be worth its price at once. A complete track sells it in any case: a server may send a shorter one.</summary>
    public bool SellsKey => Slot is { HasEvent: true, isLockPremiumReward: false } && (!Slot.IsOver || IsComplete || Steps.Count(IsReached) >= StepsWorthKey);

    /// <summary>The step after the last one that was reached; null if there is none.</summary>
    public RushObject? NextStep => Steps.ElementAtOrDefault(Slot.stepRewards.LastOrDefault()?.step ?? 0);

    /// <summary>The step that is being worked on, and the tokens towards it. After the last one it is that one, full.</summary>
    public (int Step, int Have, int Need) Current
    {
        get
        {
            RushTrack track = this;
            RushObject row = Steps.FirstOrDefault(step => !track.IsReached(step)) ?? Steps[^1];
            int need = PriceOf(row);
            return (row.Step, IsReached(row) ? need : Math.Max(0, Slot.token - ThresholdOf(row) + need), need);
        }
    }

    /// <summary>All that can be claimed, step by step, the normal reward first.</summary>
    public List<RushPrize> Unclaimed =>
        [.. Steps.SelectMany(row => new RushPrize[] { new(row, IsPremium: false), new(row, IsPremium: true) }).Where(CanClaim)];

    /// <summary>The tokens that reach a step, counted from the start of the event.</summary>
    public int ThresholdOf(RushObject row) => Steps.TakeWhile(each => each.Step <= row.Step).Sum(PriceOf);

    public bool IsReached(RushObject row) => Slot.token >= ThresholdOf(row) || StateOf(row) is not null;

    public bool IsClaimed(RushPrize prize) => StateOf(prize.Row) is { } state && (prize.IsPremium ? state.premiumState : state.normalState) >= RushStepState.Claimed;

    public bool CanClaim(RushPrize prize) => IsReached(prize.Row) && !IsClaimed(prize) && (!prize.IsPremium || Slot.isLockPremiumReward);

    /// <summary>Gems for a missing step. Its premium reward is paid for only by those who would get it.</summary>
    public int GemsFor(RushObject row) => (row.NormalRewardsPrice?.Amount ?? 0) + (Slot.isLockPremiumReward ? row.PremiumRewardsPrice?.Amount ?? 0 : 0);

    /// <summary>How far so many tokens get into the first step that they do not reach; 0 of 0 if they reach all.</summary>
    public (int Have, int Need) ProgressOf(int tokens)
    {
        foreach (int price in Steps.Select(PriceOf))
        {
            if (tokens < price)
                return (tokens, price);
            tokens -= price;
        }
        return (0, 0);
    }

    private static int PriceOf(RushObject row) => row.Prices[0].Amount;

    private RushStepState? StateOf(RushObject row) => Slot.stepRewards.Find(state => state.step == row.Step);
}

/// <summary>One of the two rewards of a step.</summary>
public sealed record RushPrize(RushObject Row, bool IsPremium)
{
    public IReadOnlyList<CurrencyObject> Pieces => IsPremium ? Row.SourcePremiumRewards : Row.SourceNormalRewards;

    /// <summary>The first of its pieces stands for all.</summary>
    public ShownReward Shown => new(SpritesManager.Instance.GetSpriteById(Pieces[0].Currency), Pieces[0].Amount);
}
