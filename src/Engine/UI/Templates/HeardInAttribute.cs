namespace Engine.UI;

/// <summary>Written by the build on the name of a widget: the method that gets this name. Comparing it in another one is an error.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class HeardInAttribute(string method) : Attribute
{
    public string Method { get; } = method;
}
