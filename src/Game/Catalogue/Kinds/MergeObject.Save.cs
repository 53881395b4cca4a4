namespace Quillmere;

/// <content>Saving and restoring a piece.</content>
public abstract partial class MergeObject
{
    /// <summary>Its level stands in its record. For all other pieces the name decides it.</summary>
    internal bool HasSavedLevel => this is Castle or Mine or BoostWR;

    /// <summary>Fills a record with all that this piece needs to come back.</summary>
    /// <param name="grassIndex">The tile that it stands on.</param>
    public PieceSaveData Save(int grassIndex)
    {
        var record = new PieceSaveData
        {
            obid = obid,
            objectIndex = objectIndex,
            grassIndex = grassIndex,
            dataType = type,
            level = level,
            castTime = castTime,
            createPieceSource = createPieceSource,
            startTime = startTime,
        };
        Write(record);
        return record;
    }

    /// <summary>Takes over the state of a record. Call it before the piece is announced, or quests would count it as new.</summary>
    public void Restore(PieceSaveData record)
    {
        newCreatePiece = false;
        objectIndex = record.objectIndex;
        createPieceSource = record.createPieceSource;
        castTime = record.castTime;
        startTime = record.startTime;
        // Some old records lack the level; the one read from the name holds then.
        if (HasSavedLevel && record.level > 0)
            level = record.level;
        loots = record.loots ?? [];
        Read(record);
    }

    /// <summary>Adds what only this kind has.</summary>
    protected virtual void Write(PieceSaveData record)
    {
    }

    protected virtual void Read(PieceSaveData record)
    {
    }
}
