using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.Motion;

namespace Quillmere;

/// <summary>The picture of the ship in the shop window, and of the goods that fly to it. They are stored before they set off.</summary>
public sealed partial class ShopBoat : UIPart
{
    private const float SecondsOfSwing = 1;
    private const float SecondsOfStraightFlight = 0.5f;
    private const float BackSwing = 200;
    private const float SizeInTheMiddle = 1.8f;

    private readonly List<Image> _flying = [];

    /// <summary>Where on the ship the goods land, in the units of windows.</summary>
    private Vector2 Deck => m_Load.Transform.Position;

    /// <summary>Flies a copy of an icon away from the ship, through the middle of the screen and aboard.</summary>
    /// <param name="icon">It stays where it is.</param>
    /// <param name="load">Asked when it lands.</param>
    public void SwingAboard(Image icon, Func<IEnumerable<ShownReward>> load)
    {
        Image copy = CopyOf(icon);
        Vector2 start = copy.Transform.Position;
        Vector2 away = new(start.X - Deck.X, -MathF.Abs(start.Y - Deck.Y));
        Vector2 back = MathF.Abs(away.X) <= 1 || away.Y == 0 ? -Vector2.UnitY : Vector2.Normalize(away);
        Vector2[] path = [start, start + (back * BackSwing), Vector2.Zero, Deck];
        float[] sizes = [1, 1, SizeInTheMiddle, 1];
        float[] lengths = [.. path.Zip(path[1..], Vector2.Distance)];
        Tween.Value(copy, 0, lengths.Sum(), SecondsOfSwing, flown =>
        {
            int leg = 0;
            for (; leg < lengths.Length - 1 && flown >= lengths[leg]; leg++)
                flown -= lengths[leg];
            float part = flown / lengths[leg];
            copy.Transform.Position = Vector2.Lerp(path[leg], path[leg + 1], part);
            copy.Transform.SetScale(float.Lerp(sizes[leg], sizes[leg + 1], part));
        }).Ease(Eases.InOutSine).Done(() => Land(copy, load(), "shop_getnews"));
    }

    /// <summary>The same in a straight line.</summary>
    /// <inheritdoc cref="SwingAboard"/>
    public Tween FlyAboard(Image icon, Func<IEnumerable<ShownReward>> load)
    {
        Image copy = CopyOf(icon);
        return copy.Transform.MoveTo(Deck, SecondsOfStraightFlight).Done(() => Land(copy, load(), "effects_UIYourReward_idle"));
    }

    /// <summary>Leaves its window, which fades faster, and sails off with this load. What is still in the air fades away.</summary>
    public void SailOff(IEnumerable<ShownReward> load, Transform layer)
    {
        foreach (Image icon in _flying)
        {
            icon.Host.StopMotion();
            icon.FadeTo(0, 0.5f);
        }
        m_Load.Show(load);
        Transform.SetParent(layer, keepPlace: true);
        m_Hull.Play("shop_out2", Host.Destroy);
    }

    private Image CopyOf(Image icon)
    {
        Active = true;
        // Beside the ship and not in it, which is still growing when its first goods set off.
        Image copy = m_Flyer.Host.Copy(Host).Require<Image>();
        copy.Transform.SetParent(Transform.Parent, keepPlace: false);
        copy.Sprite = icon.Sprite;
        copy.Transform.Position = icon.Transform.Position;
        copy.Active = true;
        _flying.Add(copy);
        return copy;
    }

    private void Land(Image copy, IEnumerable<ShownReward> load, string state)
    {
        _flying.Remove(copy);
        copy.Host.Destroy();
        m_Load.Show(load);
        m_Hull.Play(state);
        AudioManager.PlaySound("place");
    }
}
