namespace Engine.UI;

/// <summary>Tells widgets what a finger does to them.</summary>
public static class PointerEvents
{
    /// <summary>Switching it off ends what is held, without a click.</summary>
    public static bool Enabled
    {
        get => Pointer.IsEnabled;
        set => Pointer.IsEnabled = value;
    }

    /// <summary>Who got the last event, such as "Click: Mask of UIShop".</summary>
    public static string WhoTook => Pointer.WhoTook;

    private static Pointer Pointer => World.Current.Service<Pointer>();
}
