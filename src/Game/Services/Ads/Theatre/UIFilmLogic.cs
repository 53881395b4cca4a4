using CorvellGame;
using Engine;
using Engine.Motion;
using Engine.UI;

namespace Quillmere;

/// <summary>The puppet theatre: plays one film and closes. Its time is that of its frames, so no clock can shorten it.</summary>
public sealed class UIFilmLogic : UIFilm
{
    private Action<bool>? _ended;
    private float _seconds;

    private bool IsSeen => _seconds >= FilmObject.Seconds;

    /// <param name="film">Its template must exist.</param>
    /// <param name="hasGift">The bar leads to a gift.</param>
    /// <param name="ended">Told once, whether the film was seen to its end.</param>
    public static UIFilmLogic Create(FilmObject film, bool hasGift, Action<bool> ended)
    {
        // Before the window, so that a broken film leaves no empty theatre behind.
        Film play = Templates.Make(FilmObject.Folder + film.Uid).Require<Film>();
        UIFilmLogic window = CreateUI<UIFilmLogic>(CoreUILayer.Notice);
        play.Transform.SetParent(window.m_Screen, keepPlace: false);
        window._ended = ended;
        window.m_Title.Key = film.TitleKey();
        window.m_Words.Key = film.LineKey();
        window.m_Speaker.Key = film.Speaker;
        window.m_Line.Transform.Position = play.Speech.Position;
        window.m_Gift.Active = hasGift;
        return window;
    }

    public override void OnClose()
    {
        base.OnClose();
        Action<bool>? ended = _ended;
        _ended = null;
        ended?.Invoke(IsSeen);
    }

    protected override void OnFrame()
    {
        if (UIIsClose())
            return;
        _seconds += Time.Delta;
        m_Bar.Fill = _seconds / FilmObject.Seconds;
        if (IsSeen)
            OnClose();
    }

    protected override void CloseAnimator(ModuleEnum m)
    {
        // Rewards fly on this layer, and are to be seen in front of the curtain.
        if (IsSeen)
            Transform.SetParent(GetLayer(CoreUILayer.Guide), keepPlace: false);
        Host.Require<Animator>().Play(IsSeen ? "Bow" : "Leave", FinishClose);
    }
}
