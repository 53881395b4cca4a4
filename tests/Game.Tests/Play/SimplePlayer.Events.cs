/*
 * Collects what hovers over the island and makes the trip to the event island. Move tries these
 * moves in the order of its list: one that finds nothing to do returns false, and the next gets
 * its turn. The others act through Watch, which fails when a piece vanishes without a reason, but
 * a completed trip goes round it and keeps LastMove and Done by itself.
 */
using CorvellGame;
using Game.Tests.Islands;
using Quillmere;
using static Game.Tests.Board.BoardStage;

namespace Game.Tests.Play;

/// <content>What floats over the island: crowns, suns and fireflies.</content>
internal sealed partial class SimplePlayer
{
    /// <summary>
    /// It starts at the earliest date, so the first look needs no waiting.
    /// </summary>
    private DateTime _nextLookAtPrizes;

    /// <summary>Quicker than a search through all windows and pieces.</summary>
    private static List<T> OnBoard<T>()
        where T : Engine.Component => UIControl.Shown.uiGameCanvas.Host.GetAll<T>();

    private bool PickUpTokens()
    {
        // One token is enough for a move, since later moves find the rest.
        UIActivitySprite? token = OnBoard<UIActivitySprite>() is [var first, ..] ? first : null;
        return token != null && Watch("picking up a token", _ => false, () => _hand.TapFloating(token.Button.Transform));
    }

    /// <summary>Takes the prizes that a rush holds ready. What he misses comes by itself at its end.</summary>
    private bool ClaimPrizes()
    {
        const int MinutesBetweenLooks = 15;
        if (Room < Crowded || _game.Stage.Now < _nextLookAtPrizes || !MainScreen.m_ActivityToKen.Active || !DataRush.Instance.CheckStepRewardState(DataRush.Instance.MainSlot))
            return false;
        // This is set before the clicks, so a look that fails also costs him the fifteen minutes.
        _nextLookAtPrizes = _game.Stage.Now.AddMinutes(MinutesBetweenLooks);
        return Watch("claiming prizes", _ => false, () =>
        {
            if (!_hand.Click("ActivityToKenBtn"))
                return;
            _game.Stage.Run(1);
            // The first click that fails ends the round, and so does the twelfth prize.
            for (int i = 0; i < 12 && _hand.ClickInList("UIRushChestActivity/BtnClaim"); i++)
                _game.Stage.Run(0.5f);
        });
    }

    /// <summary>Its tokens write the season's islet clear, cell by cell.</summary>
    private bool ClearSeasonCell()
    {
        if (Island.SeasonBadge is not { IsOffering: true } badge)
            return false;
        _hand.LookAt(badge.Transform.Position);
        return Watch("clearing a season's cell", _ => false, () => Accept("UIClearFog/ClearFogBtn"));
    }

    private bool CatchFirefly()
    {
        // Where no tile lies under the firefly the pattern fails, just as it does over fog.
        UIFireflySprite? firefly = Room < Crowded ? null : OnBoard<UIFireflySprite>().FirstOrDefault(sprite =>
            sprite is { IsFlying: true, delaySpawn: <= 0 } && sprite.obid != UIFireflySprite.Ad && Island.GetGrassByPoint(sprite.Transform.Position) is { FogStatus: TileFog.None });
        return firefly != null && Watch("catching a firefly", _ => false, () => _hand.TapFloating(firefly.Host.Require<FireflyLook>().Button.Transform));
    }

    /// <summary>Spends the energy of an event island that has come, and goes home before he leaves.</summary>
    private bool SailToTheHolm()
    {
        const int MinutesAway = 6;
        const int EnergyWorthATrip = 40;
        RushDataSave slot = DataRush.Instance.EventSlot;
        // Ten minutes must be left, six of them for playing, so with nine he stays at home.
        if (!MainScreen.m_Travel.Active || slot.delayActivityEndTime <= Utils.GetTimeStamp() || DataEventLand.Instance.datasave.curEnergy < EnergyWorthATrip
            || _leavesAt - _game.Stage.Now < TimeSpan.FromMinutes(MinutesAway + 4))
        {
            return false;
        }
        LastMove = "sailing to the holm";
        if (_hand.Click("TravelBtn") && _hand.Click("Island2/GoBtn"))
            _game.Stage.Run(HolmStage.SecondsOfTrip);
        // He has not arrived, so an empty move is booked under the same name. Watch counts it as
        // in vain if nothing changes, and the fifteenth time in a row fails.
        if (!RushIsland.IsShown)
            return Watch(LastMove, _ => false, () => { });
        LastMove = "playing on the holm";
        _holm.Play(TimeSpan.FromMinutes(MinutesAway));
        LastMove = "sailing home";
        for (int tries = 0; RushIsland.IsShown; tries++)
        {
            // Twenty tries are allowed. Windows are answered before each, as one may cover the
            // button.
            Assert.That(tries, Is.LessThan(20), "There is no way home from the holm.");
            _holm.AnswerWindows();
            if (_hand.Click("TravelBtn") && _hand.Click("Island1/GoBtn"))
                _game.Stage.Run(HolmStage.SecondsOfTrip);
        }
        Done["a trip to the holm"] = Done.GetValueOrDefault("a trip to the holm") + 1;
        return true;
    }
}
