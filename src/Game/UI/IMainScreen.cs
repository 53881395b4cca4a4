namespace Quillmere;

/// <summary>What the queue of windows asks of the main screen behind them.</summary>
public interface IMainScreen
{
    void HideOrShowBottom(bool isShown);

    void HideOrShowCeneter(bool isShown);

    /// <summary>The button that tries once more to exchange islands with the server.</summary>
    void HideOrStorageNormalBtn(bool isShown);
}
