using CorvellGame;

namespace Quillmere;

/// <summary>The chain of the red worker. At its top level the worker appears and works for a limited time.</summary>
public sealed class BoostWR : MergeObject
{
    private const int TopLevel = 5;

    private int? _delay;

    public BoostWR(int level)
    {
        this.level = level;
        obid = GetObid(level);
    }

    /// <summary>Seconds that the worker still stays; at first as long as the table says.</summary>
    public override int delay
    {
        get => _delay ??= level == TopLevel ? PieceManager.Instance.GetPieceById(obid)?.delay ?? 0 : 0;
        set => _delay = value;
    }

    public static string GetObid(int level) => level == TopLevel ? "Boost_WR" : $"Boost_WR{level}";

    public override int GetMaxLevel() => TopLevel;

    public override bool IsSame(MergeObject obj) => obj is BoostWR other && other.level == level;

    public override bool IsMergeableLevel(int level) => level != TopLevel;

    public override Define.PieceType GetDataType() => Define.PieceType.BOOST_WR;

    protected override void Write(PieceSaveData record) => record.delay = delay;

    protected override void Read(PieceSaveData record) => delay = record.delay;
}
