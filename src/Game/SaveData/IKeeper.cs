namespace Quillmere;

/// <summary>Any <see cref="Keeper{T, TRecord}"/>, for who goes through all of them.</summary>
internal interface IKeeper
{
    /// <summary>Under which the record is saved.</summary>
    string RecordName { get; }

    /// <summary>As it is in memory.</summary>
    object Record { get; }
}
