/*
 * Shows the bubble that offers to build and notes in _sent which of its two callbacks was called.
 * Offer replaces the bubble, first for a player with a free worker and then for one without.
 */
using System.Numerics;

namespace Quillmere.Demos;

/// <summary>Offers to build a sketch, and a red worker when none of the player's own is free.</summary>
public sealed class BuildingTipsDemo : IslandDemo
{
    private Vector2 _place;
    private UIBuildingTipsLogic? _bubble;
    private string _sent = "";

    protected override void Open()
    {
        _place = Put("A4").Transform.Position + new Vector2(0, 140);
        Offer(needTime: 86400);
    }

    protected override void Steps()
    {
        Step("sends a worker", () =>
        {
            Stage.Click("BuidlingBtn");
            Assert.That(_sent, Is.EqualTo("worker"));
        });
        Step("has no worker free", () =>
        {
            Put("Boost_WR");
            DataUserSave user = DataUser.Instance.dataUserSave;
            // The player has no free worker only while the new bubble is made. The next step still
            // gets the red worker, although the number is back by then.
            user.curWorker = 0;
            Offer(needTime: 900);
            user.curWorker = user.worker;
        });
        Step("sends the red worker", () =>
        {
            Stage.Click("BuidlingFinishedBtn");
            Assert.That(_sent, Is.EqualTo("red"));
        });
    }

    private void Offer(int needTime)
    {
        // Closes the old bubble first, so that two never lie on the same place.
        if (_bubble != null)
            _bubble.OnClose();
        _bubble = UIBuildingTipsLogic.Create(_place, needTime, () => _sent = "worker", () => _sent = "red");
    }
}
