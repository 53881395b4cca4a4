namespace Quillmere;

/// <summary>The exchange button of the main screen.</summary>
public sealed partial class ExchangeButton : UIPart
{
    /// <param name="island">Whose characters it stands for.</param>
    /// <param name="found">How many of them stand on open tiles. Without any it is hidden.</param>
    /// <param name="isReady">An exchange is possible.</param>
    public void Show(ActivityModel island, int found, bool isReady)
    {
        Active = found > 0;
        m_CharImage.Sprite = SpritesManager.Instance.GetSpriteById($"{island.NPCIcon}_Icon");
        m_Number.Text = $"{found}/{island.NPCList.Count}";
        m_RedPoint.Active = isReady;
    }
}
