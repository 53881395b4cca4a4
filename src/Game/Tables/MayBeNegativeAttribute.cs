namespace Quillmere.Tables;

/// <summary>A whole number that can be less than 0. All others are amounts, seconds, levels and the like.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class MayBeNegativeAttribute : Attribute;
