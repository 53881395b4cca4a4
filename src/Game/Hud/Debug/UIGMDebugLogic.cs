using System.Globalization;
using CorvellGame;
using Engine.Assets;
using Engine.UI;

namespace Quillmere;

/// <summary>For us alone: changes what the player has. An empty field, or one that is no number, changes nothing.</summary>
public sealed class UIGMDebugLogic : UIGMDebug
{
    private static readonly string[] Tracks = ["quillmere", "quillmere_night"];

    public static UIGMDebugLogic Create() => CreateUI<UIGMDebugLogic>("Prefabs/UI/UIGMDebug", CoreUILayer.Guide);

    protected override void OnCreate() => m_swapMusicText.Text = Music.Current ?? "";

    protected override void OnClick(string name)
    {
        DataUser user = DataUser.Instance;
        switch (name)
        {
            case "plantAddBtn" when m_plantNameInputField.Text.Trim() is { Length: > 0 } plant:
                WithNumber(m_plantInputField, amount => user.UpdateOrderPrices(plant, amount));
                break;
            case "expAddBtn":
                WithNumber(m_expInputField, amount => user.UpdateExp(amount, onlyData: false));
                break;
            case "crystalAddBtn":
                WithNumber(m_crystalInputField, amount => user.UpdateCrystal(amount, onlyData: false, Define.CurrencyChangeType.UNKNOW));
                break;
            case "coinAddBtn":
                WithNumber(m_coinInputField, amount => user.UpdateCoin(amount, onlyData: false, Define.CurrencyChangeType.UNKNOW));
                break;
            case "energyAddBtn":
                WithNumber(m_energyInputField, amount => user.UpdateEnergy(amount, onlyData: false, Define.CurrencyChangeType.UNKNOW));
                break;
            case "manaAddBtn":
                WithNumber(m_manaInputField, amount => user.UpdateMana(amount, onlyData: false));
                break;
            case "pieceAddBtn":
                Drop(m_pieceInputField.Text.Trim());
                break;
            case "shipAddBtn":
                Send(m_shipInputField.Text.Split(',', StringSplitOptions.TrimEntries));
                break;
            case "swapMusicBtn" when Array.IndexOf(Tracks, Music.Current) is >= 0 and int track:
                AudioManager.PlayMusic(Tracks[1 - track]);
                m_swapMusicText.Text = Music.Current ?? "";
                break;
            case "timeBtn":
                TimeManager.Instance.MoveOn(TimeSpan.FromHours(2));
                break;
            case "French" or "German" or "English":
                Texts.Language = name;
                break;
        }
    }

    private static void WithNumber(InputField field, Action<int> change)
    {
        if (int.TryParse(field.Text.Trim(), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int amount))
            change(amount);
    }

    /// <summary>A ship with one of each. Names that nobody knows stay at home.</summary>
    private static void Send(string[] gifts)
    {
        int ship = DataShip.Instance.UpdateShip(new OrderedDictionary<string, int>(gifts.Where(obid => PieceFactory.Create(obid) is not null).Distinct().Select(obid => KeyValuePair.Create(obid, 1))));
        if (DataShip.Instance.GetShipDataByIndex(ship) is not null)
            UIShipLogic.Create(ship);
    }

    /// <summary>Beside the middle of the screen.</summary>
    private static void Drop(string obid)
    {
        UIMap? board = UIMap.Current;
        if (board == null || obid.Length == 0)
            return;
        UIGrass near = board.grassList.MinBy(tile => System.Numerics.Vector2.Distance(tile.Transform.Position, Engine.Drawing.Camera.Main.Transform.Position))!; // The island has ground.
        GameManager.Instance.LooksDrop(near, new OrderedDictionary<string, int> { [obid] = 1 });
    }
}
