namespace Pelmor;

/// <summary>Forms the paths of assets from their names.</summary>
public static class R
{
    public static string GetScene(string name) => name + ".xml";
}
