namespace CorvellGame;

/// <summary>The class that the build writes from the <c>view</c> of a window. It knows its template, so no controller names one.</summary>
public interface IWindowView
{
    static abstract string Template { get; }
}
