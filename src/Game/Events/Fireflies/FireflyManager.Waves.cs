using System.Numerics;
using CorvellGame;
using Engine;

namespace Quillmere;

/// <content>The waves of the main island, and what a catch brings.</content>
public sealed partial class FireflyManager
{
    /// <summary>The reward of an ad waits so long, until theatre and window are out of its way.</summary>
    private const float SecondsAfterAd = 0.6f;

    /// <summary>The start points of the last ordinary wave.</summary>
    public List<Vector2> bornPointList { get; private set; } = [];

    /// <summary>A wave with plants, and with an ad if there is one, as far as today's limits allow.</summary>
    /// <param name="id">Of the timer.</param>
    public void CreatetFirefly(int id)
    {
        if (!IsMainFireflyReady() || GetFireflyObject(MainKind) is not { } row)
            return;
        int count = Math.Min(Draw(row.AmountProduction), FireflyStarts.AtHome);
        Report("show", count);
        OnFindBornPos();
        for (int i = 0; i < count; i++)
        {
            if (GetPlant() is { } plant)
                Send(row, "effects_magicspirit", plant, bornPointList[FireflyStarts.PointOf(i, count)]).Carry(SpritesManager.Instance.GetSpriteById(plant));
        }
        if (ADManager.Instance.IsShowAD(AdPlaces.FireflyAd))
        {
            for (int ads = Math.Min(Draw(row.AmountAd), FireflyStarts.AtHome); ads > 0; ads--)
                Send(row, "effects_UIiconvideo_fly", UIFireflySprite.Ad, bornPointList[^1]);
            ADManager.ReportVideo(AdPlaces.FireflyAd, "show", 1);
        }
        GoOnIfOver(MainKind);
    }

    /// <summary>A wave with energy, as long as its boost day runs.</summary>
    /// <param name="id">Of the timer.</param>
    public void CreatetEnergyFirefly(int id)
    {
        if (!IsOnMainLand)
            return;
        if (!FestivalLimitManager.Instance.GetEnergyFirefly())
        {
            isStartEnergyFirefly = false;
            return;
        }
        if (GetFireflyObject(EnergyKind) is not { } row)
            return;
        foreach (Vector2 start in FireflyStarts.OverTheSea(Draw(row.AmountEvent)))
            Send(row, "effects_magicspirit3", UIFireflySprite.Energy, start);
        GoOnIfOver(EnergyKind);
    }

    public void OnFindBornPos() => bornPointList = FireflyStarts.BesideView();

    /// <summary>The first piece of a plant that the player's level knows; null if it knows none.</summary>
    public string? GetPlant()
    {
        OrderedDictionary<string, int> weights = [];
        foreach ((string obid, int weight) in PieceManager.Instance.plantLootWeight)
        {
            if (PieceFactory.Create(obid) is not Plant plant)
                continue;
            string seed = Plant.GetObid(plant.objType, 1);
            weights[seed] = weights.GetValueOrDefault(seed) + weight;
        }
        return RandomUtils.RandBound(string.Join(',', weights.Keys), string.Join(',', weights.Values), ',');
    }

    /// <summary>Ends a firefly. What it brings is the player's in this frame; its flight to the tile only shows that.</summary>
    /// <param name="go">The firefly.</param>
    /// <param name="flag">It was caught.</param>
    public void OnComplete(UIFireflySprite go, bool flag)
    {
        DataOf(go.uid).End(go, flag);
        if (!flag)
            go.Leave();
        else if (go.uid == EnergyKind)
            PayEnergy(go);
        else
            PayPieces(go);
        GoOnIfOver(go.uid);
    }

    /// <summary>Puts the reward of an ad onto the free tiles nearest to a place, and the rest into a ship.</summary>
    /// <returns>The tiles that got a piece.</returns>
    internal static List<UIGrass> DropAdReward(CurrencyObject reward, Vector2 place)
    {
        List<UIGrass> tiles = Drop(reward.Currency, reward.Amount, place, SecondsAfterAd);
        if (tiles.Count >= reward.Amount)
            return tiles;
        int ship = DataShip.Instance.UpdateShip(new Dictionary<string, int> { [reward.Currency] = reward.Amount - tiles.Count });
        DataShip.Instance.UpdateShipPosition(ship, place);
        if (UIMap.Current != null)
            UIShipLogic.Create(ship);
        return tiles;
    }

    /// <summary>The pieces appear when the firefly reaches the first tile. All but the first jump from there.</summary>
    private static List<UIGrass> Drop(string obid, int count, Vector2 place, float wait)
    {
        List<UIGrass> tiles = [];
        UIMap? board = UIMap.Current;
        while (board != null && tiles.Count < count && board.GetGrassWithMinDis(place) is { } tile
            && board.CreatePieceByFireFly(obid, tile, CreatePieceSource.FireFly) is { } piece)
        {
            piece.JumpLater(tiles.FirstOrDefault(), wait + FireflySprite.SecondsToLand);
            tiles.Add(tile);
        }
        return tiles;
    }

    /// <summary>A remote row may have its ends the wrong way round.</summary>
    private static int Draw(MinMaxObject range) => RandomUtils.Range(range.Min, Math.Max(range.Min, range.Max));

    private void PayPieces(UIFireflySprite sprite)
    {
        UpdateFireflyOnTap(sprite.uid, sprite.obid);
        Vector2 place = sprite.Transform.Position;
        List<UIGrass> tiles = sprite.dropObject is { } reward ? DropAdReward(reward, place) : Drop(sprite.obid, 1, place, wait: 0);
        if (tiles is not [var first, ..])
        {
            sprite.Leave();
            return;
        }
        if (sprite.dropObject is null)
            EventDefine.COLLECT_FIRE_FLY.Send();
        sprite.Land(first.Transform.Position, "effects_magicspirit1_explode", wait: sprite.dropObject is null ? 0 : SecondsAfterAd);
    }

    private void PayEnergy(UIFireflySprite sprite)
    {
        if (GetFireflyObject(EnergyKind)?.Reward is { Amount: > 0 } reward)
            GameManager.Instance.PlayCurrencyAnimate(Define.Currency.ENERGY, reward.Amount, sprite.Transform.Position, Define.CurrencyChangeType.ENERGY_FIREFLY);
        sprite.Burst("effects_magicspirit2_explode");
    }

    private UIFireflySprite Send(FireflyObject row, [ContentName(ContentKind.Template, Below = EffectPool.InUsualFolder)] string effect, string obid, Vector2 start)
    {
        UIFireflySprite sprite = FireflySprite.Create<UIFireflySprite>(effect, start, UIControl.Shown.uiGameCanvas);
        (sprite.onComplete, sprite.obid, sprite.uid, sprite.delaySpawn) = (OnComplete, obid, row.Uid, Draw(row.DelaySpawn));
        DataOf(row.Uid).Add(sprite);
        return sprite;
    }

    private FireflyData DataOf(string uid)
    {
        if (!fireflyData.TryGetValue(uid, out FireflyData? data))
            fireflyData[uid] = data = new FireflyData(uid);
        return data;
    }

    /// <summary>Sets the next wave of a kind, once none of it flies any more.</summary>
    private void GoOnIfOver(string uid)
    {
        if (DataOf(uid).curFireFlyCount > 0 || GetFireflyObject(uid) is not { } row)
            return;
        float pause = DataOf(uid).EndWave(row);
        if (uid == IslandKind)
            SetWave(ref timerIdEventLand, pause, CreatetEventFirefly);
        else if (HasLevel && uid == MainKind)
            SetWave(ref timerIdMainLand, pause, CreatetFirefly);
        else if (HasLevel)
            SetWave(ref timerIdEnergy, pause, CreatetEnergyFirefly);
    }
}
