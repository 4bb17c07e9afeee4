using Garage;
using Kerbline.Content.Vehicles;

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

    /// <summary>Gives a vehicle the colour that the player chose for it.</summary>
    /// <param name="vehicleId">Whose choice counts.</param>
    /// <param name="figure">Of the vehicle, without its trailer.</param>
    public static void Apply(string vehicleId, VehicleFigure figure)
    {
        int chosen = GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicleId).currentColorID;
        if ((All.ElementAtOrDefault(chosen) ?? figure.Vehicle?.Paint) is { } paint)
            figure.Paint = paint;
    }
}
