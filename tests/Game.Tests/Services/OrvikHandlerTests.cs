/*
 * Checks that work handed to OrvikHandler from another thread runs on the main thread, in the
 * order in which it was queued, and not at all once the handler is gone. Elsewhere queues the work
 * from a thread of its own, and a frame of the stage then lets the handler run it.
 */
using CorvellGame;
using Engine.Testing;

namespace Game.Tests.Services;

public sealed class OrvikHandlerTests
{
    [Test]
    public void WorkFromOtherThreadsRunsInTheNextFrameInItsOrder()
    {
        using var stage = new Stage();
        OrvikHandler handler = OrvikHandler.Instance;
        int main = Environment.CurrentManagedThreadId;
        List<(string, int)> done = [];
        void Note(string what) => done.Add((what, Environment.CurrentManagedThreadId));

        Elsewhere(() => handler.ExecuteOnMainThread(() =>
        {
            Note("first");
            // Queued while the queue is being worked off, it goes behind "second" but still runs
            // in the same frame.
            handler.ExecuteOnMainThread(() => Note("queued by the first"));
        }));
        Elsewhere(() => handler.ExecuteAtOnceOrQueue(() => Note("second")));
        // Already on the main thread, this runs before the call returns and so overtakes the two
        // that wait.
        handler.ExecuteAtOnceOrQueue(() => Note("at once"));
        stage.Frame();

        Assert.That(done, Is.EqualTo([("at once", main), ("first", main), ("second", main), ("queued by the first", main)]));
    }

    [Test]
    public void WhatComesAfterTheHandlerHasGoneWaitsInVain()
    {
        using var stage = new Stage();
        OrvikHandler handler = OrvikHandler.Instance;
        handler.RemoveFromParent();
        bool hasRun = false;
        Elsewhere(() => handler.ExecuteOnMainThread(() => hasRun = true));
        stage.Run(0.1f);
        Assert.That((handler.IsDestroyed, hasRun), Is.EqualTo((true, false)));
    }

    private static void Elsewhere(Action work)
    {
        // Join makes the work be queued before the test goes on, which fixes the order of the
        // calls.
        var thread = new Thread(() => work());
        thread.Start();
        thread.Join();
    }
}
