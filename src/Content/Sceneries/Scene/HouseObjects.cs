using Kerbline.Content.Sceneries.Houses;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Controls;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Puts the houses into the scene, with their solid walls.</summary>
internal static class HouseObjects
{
    /// <summary>All sceneries share them, so they are painted once a run.</summary>
    private static readonly PerRun<Material?> walls = new(), signs = new();

    public static bool HasPictures => walls.Value != null;

    public static void Add(SceneryParts parts)
    {
        var root = new SceneObject("Houses").Transform;
        var wall = walls.Value ??= new Material(Shading.Facade) { Picture = parts.Facades };
        var sign = signs.Value ??= new Material(Shading.Textured) { Picture = SignPicture.Make() };
        root.Object.Add<MirroredPicture>().Material = sign;
        foreach (var cell in parts.Houses.Walls)
            cell.Show("Houses", root, wall);
        foreach (var cell in parts.Houses.Towers)
            cell.Show("Towers", root, wall, castsShadow: false);
        foreach (var cell in parts.Houses.Signs)
            cell.Show("Signs", root, sign, castsShadow: false);
        root.Object.Add<OpaqueWalls>(walls => walls.Walls = [.. parts.Houses.Solids.SelectMany(house => house.Walls)]);
        foreach (var house in parts.Houses.Solids)
        {
            AddSolid(house, root);
            foreach (var annex in house.Annexes)
                AddSolid(annex, root);
            foreach (var awning in house.Awnings)
                AddSolid(awning, root).Layer = Layers.Number(LayerNames.NoVehicleCollisions);
        }
    }

    private static SceneObject AddSolid(SolidHouse house, Transform root)
    {
        var solid = new SceneObject(house.Name, root) { Fixed = true };
        var outline = house.Outline;
        float height = house.Top - house.Bottom;
        if (house.Hull != null)
        {
            solid.Add<HullShape>(hull => hull.Mesh = house.Hull);
            return solid;
        }

        var along = outline[1] - outline[0];
        var middle = (outline[0] + outline[2]) / 2;
        solid.Transform.LocalPosition = new Vector3(middle.X, house.Bottom + height / 2, middle.Y);
        solid.Transform.LocalAngles = new Vector3(0, MathF.Atan2(along.X, along.Y) * 180 / MathF.PI, 0);
        solid.Add<BoxShape>(box => box.Size = new Vector3(Vector2.Distance(outline[1], outline[2]), height, along.Length()));
        return solid;
    }
}
