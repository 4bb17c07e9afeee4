using Garage;
using Kerbline.Content.Vehicles;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>Colours that every vehicle can have for nothing. The place in the list is saved: add new ones at the end.</summary>
internal static class Paints
{
    /// <summary>The first one stands for the vehicle's own.</summary>
    public static IReadOnlyList<Color?> All { get; } =
    [
        null,
        Color.Hex(0xF1EFE8), // paper
        Color.Hex(0x20242C), // ink
        Color.Hex(0xD8432F), // tomato
        Color.Hex(0xF2C230), // lemon
        Color.Hex(0x5E7F4B), // moss
        Color.Hex(0x2F7F93), // sea
        Color.Hex(0x74456F) // plum
    ];

    /// <summary>The colour that the player chose for a vehicle; null: its own.</summary>
    public static Color? ChosenFor(string vehicleId) =>
        All.ElementAtOrDefault(GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicleId).currentColorID);

    /// <summary>Nobody needs both to choose from.</summary>
    public static bool LookAlike(Color one, Color other) =>
        MathF.Abs(one.R - other.R) + MathF.Abs(one.G - other.G) + MathF.Abs(one.B - other.B) < 0.12f;

    /// <summary>Gives the player's vehicle its colour; trailers keep theirs.</summary>
    public static void Apply(string? vehicleId, Vehicle? vehicle)
    {
        if (vehicleId != null && ChosenFor(vehicleId) is { } paint && vehicle?.Object.GetInChildren<VehicleFigure>() is { } figure)
            figure.Paint = paint;
    }
}
