using Kerbline.Content.Sceneries;
using Kerbline.Content.Vehicles;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Showroom;

/// <summary>
/// What a computer must draw fluently: a running mission on the main street of Halvesk, with 30 vehicles in view. Only to be looked at
/// and measured.
/// </summary>
internal static class RushHour
{
    private const string Mission = "Halvesk_Car/level01";
    private const int Vehicles = 30;

    /// <summary>Metres: from the player to the first vehicles, and from bumper to bumper.</summary>
    private const float Ahead = 9, Gap = 4.5f;

    /// <summary>The player's own is the first.</summary>
    private static readonly string[] lanes = ["r30.F0", "r30.F1", "r30.B1", "r30.B0"];

    private static readonly string[] kinds =
    [
        "Marnik_Estate", "Torvan_T150", "KestoCX", "LindenMS", "Pelka_S", "ArdenVan", "BraxtonV8", "Hollin_M8", "Torvan_T150", "Zerith",
        "KestoCX", "Pelka_Gelato", "LindenMS", "Marnik_Estate", "Grent_L8"
    ];

    private static readonly int[] paints = [0xD9DADB, 0xB0342C, 0x2F5F9E, 0xF0F0EE, 0x2B2D31, 0xD9A441, 0x3C6B52, 0xA9B0B5];

    public static IEnumerator<Wait> Show()
    {
        yield return Wait.For(LevelStand.Show(Mission));
        var streets = SceneryCatalogue.City("Halvesk")!.Streets.Lanes;
        var (start, yaw) = streets.Along(streets.Find(lanes[0]), 0);
        var along = Maths.FromAngles(new Vector3(0, yaw, 0));
        GameManager.Instance!.Vehicle!.JumpTo(start, along);

        float[] places = [.. lanes.Select(_ => Ahead)];
        var root = new SceneObject("Rush hour").Transform;
        for (int i = 0; i < Vehicles; i++)
        {
            int lane = i % lanes.Length;
            bool isOncoming = lane > 1;
            var figure = VehicleFigure.Place(VehicleCatalogue.Find(kinds[i % kinds.Length])!, root);
            figure.Paint = Color.Hex(paints[i * 5 % paints.Length]);
            float length = figure.Vehicle!.Bounds.Size.Z;
            var kerb = streets.Along(streets.Find(lanes[lane]), isOncoming ? 1 : 0).At;
            figure.Transform.LocalPosition = kerb + Vector3.Transform(new Vector3(0, 0, places[lane] + length / 2), along);
            figure.Transform.LocalAngles = new Vector3(0, isOncoming ? yaw + 180 : yaw, 0);
            places[lane] += length + Gap;
        }
    }
}
