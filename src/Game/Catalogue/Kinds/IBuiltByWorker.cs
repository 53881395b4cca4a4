namespace Quillmere;

/// <summary>The data of a piece that a worker builds on a timer: building, special, castle or mine.</summary>
public interface IBuiltByWorker
{
    /// <summary>When the running job began, in seconds since 1970; 0: none runs.</summary>
    long startBuildingTime { get; set; }

    /// <summary>A red worker began the running job, so it holds none of the player's workers.</summary>
    bool isRedWorker { get; set; }
}
