namespace Quillmere.Content.Pictures;

/// <summary>A picture and the upper left corner of its shown part on the page.</summary>
internal sealed record PlacedPicture(PictureRecord Picture, int X, int Y);

/// <summary>Which pictures a page holds, and where.</summary>
internal sealed record PageLayout(PageFamily Family, int Width, int Height, IReadOnlyList<PlacedPicture> Pictures)
{
    /// <summary>
    /// Free pixels between pictures. Everything begins at a multiple of it, so that neighbours keep apart in three
    /// smaller copies of the page as well.
    /// </summary>
    public const int Gutter = 8;

    private const int Largest = 4096;

    /// <summary>Fills pages with pictures in their order.</summary>
    public static IEnumerable<PageLayout> Fill(PageFamily family, IReadOnlyList<PictureRecord> pictures)
    {
        if (family == PageFamily.Whole)
        {
            foreach (PictureRecord picture in pictures)
                yield return new PageLayout(family, (int)picture.Size[0], (int)picture.Size[1], [new PlacedPicture(picture, (int)picture.Shown[0], (int)picture.Shown[1])]);
            yield break;
        }

        List<List<PictureRecord>> groups = Together(pictures);
        for (int next = 0; next < groups.Count;)
        {
            int fits = 0;
            int tooMany = groups.Count - next + 1;
            PageLayout? page = null;
            while (tooMany - fits > 1)
            {
                int tried = (fits + tooMany) / 2;
                PageLayout? candidate = TryPlace(family, groups.Skip(next).Take(tried).SelectMany(group => group));
                if (candidate is null)
                    tooMany = tried;
                else
                    (fits, page) = (tried, candidate);
            }
            if (page is null)
                throw new InvalidOperationException($"The picture \"{groups[next][0].Name}\" is larger than a page.");
            yield return page;
            next += fits;
        }
    }

    /// <summary>A sketch is drawn together with its finished picture, so a page holds both.</summary>
    private static List<List<PictureRecord>> Together(IReadOnlyList<PictureRecord> pictures)
    {
        List<List<PictureRecord>> groups = [];
        foreach (PictureRecord picture in pictures)
        {
            if (groups.Count > 0 && picture.Name == PictureNames.SketchOf(groups[^1][0].Name))
                groups[^1].Add(picture);
            else
                groups.Add([picture]);
        }
        return groups;
    }

    private static PageLayout? TryPlace(PageFamily family, IEnumerable<PictureRecord> pictures)
    {
        // Parts of the interface may end in a straight cut, which is repeated into a gutter of their own.
        int own = family is PageFamily.Interface or PageFamily.Title ? Gutter : 0;
        var skyline = new Skyline(Largest, Largest);
        List<PlacedPicture> placed = [];
        foreach (PictureRecord picture in pictures.OrderByDescending(picture => picture.Shown[3] - picture.Shown[1]))
        {
            int width = (int)(picture.Shown[2] - picture.Shown[0]);
            int height = (int)(picture.Shown[3] - picture.Shown[1]);
            if (skyline.Place(WithGutter(own + width), WithGutter(own + height)) is not (int x, int y))
                return null;
            placed.Add(new PlacedPicture(picture, x + own, y + own));
        }
        return new PageLayout(family, Largest, skyline.Used, placed);
    }

    private static int WithGutter(int length) => (length + Gutter + Gutter - 1) / Gutter * Gutter;
}
