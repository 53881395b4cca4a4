using Engine;

namespace Quillmere;

/// <summary>Tells others of a change that is saved already.</summary>
internal static class News
{
    /// <summary>A listener's exception is only logged, so that the player still gets what the change has earned him.</summary>
    /// <param name="send">Sends the message.</param>
    /// <param name="about">What has changed, for the log.</param>
    public static void Tell(Action send, string about)
    {
        try
        {
            send();
        }
        catch (Exception error)
        {
            Log.Error(error, about);
        }
    }
}
