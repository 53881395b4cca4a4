using System.Numerics;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>One quest in the window of new quests.</summary>
public sealed partial class QuestPage : UIPart
{
    public void Show(Quest quest, int targetValue)
    {
        m_Icon.Sprite = quest.Picture();
        m_Title.Text = quest.Title();
        m_Desc.Text = quest.Text(targetValue);
        m_Counter.Active = quest.SpecialName() is null;
        m_Num.Text = $"<color=#f44e6a>0</color>/{Texts.Number(targetValue)}";
    }

    /// <summary>Takes the picture off the page, for a flight that begins in its place.</summary>
    /// <returns>Its middle in <paramref name="layer"/>.</returns>
    public Vector2 GiveUpPicture(Transform layer)
    {
        Vector2 middle = m_Icon.RectTransform.BoundsIn(layer).Center;
        m_Icon.Active = false;
        return middle;
    }
}
