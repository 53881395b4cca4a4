using CorvellGame;

namespace Quillmere;

/// <summary>What calls a red Nib. At the top he is there and works until his time is over.</summary>
public sealed class BoostWR : MergeObject
{
    private const int TopLevel = 5;

    private int? _delay;

    public BoostWR(int level)
    {
        this.level = level;
        obid = GetObid(level);
    }

    /// <summary>Seconds that he still stays; at first as long as his table says.</summary>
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
