using System.Numerics;
using CorvellGame;
using Engine;
using Engine.UI;

namespace Quillmere;

/// <summary>Hangs over the next cell of the season area and shows the tokens that it takes. When they are there, it offers to clear the cell.</summary>
public sealed class UIFogUnlockSingle : Component
{
    private UIClearFogLogic? _offer;

    /// <summary>Its cell; empty once that is paid.</summary>
    public string uid { get; private set; } = "";

    public required UIBar uiBar { get; init; }

    /// <summary>In season tokens.</summary>
    public int Price { get; private set; }

    public bool IsOffering => _offer != null && !_offer.UIIsClose();

    private static int Tokens => DataSeason.Instance.datasave.token;

    private static UIMap Board => UIGame.Instance.Host.Require<UIMap>();

    /// <summary>Also thins the fog of its cell. Null if there is no such cell.</summary>
    public static UIFogUnlockSingle? Create(string id)
    {
        if (MapManager.Instance.GetSeasonAreaById(id) is not { } cell)
            return null;
        UIFogUnlockSingle badge = Templates.Make("Prefabs/UI/UIFogUnlockSingle", UIGame.Instance.uiFogUnlockParent.Host).Require<UIFogUnlockSingle>();
        (badge.uid, badge.Price) = (id, cell.unlockMistMana);
        badge.Transform.Position = BoardGrid.ToWorld(cell.positionTile.Cell);
        Board.UnlockSeasonArea(id);
        badge.UpdateSeasonMana();
        return badge;
    }

    protected override void OnAdded() => Listen(EventDefine.SEASON_TOKEN_UPDATED, UpdateSeasonMana);

    protected override void OnDestroy() => CloseOffer();

    private void UpdateSeasonMana()
    {
        if (uid.Length == 0)
            return;
        uiBar.totalPoint = Price;
        uiBar.SetProcess(Tokens, useTween: false);
        if (Tokens < Price)
        {
            CloseOffer();
        }
        else if (!IsOffering)
        {
            _offer = UIClearFogLogic.Create(Price, ClearCell, Transform.Position + new Vector2(-10, 0), "icon_season");
            Board.CameraMoveToBadge(this);
        }
    }

    private void ClearCell()
    {
        _offer = null;
        if (Tokens < Price)
        {
            GameManager.Instance.ShowTip(Tip.NotEnoughMana);
            return;
        }
        // Paid and cleared in one frame, so that no save has one without the other.
        string id = uid;
        uid = "";
        DataSeason season = DataSeason.Instance;
        season.UpdateToken(-Price, onlyData: false);
        Board.ClearSeasonFog(id);
        AudioManager.PlaySound("mist_lift");
        EffectPool.Instance.PlayEffect("effects_cloudUnlocking", Transform.Position);
        if (season.GetIsFirstOpenActivityUI())
            season.SetIsFirstOpenActivityUI(false);
        EventDefine.STORE_USER_DATA.Send(StorageType.FogCleared);
        Host.Destroy();
    }

    private void CloseOffer()
    {
        if (_offer != null && !_offer.UIIsClose())
            _offer.OnClose();
        _offer = null;
    }
}
