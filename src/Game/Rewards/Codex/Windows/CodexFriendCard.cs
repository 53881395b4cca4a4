/*
 * Show sets up both sides of the card, picks the one to start with and borrows the strip's items
 * from a pool, to which Empty returns them. A tap flips _showsStrip at once and starts the turning
 * animation, but the visible side changes only when that animation raises its event and ShowFace
 * reads the flag.
 */
using System.Numerics;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>A character's card in the codex, which turns between his description and the strip of his decorations.</summary>
public sealed partial class CodexFriendCard : UIPart, IAnimationEvents
{
    private const float SecondsBetweenTurns = 0.1f;
    private const float SecondsUntilButtonsSwap = 0.25f;
    private const float AppearSeconds = 0.417f;

    private IReadOnlyList<string> _chain = [];
    private bool _showsStrip;
    private bool _mayTurn;

    private static DataCollection Codex => DataCollection.Instance;

    /// <summary>
    /// Whatever the event's name, it swaps the sides, so the turning clips decide at which moment
    /// that happens.
    /// </summary>
    void IAnimationEvents.OnAnimationEvent(string name, string value) => ShowFace();

    /// <param name="chain">The decorations, and last the character.</param>
    /// <param name="keepsakes">Lends the items of the strip.</param>
    internal void Show(CollectionObject chain, CodexPool<CodexKeepsake> keepsakes)
    {
        string character = CollectionManager.CharacterOf(chain);
        bool isHome = Codex.GetCharacterById(character) is not null;
        _chain = chain.Icons;
        // A gift is never hidden, not even that of a later character: its red point could not be put out.
        _showsStrip = Codex.HasGift(chain) || character == CollectionManager.Instance.GetNextChracter();
        _mayTurn = true;

        m_Name.Text = Texts.Get(chain.Id);
        m_Portrait.Sprite = Sprites.Find($"{character}_Icon");
        UIMaterialEffect.Of(m_Portrait).HSV = !isHome;
        m_Unknown.Active = !isHome;
        m_Text.Text = isHome ? Texts.Get(chain.Desc) : Texts.Get("piece.description.NPC_Locked");
        m_Text.Host.GetOrAdd<CanvasGroup>().Alpha = isHome ? 1 : 0.55f;
        m_Return.Active = isHome;
        m_Quest.Active = false;
        ShowFace();
        if (isHome || _showsStrip)
            FillStrip(chain, keepsakes);
    }

    /// <summary>
    /// The card turns transparent before the delay begins, so it stays hidden while it waits for
    /// its turn to fade in.
    /// </summary>
    internal void Appear(float delay)
    {
        CanvasGroup whole = Host.Require<CanvasGroup>();
        whole.Alpha = 0;
        whole.FadeTo(1, AppearSeconds).Delay(delay);
    }

    internal void Empty(CodexPool<CodexKeepsake> keepsakes) => keepsakes.TakeBack(m_Keepsakes.Transform);

    protected override void OnClick(string name)
    {
        // A card turns only once something in its chain has been found, and not while the last tap
        // is still being served.
        if (!_mayTurn || !_chain.Any(obid => Codex.GetCollectionById(obid) is not null))
            return;
        _mayTurn = false;
        _showsStrip = !_showsStrip;
        Animator animator = Host.Require<Animator>();
        // Any state but "turn2" leads to "turn2", so the first tap needs no special case.
        animator.Play(animator.State == "turn2" ? "turn1" : "turn2");
        AudioManager.PlaySound("lift");
        After(SecondsBetweenTurns, () => _mayTurn = true);
        // The button that was tapped gives way to the other: Return brings up Quest, and Quest
        // brings up Return.
        After(SecondsUntilButtonsSwap, () => (m_Quest.Active, m_Return.Active) = (name == Buttons.Return, name == Buttons.Quest));
    }

    private void ShowFace()
    {
        m_InfoImg.Active = _showsStrip;
        m_DescImg.Active = !_showsStrip;
    }

    private void FillStrip(CollectionObject chain, CodexPool<CodexKeepsake> keepsakes)
    {
        int last = chain.Icons.Count - 1;
        foreach ((int index, PieceConfig piece) in CodexSlot.PiecesOf(chain))
            keepsakes.Take(m_Keepsakes.Transform, piece.obid).Show(piece, isCharacter: index == last);

        // A long strip begins where its first gift is in view.
        m_Keepsakes.RectTransform.AnchoredPosition = Vector2.Zero;
        // The pool named each item after its obid, which is why the name can be asked for a gift.
        if (m_Keepsakes.Transform.Children.FirstOrDefault(item => Codex.HasGift(item.Name)) is not RectTransform gift)
            return;
        float view = m_Strip.RectTransform.Size.X;
        float room = Math.Max(0, m_Keepsakes.RectTransform.Size.X - view);
        // Leaves one more item's width in view behind the gift. With a view of 600, a strip of
        // 1000 and a gift 100 wide ending at 700, the strip moves left by 200; the clamp keeps it
        // within its ends.
        float beyond = gift.BoundsIn(m_Keepsakes.Transform).Right + gift.Size.X - view;
        m_Keepsakes.RectTransform.AnchoredPosition = new Vector2(-Math.Clamp(beyond, 0, room), 0);
    }
}
