using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Vehicles;
using VirovovIror;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Bars with hanging signs over the entries of some car parks. They are taken away for whoever comes with something long or tall.
/// </summary>
internal static class HeightBars
{
    private const float Clear = 3.3f, Side = 4.3f; // metres: below the signs, and from the middle to a post

    private static readonly string[] tallPacks = ["Halvesk_Trailer"];

    public static void Add(City city)
    {
        var material = new Material(Shading.Solid);
        Mesh? mesh = null;
        string[] tall = [.. VehicleList.All.Where(vehicle => vehicle.Kind != VehicleType.Car).Select(vehicle => vehicle.Id)];
        foreach (var lot in city.Lots.Where(lot => lot.Plan.Name is "Arcade" or "Cinema"))
        {
            const float inwards = 1.5f;
            var at = lot.At(new Vector2(0, inwards));
            var bar = new SceneObject("Height bar") { Fixed = true, Active = false };
            bar.Transform.LocalPosition = new Vector3(at.X, lot.Height, at.Y);
            bar.Transform.LocalAngles = new Vector3(0, Streets.Bearings.Of(lot.Inwards), 0);
            bar.Add<Model>(model => (model.Mesh, model.Material, model.StandsStill, model.GiveWay) = (mesh ??= Make(), material, true, true));
            if (Core.Data != null) // else a tool shows the scenery alone, and nobody drives
            {
                bar.Add<DisableObjectInMode>(hidden => hidden.levelGroup = tallPacks);
                bar.Add<EnableObjectForVehicle>(shown => (shown.vehicles, shown.disableForSelected) = (tall, true));
            }

            bar.Active = true;
        }
    }

    private static Mesh Make()
    {
        const int signs = 5;
        var mesh = new MeshBuilder { Finish = new Finish(Color.Hex(0xF2C230)) { Gloss = 0.3f } };
        foreach (float x in (ReadOnlySpan<float>)[-Side, Side])
            mesh.Rod(new Vector3(x, 0, 0), new Vector3(x, Clear + 0.9f, 0), 0.08f, 0.08f, 10);

        for (int i = 0; i < 12; i++)
        {
            mesh.Finish = Colors.Make(i % 2 == 0 ? 0xF2C230 : 0x1E2022);
            float width = 2 * Side / 12;
            mesh.Box(new Vector3((i + 0.5f) * width - Side, Clear + 0.8f, 0), new Vector3(width, 0.18f, 0.14f));
        }

        for (int i = 0; i < signs; i++)
        {
            float x = (i - (signs - 1) / 2f) * 1.5f;
            mesh.Finish = Colors.Steel;
            mesh.Rod(new Vector3(x, Clear + 0.3f, 0), new Vector3(x, Clear + 0.75f, 0), 0.015f, 0.015f, 5);
            mesh.Finish = Colors.Make(i % 2 == 0 ? 0xC8302B : 0xF4F2EC);
            mesh.Box(new Vector3(x, Clear + 0.16f, 0), new Vector3(1.1f, 0.3f, 0.04f), 0.01f);
        }

        return mesh.Build("Height bar");
    }
}
