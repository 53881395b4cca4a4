namespace Quillmere;

/// <summary>What the queue of windows asks of the main screen behind them.</summary>
public interface IMainScreen
{
    void HideOrShowBottom(bool isShown);

    void HideOrShowCeneter(bool isShown);
}
