using Kerbline.Content.Sceneries;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Showroom;

/// <summary>
/// The picture of a mission pack, as the menus show it. Taken once with tools/Shots and kept among the packaged files; take it anew when
/// the scenery or the vehicle has changed.
/// </summary>
/// <param name="Pack">Name of the pack.</param>
/// <param name="Scenery">Where it is taken.</param>
/// <param name="Spot">Named place of the scenery where the vehicle stands.</param>
/// <param name="Vehicle">Id in the catalogue.</param>
/// <param name="Eye">Metres right, up and ahead of the vehicle.</param>
/// <param name="Target">The point it looks at, seen the same way.</param>
internal sealed record Postcard(string Pack, string Scenery, string Spot, string Vehicle, Vector3 Eye, Vector3 Target)
{
    public static IReadOnlyList<Postcard> All { get; } =
    [
        new("DrivingLicense", "DrivingLicense", "", "Torvan_T150", new(-3.1f, 1.9f, -6.4f), new(0.7f, 1.6f, 3)),
        new("Halvesk_Car", "Halvesk", "Home", "Torvan_T150", new(-3.1f, 1.8f, -6.6f), new(0.8f, 2.1f, 3)),
        new("LakeSide_Car", "LakeSide", "Boathouse", "Marnik_Estate", new(-4.6f, 3.1f, -6.4f), new(2, 1.5f, 3)),
        new("Halvesk_Trailer", "Halvesk", "Canal", "Orvik_P4_Box", new(-5.5f, 2.6f, 9), new(-0.6f, 2.1f, 0)),
        new("Halvesk_Night", "HalveskNight", "Home", "ArdenVan", new(-3.4f, 1.9f, -7), new(0.8f, 2.2f, 3)),
        new("Halvesk_Bus", "Halvesk", "StopTown", "Hollin_C12", new(-6, 2.6f, 14), new(0.5f, 2.6f, 0)),
        new("Halvesk_FreeRoam", "HalveskEvening", "StopCinema", "BraxtonV8", new(3.6f, 1.7f, -9), new(-2.2f, 2.2f, 4)),
        new("WinterHills_Drift", "WinterHills", "OnIce", "BraxtonV8", new(-3.9f, 1.5f, 6.4f), new(0.9f, 2.0f, -2)),
        new("LakeSide_FreeRoam", "LakeSideEvening", "Boathouse", "Pelka_Gelato", new(-5, 2.6f, -8), new(2.2f, 2, 6)),
        new("WinterHills_FreeRoam", "WinterHills", "Church", "KestoCX", new(3.6f, 1.8f, -8), new(-3.4f, 2.6f, 5)),
        new("Tavoren_FreeRoam", "Tavoren", "Bridge", "BraxtonV8", new(3.4f, 1.7f, -8), new(-1.6f, 2.8f, 4)),
        new("WinterHills_Car", "WinterHills", "EastRoad", "Marnik_Estate", new(-3.3f, 2.1f, -7), new(0.8f, 2.2f, 3)),
        new("LakeSide_Truck", "LakeSide", "Dam", "Grent_R460", new(-6, 2.4f, 12), new(-0.2f, 2.7f, 0)),
        new("Tavoren_Car", "Tavoren", "Market", "BraxtonV8", new(-3.4f, 1.8f, -7.4f), new(0.8f, 3.4f, 3)),
        new("TavorenDocks_Truck", "TavorenDocks", "ScalesWay", "Grent_R460", new(-5.5f, 2.2f, -22), new(1.5f, 4.5f, 3))
    ];

    /// <summary>Degrees of the upright picture.</summary>
    private const float Opening = 56;

    public IEnumerator<Wait> Show()
    {
        yield return Scenes.Load(SceneryCatalogue.ScenePrefix + Scenery, additive: false);
        var city = SceneryCatalogue.City(Scenery)!;
        var spot = Spot == ""
            ? city.Spots.OrderBy(known => known.Key, StringComparer.Ordinal).FirstOrDefault(known => known.Value.Lane != null).Value
            : city.Spots[Spot];
        var figure = VehicleFigure.Place(VehicleCatalogue.Find(Vehicle)!);
        figure.DetailLimit = figure.Vehicle!.LooksFineFrom; // as in the game
        figure.SetLamp(VehicleLamps.Head, Scenes.Active.Surroundings?.TownLights ?? 0);
        figure.SetLamp(VehicleLamps.Tail, Scenes.Active.Surroundings?.TownLights ?? 0);
        (figure.Transform.LocalPosition, figure.Transform.LocalAngles) = (spot.At, new Vector3(0, spot.Yaw, 0));
        var eye = new SceneObject("Camera").Add<Camera>(camera => camera.FieldOfView = Opening).Transform;
        eye.LocalPosition = figure.Transform.PointToWorld(Eye);
        eye.LookAt(figure.Transform.PointToWorld(Target));
    }
}
