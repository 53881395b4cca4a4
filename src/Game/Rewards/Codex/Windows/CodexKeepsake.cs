/*
 * Show sets the frame and switches between slot and portrait on each call, since a pooled item may
 * have shown the other kind before; a decoration's state and gift are left to its CodexSlot.
 */
using Engine.Assets;

namespace Quillmere;

/// <summary>One place in the strip of a character's card: a decoration, or at the end the character.</summary>
public sealed partial class CodexKeepsake : UIPart
{
    public void Show(PieceConfig piece, bool isCharacter)
    {
        m_Frame.Sprite = isCharacter ? Sprites.Get("box_collection_basebox_yellow") : Sprites.Get("box_collection_basebox");
        m_Slot.Active = !isCharacter;
        m_Arrow.Active = !isCharacter;
        m_Friend.Active = isCharacter;
        if (!isCharacter)
        {
            m_Slot.Show(piece, DataCollection.Instance);
            return;
        }
        // Characters are noted in a list of their own, hence GetCharacterById.
        bool isHome = DataCollection.Instance.GetCharacterById(piece.obid) is not null;
        m_CharacterIcon.Sprite = SpritesManager.Instance.GetSpriteById(piece.obid);
        UIMaterialEffect.Of(m_CharacterIcon).HSV = !isHome;
        m_Glow.Active = isHome;
        m_Stranger.Active = !isHome;
    }
}
