namespace Quillmere;

/// <summary>Knows which services are ready in this run.</summary>
public sealed class AdInit : Singleton<AdInit>
{
    private bool _firebaseIsReady;

    /// <summary>The remote configuration has arrived, or the kept one was found to be the newest.</summary>
    public static bool firebaseIsReady
    {
        get => Instance._firebaseIsReady;
        set => Instance._firebaseIsReady = value;
    }
}
