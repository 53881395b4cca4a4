namespace Quillmere;

/// <summary>So much of an ingredient is missing.</summary>
public readonly record struct FoodItem(string id, int count);
