using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Houses;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Plots;
using Kerbline.Content.Sceneries.Scene;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Garage.Hall.HallMeasures;

namespace Kerbline.Content.Garage.Hall;

/// <summary>What is seen through the open gates: the other side of a street, with shops and trees. Made on any thread.</summary>
internal sealed record StreetOutside(
    IReadOnlyList<CellMeshes> Walls, IReadOnlyList<CellMeshes> Signs, Picture Facades, FurnitureModels Furniture,
        IReadOnlyList<Thing> Things)
{
    public static StreetOutside Make()
    {
#pragma warning disable RS0030 // runs in the background already: these parts are made side by side
        var facades = System.Threading.Tasks.Task.Run(FacadePictures.Make);
#pragma warning restore RS0030
        MeshCells walls = new(70), signs = new(70);
        var (chance, shops) = (new Chance(23), new ShopNames([]));
        for (float x = Left - 16; x < Right + 16;)
        {
            float width = chance.Range(14f, 20f);
            Vector2[] corners = [new(x, Houses), new(x + width, Houses), new(x + width, Houses + 13), new(x, Houses + 13)];
            var plot = new Plot(Zone.Downtown, corners, [PlotEdge.Street, PlotEdge.Neighbour, PlotEdge.Open, PlotEdge.Neighbour],
                0, chance.Range(0, 9999));
            TownHouse.Add(plot, new HouseMesh(walls.At(corners[0]), signs.At(corners[0])), shops);
            x += width;
        }

        var things = new List<Thing>();
        foreach (var bay in GarageBay.All)
        {
            float gate = bay.Centre.X + GatePitch / 2;
            things.Add(new Thing(ThingKind.StreetTree, new Vector3(gate + 3.4f, 0, FarKerb + 0.9f), 180, 7));
            things.Add(new Thing(ThingKind.StreetLamp, new Vector3(gate - 3.2f, 0, FarKerb + 0.5f), 180));
            things.Add(new Thing(ThingKind.CafeTable, new Vector3(gate - 0.2f, 0, Houses - 1.5f), 180));
            things.Add(new Thing(ThingKind.CafeTable, new Vector3(gate + 2.4f, 0, Houses - 1.6f), 160, 1));
            things.Add(new Thing(ThingKind.Planter, new Vector3(gate - 2.4f, 0, Houses - 0.5f), 180));
        }

        return new StreetOutside(walls.Build("Houses"), signs.Build("Signs"), facades.Result, FurnitureModels.Make(things), things);
    }

    public void Show(Surroundings air)
    {
        var root = new SceneObject("Street").Transform;
        var walls = new Material(Shading.Facade) { Picture = Facades };
        var signs = new Material(Shading.Textured) { Picture = SignPicture.Make() };
        foreach (var cell in Walls)
            cell.Show("Houses", root, walls, castsShadow: false);
        foreach (var cell in Signs)
            cell.Show("Signs", root, signs, castsShadow: false);

        FurnitureObjects.Add(Things, air, Furniture);
    }
}
