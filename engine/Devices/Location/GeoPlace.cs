namespace Engine;

/// <summary>A place on the globe in degrees.</summary>
public readonly record struct GeoPlace(double Latitude, double Longitude);
