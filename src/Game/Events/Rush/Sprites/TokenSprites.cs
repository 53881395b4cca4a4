using System.Numerics;
using Engine;

namespace Quillmere;

/// <summary>Whoever saves where its token sprites lie.</summary>
public interface ITokenSpriteOwner
{
    void UpdateActivitySpritePos(int spriteIndex, float x, float y, float z);
}

/// <summary>The token sprites that one event shows on the board: one for each record, and none of another event's.</summary>
/// <param name="effect">Their look.</param>
/// <param name="owner">Keeps their records.</param>
/// <param name="pickUp">Pays for a tap; gets the obid, the number and the place on the board.</param>
public sealed class TokenSprites(
    [ContentName(ContentKind.Template, Below = EffectPool.InUsualFolder)] string effect, ITokenSpriteOwner owner, Action<string, int, Vector2> pickUp)
{
    /// <summary>So far a new sprite lies above the piece that it pays for.</summary>
    public const float Height = 70;

    private readonly OrderedDictionary<int, UIActivitySprite> _shown = [];

    /// <summary>In the order in which they came. Those of a board that has gone are left out.</summary>
    public IEnumerable<UIActivitySprite> Shown => _shown.Values.Where(sprite => sprite != null);

    /// <returns>The sprite of a record: a new one, unless it has one on this board.</returns>
    public UIActivitySprite Show(ActivitySpriteData record)
    {
        if (!_shown.TryGetValue(record.spriteIndex, out UIActivitySprite? sprite) || sprite == null)
            _shown[record.spriteIndex] = sprite = UIActivitySprite.Create(record.obid, record.spriteIndex, new Vector2(record.x, record.y), PickUp, effect, owner);
        return sprite;
    }

    /// <summary>Takes them all off the board. Their records stay.</summary>
    public void Clear()
    {
        foreach (UIActivitySprite sprite in Shown)
            sprite.Host.Destroy();
        _shown.Clear();
        EffectPool.Instance.RemoveLoopEffect(effect);
    }

    private void PickUp(string obid, int spriteIndex, Vector2 place)
    {
        _shown.Remove(spriteIndex);
        pickUp(obid, spriteIndex, place);
    }
}
