using Engine;

namespace CorvellGame;

/// <summary>The messages of <see cref="EventDefine"/> that carry no values, which is all that a clip can send.</summary>
public static class PlainMessages
{
    public static IReadOnlySet<string> Names { get; } =
        typeof(EventDefine).GetFields().Select(declared => declared.GetValue(null)).OfType<Message>().Select(message => message.Name).ToHashSet();
}
