using Engine;
using Engine.UI;

namespace CorvellSDK;

/// <summary>Lights a star of a rating, and those before it, while it is held: the dialog closes too soon after the click to show them.</summary>
public sealed class RatingStar : Component, IPointerPress
{
    public void OnPointerDown(Touch touch) => Light(isHeld: true);

    public void OnPointerUp(Touch touch) => Light(isHeld: false);

    private void Light(bool isHeld)
    {
        Transform? row = Transform.Parent;
        if (row == null)
            return;
        foreach (Toggle star in row.Host.GetAll<Toggle>())
        {
            if (star.Mark != null)
                star.Mark.Active = isHeld || star.IsOn;
            if (star.Host == Host)
                return;
        }
    }
}
