namespace Engine.Backends;

/// <summary>This computer cannot show the game. The message says why, in a sentence for the player.</summary>
public sealed class NoWindowException : Exception
{
    public NoWindowException()
    {
    }

    public NoWindowException(string message)
        : base(message)
    {
    }

    public NoWindowException(string message, Exception cause)
        : base(message, cause)
    {
    }
}
