namespace Quillmere.Demos;

/// <summary>For trying a desktop: take the first step and minimise the window. A notice comes after ten seconds, five more within six minutes.</summary>
public sealed class NoticesDemo : IslandDemo
{
    protected override void Open() => NotificationSender.Instance.DismissAll();

    protected override void Steps()
    {
        Step("schedules six notices", () => NotificationSender.Instance.Send(NotificationSender.TEST));
        Step("drops them", NotificationSender.Instance.DismissAll);
    }
}
