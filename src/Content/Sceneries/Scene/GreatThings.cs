using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Things as large as a street, made where they stand: bridges over open water with their pylons, and lifts.</summary>
internal static class GreatThings
{
    public static void Add(SceneryParts parts)
    {
        var material = new Material(Shading.Solid);
        if (parts.Bridge is { } bridge)
        {
            Show("Bridge", bridge);
            AddRails(parts.City);
        }

        foreach (var lift in parts.City.Plan.Things.Where(thing => thing is { Kind: "Lift", To: not null }))
        {
            Show("Lift", SkiLift.Make(lift.At, lift.To!.Value, parts.Terrain.HeightAt));
            foreach (var post in SkiLift.Posts(lift.At, lift.To.Value))
                AddPost(new Vector3(post.X, parts.Terrain.HeightAt(post), post.Y));
        }

        void Show(string name, Mesh mesh) => new SceneObject(name).Add<Model>(model => (model.Mesh, model.Material, model.StandsStill) = (mesh, material, true));
    }

    private static void AddPost(Vector3 foot)
    {
        const float height = 4;
        var post = new SceneObject("Lift post") { Fixed = true };
        post.Transform.LocalPosition = foot + new Vector3(0, height / 2, 0);
        post.Add<BoxShape>(box => box.Size = Prop.Post(0.45f, height));
    }

    private static void AddRails(City city)
    {
        const float height = 1.2f, width = 0.4f;
        var root = new SceneObject("Rails").Transform;
        foreach (var (from, to) in GreatBridge.Rails(city))
        {
            var rail = new SceneObject("Rail", root) { Fixed = true };
            rail.Transform.LocalPosition = (from + to) / 2 + new Vector3(0, height / 2, 0);
            rail.Transform.LookAt(to + new Vector3(0, height / 2, 0));
            rail.Add<BoxShape>(box => box.Size = new Vector3(width, height, Vector3.Distance(from, to)));
        }
    }
}
