namespace Quillmere;

/// <summary>A dialog outside the window manager that takes Escape for itself while it is shown.</summary>
public interface ITakesEscape
{
    bool TakesEscape => true;

    void OnEscape();
}
