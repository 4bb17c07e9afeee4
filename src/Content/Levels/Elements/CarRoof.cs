using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Keeps three bays dry: a flat roof on four posts, of glass, since who backs in sees them from above. It reaches forward from its place.</summary>
internal static class CarRoof
{
    // Metres.
    private const float Width = 8.4f, Depth = 5.8f, Height = 2.7f, Thickness = 0.2f, Post = 0.14f;

    private static readonly Vector3 size = new(Width, Thickness, Depth), middle = new(0, Height + Thickness / 2, Depth / 2);

    private static readonly PerRun<Mesh> mesh = new(Make);
    private static readonly PerRun<Mesh> glass = new(MakeGlass);

    private static IEnumerable<Vector3> Posts =>
        from x in new[] { -Width / 2 + 0.1f, Width / 2 - 0.1f } from z in new[] { 0.1f, Depth - 0.1f } select new Vector3(x, Height / 2, z);

    public static void Build(SceneObject root)
    {
        root.Add<Model>(model => (model.Mesh, model.Material, model.StandsStill, model.GiveWay) = (mesh.Value, Plastic.Material, true, true));
        new SceneObject("Glass", root.Transform).Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (glass.Value, Signs.Material, false));
        root.Add<BoxShape>(box => (box.Size, box.Centre) = (size, middle));
        foreach (var place in Posts)
            root.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(Post, Height, Post), place));

        root.Add<Obstacle>();
        var below = new SceneObject("Below", root.Transform);
        (below.Transform.LocalPosition, below.Transform.LocalScale) = (new Vector3(0, 0, Depth / 2), new Vector3(Width, 1, Depth + 1));
        CameraZones.Low(below);
    }

    private static Mesh Make()
    {
        var mesh = new MeshBuilder { Finish = Colors.Iron };
        foreach (var place in Posts)
            mesh.Box(place, new Vector3(Post, Height, Post));

        foreach (float x in (ReadOnlySpan<float>)[-Width / 2 + 0.1f, 0, Width / 2 - 0.1f])
            mesh.Box(new Vector3(x, Height - 0.08f, Depth / 2), new Vector3(0.1f, 0.16f, Depth));

        mesh.Finish = Colors.Make(0xF2A51F);
        foreach (float z in (ReadOnlySpan<float>)[0, Depth])
            mesh.Box(middle with { Z = z }, new Vector3(Width + 0.02f, 0.1f, 0.05f));

        return mesh.Build("Car roof");
    }

    private static Mesh MakeGlass()
    {
        var mesh = new LightMesh { Color = Color.Hex(0x8FB4DC) };
        mesh.Strip((-Width / 2, Width / 2), (0, Depth), middle.Y, 0.3f);
        return mesh.Build("Glass of a car roof");
    }
}
