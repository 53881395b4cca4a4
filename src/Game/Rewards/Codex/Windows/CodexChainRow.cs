/*
 * Fills its texts from the chain and borrows its items from a shared pool; Empty must return them
 * before the next Show, which would otherwise append to them.
 */
using CorvellGame;
using Engine.Assets;

namespace Quillmere;

/// <summary>A chain of the codex under its title.</summary>
public sealed partial class CodexChainRow : UIPart
{
    internal void Show(CollectionObject chain, Define.PieceType kind, ICodexRecords records, CodexPool<CodexItem> items, bool isNarrow)
    {
        m_Title.Text = Texts.Get(chain.Id);
        m_Desc.Text = Texts.Get(chain.Desc);
        m_Desc.Active = !isNarrow;
        // The index also counts pieces that PiecesOf leaves out.
        foreach ((int index, PieceConfig piece) in CodexSlot.PiecesOf(chain))
            items.Take(m_GridList.Transform, piece.obid).Show(piece, index, isLast: index == chain.Icons.Count - 1, kind, records);
    }

    internal void Empty(CodexPool<CodexItem> items) => items.TakeBack(m_GridList.Transform);
}
