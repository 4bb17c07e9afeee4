namespace Kerbline.Content.Vehicles.Driving.Models;

/// <summary>A tractor and its semi-trailer: sixteen metres of patience.</summary>
internal static class GrentR460Drive
{
    public static DriveFigures Figures { get; } = Presets.Truck with { Trailer = Presets.SemiTrailer };
}
