using Engine.UI;

namespace CorvellSDK;

/// <summary>Five stars. More than three lead to the store's page, and any close counts as a rating.</summary>
public sealed partial class UITipRate : UIDialog
{
    private const float SecondsOfMark = 0.05f;

    private bool _isMarked;

    /// <summary>Wires the stars, in place of any earlier wiring.</summary>
    public void Star()
    {
        Action<bool>[] handlers = [StarOne, StarTow, StarThree, StarFour, StarFive];
        foreach ((Toggle star, Action<bool> handler) in m_Stars.Zip(handlers))
            star.Changed = handler;
    }

    public void StarOne(bool isOn) => Mark(1, isOn);

    public void StarTow(bool isOn) => Mark(2, isOn);

    public void StarThree(bool isOn) => Mark(3, isOn);

    public void StarFour(bool isOn) => Mark(4, isOn);

    public void StarFive(bool isOn) => Mark(5, isOn);

    /// <summary>Lights the stars up to this one, and rates a moment later.</summary>
    public void StarMark(int stars)
    {
        if (_isMarked)
            return;
        _isMarked = true;
        foreach (Toggle star in m_Stars[..stars])
            star.IsOn = true;
        After(SecondsOfMark, () =>
        {
            RateController.Instance.Rate(stars);
            Close();
        });
    }

    public void OnCloseClick() => Close();

    protected override void OnClick(string name) => OnCloseClick();

    protected override void BeforeShow()
    {
        Star();
        _isMarked = false;
        foreach (Toggle star in m_Stars)
            star.IsOn = false;
    }

    protected override void BeforeClose() => RateController.Instance.SetIsRated(true);

    private void Mark(int stars, bool isOn)
    {
        if (isOn)
            StarMark(stars);
    }
}
