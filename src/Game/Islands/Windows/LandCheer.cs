using CorvellGame;
using Engine;
using Engine.Motion;

namespace Quillmere;

/// <summary>Shows event energy that has been paid already, and sends it to its counter when the window closes.</summary>
public sealed class LandCheer : Component
{
    public const float SecondsOfClosing = 0.3f;

    private int _amount;

    public required Animator Motion { get; init; }

    public required RewardSlot Energy { get; init; }

    public void Show(int amount)
    {
        _amount = amount;
        Energy.Show(ShownReward.Of(Define.Currency.EVENTENERGY, amount));
        AudioManager.PlaySound("quest_done");
    }

    public void Leave()
    {
        Motion.Play("out");
        if (_amount > 0)
            AnimateManager.Instance.PushAnimateData(Define.Currency.EVENTENERGY, _amount, Energy.Icon.Transform.Position, isUIAnimate: true);
    }
}
