namespace Quillmere;

/// <summary>Brings an event island nearer. It rests during the arrival, whose view begins beyond its limits.</summary>
public sealed class LandPinchZoom : PinchZoom;
