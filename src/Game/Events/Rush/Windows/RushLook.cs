using CorvellGame;
using Engine;
using Engine.Assets;

namespace Quillmere;

/// <summary>The words and the picture with which the windows present an event.</summary>
/// <param name="Title">Its name.</param>
/// <param name="Notice">What is said on its prepare day.</param>
/// <param name="Rule">How it pays; may be empty.</param>
/// <param name="NoticeHead">The picture of its prepare day.</param>
/// <param name="TrackHead">The picture over its track.</param>
internal sealed record RushLook(string Title, string Notice, string Rule, Sprite? NoticeHead, Sprite? TrackHead)
{
    /// <summary>Null for an event that the game does not know.</summary>
    public static RushLook? Of(string name) => name switch
    {
        RushNames.Chest => OfRush("window.event.token.title.box", "window.event.token.preview.box.desc", "window.event.token.box.rule.desc", "rush_head_chest"),
        RushNames.Order => OfRush("window.event.token.title.order", "window.event.token.preview.order.desc", "window.event.token.order.rule.desc", "rush_head_order"),
        RushNames.Gnome => OfRush("window.event.token.title.building", "window.event.token.preview.building.desc", "window.event.token.building.rule.desc", "rush_head_build"),
        RushNames.Merge => OfRush("window.event.token.title.merge", "window.event.token.preview.merge.desc", "window.event.token.merge.rule.desc", "rush_head_merge"),
        _ => GameManager.Instance.IsExistActivityNotMain(name) ? OfIsland(GameManager.Instance.GetActivityModel(name)) : null,
    };

    /// <summary>The time that is left, with its days: "1d 01:01:01".</summary>
    public static string TimeText(int seconds)
    {
        string time = Utils.GetDayTimeText(seconds, out string day);
        return day + time;
    }

    private static RushLook OfRush(
        [ContentName(ContentKind.Text)] string title, [ContentName(ContentKind.Text)] string notice, [ContentName(ContentKind.Text)] string rule, [ContentName(ContentKind.Sprite)] string head) =>
        new(Texts.Get(title), Texts.Get(notice), Texts.Get(rule), Sprites.Get(head), Sprites.Get(head));

    private static RushLook OfIsland(ActivityModel island) =>
        new(TextOf(island.ActivityTitle), TextOf(island.ActivityDesc), TextOf(island.ActivityRushDesc), PictureOf(island.ActivityBg), PictureOf(island.ActivityRewardBg));

    private static string TextOf(string key) => string.IsNullOrWhiteSpace(key) ? "" : Texts.Get(key);

    private static Sprite? PictureOf(string name) => string.IsNullOrWhiteSpace(name) ? null : Sprites.Get(name);
}
