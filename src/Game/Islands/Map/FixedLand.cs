using Engine;

namespace Quillmere;

/// <summary>An event island that always has the same effect and the same sea, whatever its row says. Its template names its class.</summary>
public abstract class FixedLand([ContentName(ContentKind.Template)] string effect, [ContentName(ContentKind.Template)] string ocean) : LandBase
{
    protected override void Decorate() => Decorate(effect, ocean);
}

/// <summary>Snow over cold water.</summary>
public sealed class Holiday3Land() : FixedLand("Prefabs/Effects/Event/Event_Holiday3Effect", "Prefabs/Lands/LandOcean");

/// <summary>Petals and confetti over a mild green sea.</summary>
public sealed class EasterEgg_eventLand() : FixedLand("Prefabs/Effects/Event/Event_EasterEgg_SceneEffect", "Prefabs/Lands/LandOcean_EasterEgg");

/// <summary>Sparks from a forge over water in the evening light.</summary>
public sealed class HammerCourse_SP_eventLand() : FixedLand("Prefabs/Effects/Event/Event_HammerCourse_SceneEffect", "Prefabs/Lands/LandOcean_HammerCourse_SP");

/// <summary>Steam from many pots over a warm bay.</summary>
public sealed class RavelleKitchen_SP_eventLand() : FixedLand("Prefabs/Effects/Event/Event_RavelleKitchen_SceneEffect", "Prefabs/Lands/LandOcean_RavelleKitchen_SP");
