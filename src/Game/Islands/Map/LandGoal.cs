using System.Numerics;
using Engine;
using Engine.Drawing;
using Engine.UI;

namespace Quillmere;

/// <summary>Shows an event island's great prize over the fog, which is all that the first flight would find at its goal.</summary>
public sealed class LandGoal : Component
{
    public required Image Prize { get; init; }

    public static LandGoal Create(string obid, Vector2 place)
    {
        LandGoal goal = Templates.Make("Prefabs/Lands/Goal", UIControl.Shown.uiEffect.Host).Require<LandGoal>();
        goal.Transform.Position = place;
        goal.Prize.Sprite = SpritesManager.Instance.GetLandSpriteById(obid);
        return goal;
    }
}
