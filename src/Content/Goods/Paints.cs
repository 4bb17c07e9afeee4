using Garage;
using Kerbline.Content.Vehicles;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>Colours that every vehicle can have for nothing.</summary>
internal static class Paints
{
    /// <summary>In the order of showing.</summary>
    public static IReadOnlyList<Paint> All { get; } =
    [
        new(0, null),
        new(1, Color.Hex(0xF1EFE8)), // paper
        new(2, Color.Hex(0x20242C)), // ink
        new(3, Color.Hex(0xD8432F)), // tomato
        new(4, Color.Hex(0xF2C230)), // lemon
        new(5, Color.Hex(0x5E7F4B)), // moss
        new(6, Color.Hex(0x2F7F93)), // sea
        new(7, Color.Hex(0x74456F)) // plum
    ];

    /// <summary>The colour that the player chose for a vehicle; null: its own.</summary>
    public static Color? ChosenFor(string vehicleId) =>
        All.FirstOrDefault(paint => paint.Number == NumberFor(vehicleId))?.Color;

    public static int NumberFor(string vehicleId) =>
        GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicleId).currentColorID;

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
