using System.Numerics;
using System.Text.RegularExpressions;
using Engine;
using Engine.Assets;
using Engine.Drawing;
using Engine.UI;
using Quillmere;

namespace Benchmarks;

/// <summary>An island full of pieces, each with a bubble over it, and some windows.</summary>
internal sealed partial class FullBoard
{
    private const int Side = 40;
    private const int Widgets = 200;

    private readonly Meadow _meadow = new(Side, Side);
    private readonly SceneObject _pieces = new("Pieces");
    private readonly SceneObject _bubbles = new("Bubbles");
    private readonly Sprite[] _kinds;
    private readonly Sprite[] _loot;
    private readonly int _count;

    /// <param name="count">Of pieces; more than there are tiles stand closer together.</param>
    /// <param name="hasAllKinds">As at the end of the game; otherwise only those that the first areas hold.</param>
    public FullBoard(int count, bool hasAllKinds = false)
    {
        _count = count;
        _kinds = [.. Sprites.InFolder("Building").Where(IsThere)];
        _loot = [.. Sprites.InFolder("Currency").Where(IsThere)];
        Meadow.ShowWidgets(Widgets);
        Camera.Main.Size = Island.Farthest;

        bool IsThere(Sprite picture) => hasAllKinds || Early().IsMatch(picture.Name);
    }

    /// <summary>Makes all pieces; earlier ones are destroyed.</summary>
    public void MakePieces()
    {
        foreach (Transform old in _pieces.Transform.Children.Concat(_bubbles.Transform.Children).ToArray())
            old.Host.Destroy();
        for (int i = 0; i < _count; i++)
        {
            SceneObject piece = Templates.Make("Prefabs/UI/UIPiece", _pieces);
            piece.Transform.LocalPosition = _meadow.Place((float)i * Side * Side / _count) - new Vector2(0, 45);
            piece.Require<UIPieceBase>().uiImage.Sprite = _kinds[i * 7 % _kinds.Length];
            SceneObject bubble = Templates.Make("Prefabs/UI/UILootTips", _bubbles);
            bubble.Transform.LocalPosition = piece.Transform.LocalPosition;
            bubble.Require<UILootTipsBase>().uiIcon.Sprite = _loot[i % _loot.Length];
        }
    }

    /// <summary>The next piece comes to stand in front of or behind others.</summary>
    public void MovePiece(int turn)
    {
        Transform piece = _pieces.Transform.Children[turn % _count];
        piece.Index = (piece.Index + (_count / 2)) % _count;
    }

    [GeneratedRegex("^((OB[0-9]_|CH[0-9]_|HL[0-9]_)?A[0-9]*|(Soft|Hard|Mana|Energy)[0-9])$")]
    private static partial Regex Early();
}
