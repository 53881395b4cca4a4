using System.Collections.Concurrent;
using System.Diagnostics.Tracing;

namespace Game.Tests;

/// <summary>Notes each request, connection and look-up of a name that the test which made it causes, on whatever thread.</summary>
internal sealed class NetworkWatch : EventListener
{
    private readonly AsyncLocal<bool> _isOwnTest = new() { Value = true };

    public ConcurrentQueue<string> Uses { get; } = new();

    protected override void OnEventSourceCreated(EventSource eventSource)
    {
        if (eventSource.Name is "System.Net.Http" or "System.Net.Sockets" or "System.Net.NameResolution")
            EnableEvents(eventSource, EventLevel.Informational);
    }

    protected override void OnEventWritten(EventWrittenEventArgs eventData)
    {
        if (_isOwnTest.Value && eventData.EventName is "RequestStart" or "ConnectStart" or "ResolutionStart")
            Uses.Enqueue($"{eventData.EventName} {string.Join(' ', eventData.Payload ?? [])}");
    }
}
