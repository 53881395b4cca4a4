using CorvellGame;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>Lets the last minutes of a red worker run out on a label, when the clip of its object calls for it.</summary>
public sealed class TimeOutAnimationEvent : Component, IAnimationEvents
{
    private const int SecondsLeft = 300;

    /// <summary>The bar of the controller "TimeOut" takes as long.</summary>
    private const float SecondsOfRoll = 1.75f;

    private Label text => Host.Child("Center/ContentBox/Step2/TimeBar/Text4").Host.Require<Label>();

    public void TimeOutAnimationStart() => text.Text = Utils.GetTimeText(SecondsLeft);

    public void TimeOutAnimationEnd() => text.RollTimeText(SecondsLeft, 0, SecondsOfRoll);

    void IAnimationEvents.OnAnimationEvent(string name, string value)
    {
        if (name == nameof(TimeOutAnimationStart))
            TimeOutAnimationStart();
        else if (name == nameof(TimeOutAnimationEnd))
            TimeOutAnimationEnd();
    }
}
