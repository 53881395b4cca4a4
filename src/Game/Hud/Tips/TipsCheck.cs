using Quillmere.Tables;

namespace Quillmere;

/// <summary>Each <see cref="Tip"/> has its row.</summary>
internal sealed class TipsCheck : ContentCheck
{
    public override void Check(GameContent content) => content.Expect(GameTables.Tips, [.. Enum.GetValues<Tip>().Select(tip => $"{(int)tip}")]);
}
