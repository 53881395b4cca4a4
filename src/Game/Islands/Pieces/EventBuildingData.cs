namespace Quillmere;

/// <summary>A building of an event island. Its sketch is a type of its own, one level below it.</summary>
public sealed class EventBuildingData(PieceType pieceType) : PieceData(pieceType)
{
    private const string Sketch = "Fake";

    /// <summary>Merged, but not built.</summary>
    public bool isFake => obid.Contains(Sketch, StringComparison.Ordinal);

    /// <summary>The name under which its picture and its price stand.</summary>
    public string GetRealObid() => obid.Replace(Sketch, "", StringComparison.Ordinal);

    /// <summary>A sketch becomes its building, by type and by name. The caller saves it.</summary>
    public void SetNotFake()
    {
        if (isFake && PieceTypesManager.Instance.GetPieceTypeByLevel(pieceType, pieceType.level + 1) is { } built)
            Become(built);
    }

    public override int GetMaxLevel() => TopOfChain;

    public override bool IsMergeableLevel(int level) => level != GetMaxLevel() && !isFake;

    public override bool IsSame(PieceData other) => !isFake && base.IsSame(other);
}
