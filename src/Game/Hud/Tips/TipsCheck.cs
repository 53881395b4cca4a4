using Quillmere.Tables;

namespace Quillmere;

/// <summary>The game calls its tips by number.</summary>
internal sealed class TipsCheck : ContentCheck
{
    public override void Check(GameContent content) => content.Expect(GameTables.Tips, ["1", "2", "3", "4", "5", "7", "8", "9", "10", "11", "12"]);
}
