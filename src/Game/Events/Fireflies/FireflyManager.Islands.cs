using System.Numerics;
using CorvellGame;
using Engine.Drawing;

namespace Quillmere;

/// <content>The waves of an event island. They have no limits, for they are the way out for a player who has no piece left.</content>
public sealed partial class FireflyManager
{
    /// <summary>In the island's units, like the two below.</summary>
    private const float LengthOfFlight = 60;

    private const float RadiusOfHive = 2.5f;

    private static readonly Vector2 Hive = new(-27.48f, 0);

    private static bool IsOnEventLand => GameManager.Instance.currentLandName != GameManager.MainLand;

    /// <summary>A wave that sets out far away, and flies through the middle of what the player sees now.</summary>
    /// <param name="id">Of the timer.</param>
    public void CreatetEventFirefly(int id)
    {
        if (GameBoard.Shown is not LandBase || GetFireflyObject(IslandKind) is not { } row)
            return;
        LandManager land = LandManager.Instance;
        for (int i = Draw(row.AmountProduction); i > 0; i--)
        {
            UILandFireflySprite sprite = FireflySprite.Create<UILandFireflySprite>(land.Island.Magicspirit, default, land.gameUI);
            (sprite.onComplete, sprite.obid, sprite.uid, sprite.delaySpawn) = (OnLandComplete, GetDropPiece(), IslandKind, Draw(row.DelaySpawn));
            sprite.Carry(SpritesManager.Instance.GetLandSpriteById(sprite.obid));
            sprite.Transform.Position = LandUnits.ToBoard(Hive + (RadiusOfHive * Utils.onUnitCircle()));
            Vector2 back = Vector2.Normalize(sprite.Transform.Position - Camera.Main.Transform.Position);
            sprite.SetTagrt(sprite.Transform.LocalPosition - (LandUnits.ToBoard(LengthOfFlight) * back), back);
            DataOf(IslandKind).Add(sprite);
        }
        GoOnIfOver(IslandKind);
    }

    /// <summary>One of the island's drops that its codex knows, else its default; empty on the main island.</summary>
    public string GetDropPiece()
    {
        if (!IsOnEventLand)
            return "";
        ActivityModel island = GameManager.Instance.GetCurrentActivityModel();
        string[] known = [.. island.MagicSpiriteDrop.Where(obid => DataEventLand.Instance.GetCollectionById(obid) is not null)];
        return known.Length == 0 ? island.MagicSpiritDropDefault : known[RandomUtils.Random(0, known.Length - 1)];
    }

    /// <inheritdoc cref="OnComplete"/>
    public void OnLandComplete(UILandFireflySprite go, bool flag)
    {
        DataOf(go.uid).End(go, flag);
        LandManager land = LandManager.Instance;
        if (flag && land.CreatePieceById(go.obid, land.GetTileDataWithMinDis(go.Transform.Position), null, CreatePieceSource.FireFly) is { } piece)
        {
            piece.FogUnLock(actualUnlock: true, isFly: false);
            piece.JumpLater(null, FireflySprite.SecondsToLand);
            go.Land(piece.FootPlace, land.Island.MagicspiritExplode);
        }
        else
        {
            go.Leave();
        }
        GoOnIfOver(go.uid);
    }
}
