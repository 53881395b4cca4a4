/*
 * Writes the two free pack flags into the user's save and sends the events for the energy tip,
 * first with the big pack held and then without it.
 */
using CorvellGame;

namespace Quillmere.Demos;

/// <summary>How the main screen tells a new player of his free energy.</summary>
public sealed class FreeEnergyDemo : IslandDemo
{
    protected override void Open() => Remind(holdsPack: true);

    protected override void Steps()
    {
        Step("tells of the ticket", () => Remind(holdsPack: false));
        Step("is quiet again", EventDefine.GUIDE_HIDE_ENERGY_TIP.Send);
    }

    private static void Remind(bool holdsPack)
    {
        DataUserSave user = DataUser.Instance.dataUserSave;
        (user.freebigEnergyPack, user.freeScratchEnergyPack) = (holdsPack, true);
        DataUser.Instance.Save();
        UIFrameLogic? screen = UIFrameLogic.instance;
        if (screen != null)
            screen.ShowShop();
        // Hides before it shows, so that a tip from the earlier call does not stay on.
        EventDefine.GUIDE_HIDE_ENERGY_TIP.Send();
        EventDefine.FIRST_SHOW_ENERGY.Send();
    }
}
