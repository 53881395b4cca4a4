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

    /// <summary>The button that was clicked means something else from now on, such as a higher price. Quick clicks that go on do not mean that.</summary>
    public static void EndClickRun() => Pointer.EndClickRun();

    private static Pointer Pointer => World.Current.Service<Pointer>();
}
