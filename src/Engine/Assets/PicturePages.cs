namespace Engine.Assets;

/// <summary>Pictures that are seen together, and are done with together, share pages.</summary>
internal enum PageFamily : byte
{
    Title,
    Interface,

    /// <summary>Ground and sea.</summary>
    Ground,
    Board,

    /// <summary>Large scenery that is seen for seconds at a time.</summary>
    Scenery,
}

/// <summary>
/// The textures of the packed pictures. They are filled while the game runs, with what it uses, so memory and batches follow
/// what the player has and not what the game offers.
/// </summary>
internal sealed class PicturePages
{
    /// <summary>Within so many frames each picture that may come into view says that it is needed.</summary>
    public const int FramesOfRound = 8;

    /// <summary>A page on which nothing was needed for so many frames is given back.</summary>
    public const int FramesKept = 600;

    /// <summary>The width and height of the smallest page, and so the most that a patch may have.</summary>
    public const int Side = 2048;

    /// <summary>So often it is looked whether the pictures of a family would fit onto fewer pages.</summary>
    private const int FramesBetweenLooks = 3 * FramesKept;

    /// <summary>How much of a new page pictures fill before the next does not fit.</summary>
    private const double UsedPart = 0.8;

    /// <summary>How much of a page patches of one size may fill before the next move of the view needs another.</summary>
    private const double FullPart = 0.9;

    private readonly List<OpenPage> _pages = [];

    public long Frame { get; private set; }

    /// <summary>Finds room for a patch and has its pixels read in the background.</summary>
    public Room Put(PatchEntry patch, PageFamily family)
    {
        List<OpenPage> pages = _pages.FindAll(page => page.Family == family && !page.IsLeft);
        foreach (OpenPage page in pages)
        {
            if (page.Put(patch) is { } room)
                return room;
        }
        // Ground comes and goes with the view, and is announced by coming near; other pictures come without warning.
        long unneededSince = Frame - (family == PageFamily.Ground ? FramesOfRound : FramesKept);
        Room? oldest = pages.SelectMany(static page => page.Rooms).Where(room => room.LastNeeded < unneededSince && room.Suits(patch)).MinBy(static room => room.LastNeeded);
        if (oldest is not null)
            return oldest.Page.PutInPlaceOf(oldest, patch);

        (int width, int height) = SizeOf(family, pages.Count);
        _pages.Add(new OpenPage(family, width, height));
        return _pages[^1].Put(patch) ?? throw new ContentException($"{patch.File} is larger than a page. Pack the content anew.");
    }

    /// <summary>Call it between frames, when no quad names a page.</summary>
    public void NextFrame()
    {
        Frame++;
        for (int i = _pages.Count - 1; i >= 0; i--)
        {
            // What a window may soon show again is not waited for on a page that is left.
            if (Frame - _pages[i].LastNeeded <= (_pages[i].IsLeft ? FramesOfRound : FramesKept))
                continue;
            _pages[i].GiveBack();
            _pages.RemoveAt(i);
        }
        if (Frame % FramesBetweenLooks != 0)
            return;
        foreach (IGrouping<PageFamily, OpenPage> pages in _pages.GroupBy(static page => page.Family))
            LeaveIfScattered(pages.Key, [.. pages]);
    }

    /// <param name="family">Whose page it will be.</param>
    /// <param name="count">How many that family has.</param>
    private static (int Width, int Height) SizeOf(PageFamily family, int count) => (family, count) switch
    {
        // All the ground around a view. A new page holds up a software driver, so it is made at once, while the game loads.
        (PageFamily.Ground, 0) => (2 * Side, 2 * Side),
        // Pieces from different pages that cover each other cost a batch each, so a board that outgrows one page gets wide ones.
        (PageFamily.Board, > 0) => (2 * Side, Side),
        _ => (Side, Side),
    };

    /// <summary>
    /// Pictures that stay lie among those of windows and pieces that have gone, and a single one holds its page. So once new
    /// pages would take less memory, all that is still needed moves there.
    /// </summary>
    private void LeaveIfScattered(PageFamily family, List<OpenPage> pages)
    {
        if (pages.Exists(static page => page.IsLeft))
            return;
        long needed = pages.SelectMany(static page => page.Rooms).Where(room => Frame - room.LastNeeded <= FramesKept).Sum(static room => (long)room.Part.Width * room.Part.Height);
        if (family == PageFamily.Ground)
        {
            // All its patches have one size, so those of the last page find room in what the view has left behind on the others.
            if (pages.Count > 1 && needed < FullPart * pages.SkipLast(1).Sum(static page => page.Pixels))
                pages[^1].IsLeft = true;
            return;
        }
        long enough = 0;
        for (int count = 0; enough * UsedPart < needed; count++)
        {
            (int width, int height) = SizeOf(family, count);
            enough += (long)width * height;
        }
        if (enough < pages.Sum(static page => page.Pixels))
            pages.ForEach(static page => page.IsLeft = true);
    }

    /// <summary>Where one patch lies.</summary>
    /// <param name="Page">On which that is.</param>
    /// <param name="Space">All pixels that are set aside; more than the patch has if it took the place of a larger one.</param>
    /// <param name="Part">What the backend fills.</param>
    /// <param name="Uv">The patch without its gutters.</param>
    internal sealed record Room(OpenPage Page, Rect Space, TexturePart Part, Rect Uv)
    {
        /// <summary>The frame in which that was.</summary>
        public long LastNeeded { get; private set; }

        /// <summary>The patch is no longer there.</summary>
        public bool IsLost { get; set; }

        public void Need(long frame) => LastNeeded = Page.LastNeeded = frame;

        /// <summary>The patch would fit, and waste no more than half.</summary>
        public bool Suits(PatchEntry patch) =>
            patch.Width <= Space.Width && patch.Height <= Space.Height && 2 * patch.Width * patch.Height >= Space.Width * Space.Height;
    }

    internal sealed class OpenPage(PageFamily family, int width, int height)
    {
        private readonly int _texture = World.Current.Backend.CreateTexture(width, height, repeat: false);
        private readonly FreeRoom _free = new(width, height);

        public PageFamily Family { get; } = family;

        public List<Room> Rooms { get; } = [];

        public long Pixels { get; } = (long)width * height;

        public long LastNeeded { get; set; }

        /// <summary>Its pictures move to other pages, and it takes no new ones.</summary>
        public bool IsLeft { get; set; }

        public Room? Put(PatchEntry patch) => _free.Place(patch.Width, patch.Height) is (int x, int y) ? Fill(new Rect(x, y, patch.Width, patch.Height), patch) : null;

        public Room PutInPlaceOf(Room old, PatchEntry patch)
        {
            old.IsLost = true;
            Rooms.Remove(old);
            return Fill(old.Space, patch);
        }

        public void GiveBack()
        {
            foreach (Room room in Rooms)
                room.IsLost = true;
            // Each patch remembers its last room, and with that this page.
            Rooms.Clear();
            World.Current.Backend.DeleteTexture(_texture);
        }

        private Room Fill(Rect space, PatchEntry patch)
        {
            string path = Path.Combine(World.Current.Folders.Content, PictureIndex.Folder, patch.File);
            var part = new TexturePart(_texture, (int)space.X, (int)space.Y, patch.Width, patch.Height, pixels => PatchFile.Read(path, patch.Width, pixels));
            World.Current.Backend.FillTexture(part);
            var uv = new Rect((space.X + PatchEntry.Gutter) / width, (space.Y + PatchEntry.Gutter) / height, patch.Shown.Width / width, patch.Shown.Height / height);
            Rooms.Add(new Room(this, space, part, uv));
            return Rooms[^1];
        }
    }
}
