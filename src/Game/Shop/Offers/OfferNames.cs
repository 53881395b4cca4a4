namespace Quillmere;

/// <summary>The offers that rules know by their name.</summary>
public static class OfferNames
{
    public const string StarterEnergy = "StarterEnergyPack1";
    public const string Energy = "EnergyPack2";
    public const string FirstEventEnergy = "EventEnergy_Pack1";
    public const string SecondEventEnergy = "EventEnergy_Pack2";
    public const string EventSupply = "EventSupply_Pack";

    /// <summary>The smallest first.</summary>
    public static IReadOnlyList<string> ForOrders { get; } = ["OrderResourcePack1", "OrderResourcePack2", "OrderResourcePack3"];

    public static IReadOnlyList<string> ForCharacters { get; } = ["CompleteHero1", "CompleteHero2", "CompleteHero3", "HeroBoost1"];

    /// <summary>They come anew with each event island.</summary>
    public static IReadOnlyList<string> OfEventIsland { get; } = ["EventIsland_Pack", "EventDash_Pack", FirstEventEnergy, SecondEventEnergy, EventSupply];
}
