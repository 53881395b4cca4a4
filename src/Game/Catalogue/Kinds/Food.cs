using CorvellGame;

namespace Quillmere;

/// <summary>A dish that a character has ordered.</summary>
public sealed class Food : MergeObject
{
    public Food(string obid) => this.obid = obid;

    public override bool IsMergeableLevel(int level) => false;

    public override Define.PieceType GetDataType() => Define.PieceType.FOOD;

    protected override void Write(PieceSaveData record) => record.loots = loots;
}
