namespace Quillmere;

/// <summary>Hours of the day, both included, and how often something may happen within them.</summary>
public readonly record struct LifeTimeObject(int LifeTimeStart, int LifeTimeEnd, int LimitPerLife)
{
    public bool Holds(int hour) => LifeTimeStart <= hour && hour <= LifeTimeEnd;
}
