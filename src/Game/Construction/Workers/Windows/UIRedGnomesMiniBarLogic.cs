using CorvellGame;

namespace Quillmere;

/// <summary>Shows over a red worker who has worked before what part of his time is left.</summary>
public sealed class UIRedGnomesMiniBarLogic : UIRedGnomesMiniBar
{
    public static UIRedGnomesMiniBarLogic Create(UIBoostWR uIBoostWR)
    {
        UIRedGnomesMiniBarLogic bar = CreateUI<UIRedGnomesMiniBarLogic>(uIBoostWR.Transform);
        bar.m_RedBar.Fill = uIBoostWR.PartLeft;
        return bar;
    }

    // At once, because the piece's object goes back into its pool.
    protected override void RemoveFromScene(float time) => Host.Destroy();
}
