namespace Engine.Assets;

/// <summary>A rectangle of a picture that lies on a texture in one piece. Most pictures are one patch; ground and sea are many.</summary>
/// <param name="shown">Which pixels of its picture it holds.</param>
internal abstract class Patch(Rect shown)
{
    public Rect Shown { get; } = shown;

    /// <summary>Where nothing shines through it; null if that is nowhere.</summary>
    public SolidPart? Solid { get; init; }

    /// <summary>Where it lies, 0 to 1 from the upper left corner of the texture. The answer holds for this frame.</summary>
    public abstract (int Texture, Rect Uv) Place();

    /// <summary>This frame shows it, so its pixels have to be there.</summary>
    public virtual void Await()
    {
    }
}

/// <summary>A patch on a texture that code has painted.</summary>
internal sealed class PaintedPatch(Rect shown, Rect uv, Page page) : Patch(shown)
{
    public override (int Texture, Rect Uv) Place() => (page.Texture, uv);
}

/// <summary>A patch that the build has packed. It gets its room on a page when it is first asked for its place.</summary>
internal sealed class PackedPatch(PatchEntry entry, PageFamily family, PicturePages pages) : Patch(entry.Shown)
{
    /// <summary>Enough to be read in the background before it is shown from its new page.</summary>
    private const int FramesToMove = 60;

    private PicturePages.Room? _room;
    private PicturePages.Room? _next;
    private long _movesAt;
    private bool _wasAwaited;

    public override (int Texture, Rect Uv) Place()
    {
        if (_room is null || _room.IsLost || (_room.Page.IsLeft && IsReadyToMove()))
        {
            _room = _next is { IsLost: false } ? _next : pages.Put(entry, family);
            (_next, _wasAwaited) = (null, false);
        }
        _room.Need(pages.Frame);
        return (_room.Part.Texture, _room.Uv);
    }

    public override void Await()
    {
        if (_wasAwaited || _room is null)
            return;
        _wasAwaited = true;
        World.Current.Backend.Await(_room.Part);
    }

    private bool IsReadyToMove()
    {
        if (_next is null || _next.IsLost)
        {
            _next = pages.Put(entry, family);
            _movesAt = pages.Frame + FramesToMove;
        }
        _next.Need(pages.Frame);
        return pages.Frame >= _movesAt;
    }
}
