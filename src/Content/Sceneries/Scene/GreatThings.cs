using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Things as large as a street, made where they stand: bridges over open water with their pylons, and lifts.</summary>
internal static class GreatThings
{
    public static void Add(SceneryParts parts)
    {
        var material = new Material(Shading.Solid);
        if (parts.Bridge is { } bridge)
            Show("Bridge", bridge);
        foreach (var lift in parts.City.Plan.Things.Where(thing => thing is { Kind: "Lift", To: not null }))
            Show("Lift", SkiLift.Make(lift.At, lift.To!.Value, parts.Terrain.HeightAt));

        void Show(string name, Mesh mesh) => new SceneObject(name).Add<Model>(model => (model.Mesh, model.Material, model.StandsStill) = (mesh, material, true));
    }
}
