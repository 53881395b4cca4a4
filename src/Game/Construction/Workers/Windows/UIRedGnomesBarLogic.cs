using CorvellGame;

namespace Quillmere;

/// <summary>Shows over a red worker who was tapped how much time he holds at this moment.</summary>
public sealed class UIRedGnomesBarLogic : UIRedGnomesBar
{
    public static UIRedGnomesBarLogic Create(UIBoostWR uIBoostWR)
    {
        UIRedGnomesBarLogic bar = CreateUI<UIRedGnomesBarLogic>(uIBoostWR.Transform);
        bar.m_Time.Text = Utils.GetTimeText(uIBoostWR.data.delay);
        bar.m_RedBar.Fill = uIBoostWR.PartLeft;
        return bar;
    }

    // At once, because the piece's object goes back into its pool.
    protected override void RemoveFromScene(float time) => Host.Destroy();
}
