using Engine;

namespace Quillmere;

/// <summary>What windows and boards ask of the main screen between them.</summary>
public interface IMainScreen
{
    /// <summary>The part of the world that lies between its buttons, counters and quests.</summary>
    Rect ClearView { get; }

    void HideOrShowBottom(bool isShown);

    void HideOrShowCeneter(bool isShown);

    /// <summary>The button that tries once more to exchange islands with the server.</summary>
    void HideOrStorageNormalBtn(bool isShown);
}
