namespace Quillmere;

/// <summary>Where a window lies among the others, from the back to the front.</summary>
public enum CoreUILayer
{
    /// <summary>The main screen and most windows.</summary>
    Normal = 1000,

    /// <summary>What flies over windows.</summary>
    Effect = 2000,

    Popup = 3000,

    /// <summary>Lessons, and questions that come up in the middle of something.</summary>
    Guide = 4000,

    /// <summary>What covers everything, such as loading windows.</summary>
    Notice = 5000,
}
