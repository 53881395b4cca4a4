using System.Text.RegularExpressions;

namespace Quillmere.Art;

/// <summary>Says which pieces stand on the board as a pencil drawing until they are built. The program "content" is compiled with this file too.</summary>
static class Sketched
{
    /// <summary>Buildings, castles, mines, the animals of the seasons, and the flowers of the holm.</summary>
    public static bool Includes(string piece) => Regex.IsMatch(piece, "^([A-M][0-9]+|[A-M]M|MN_[A-M]|SN_[A-D][0-9]+|E99_B[0-9]+)$");
}
