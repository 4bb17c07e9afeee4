using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Waypoints;

namespace Kerbline.Game.Tests.Waypoints;

public sealed class Visuals : IDisposable
{
    private static readonly Color half = new(1, 1, 0, 0.8f);

    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void AVisualFadesAndTakesColoursWithoutTouchingTheSharedMaterial()
    {
        var material = new Material(Shading.Flat) { Color = half };
        var model = MakeBox(Vector3.One, material);
        var visual = model.Object.Add<ParticleWaypointVisual>(visual => (visual.renderers, visual.allowColorChanges) = ([model], true));
        Assert.Equal(half, visual.DefaultColor);

        visual.Visibility = 0.5f;
        Assert.Equal(0.4f, model.GetColor(ValueName.Color).A, 0.001f);
        visual.Color = new Color(1, 0, 0);
        Assert.True(model.GetColor(ValueName.Color).IsNear(new Color(1, 0, 0, 0.4f)));
        Assert.Equal(half, material.Color);

        visual.Position = Vector3.Zero;
        Assert.Equal(0.05f, visual.Transform.Position.Y, 0.001f);
    }

    [Fact]
    public void KindsOfVisualsStretchInTheirOwnWay()
    {
        var size = new Vector3(3, 5, 1);
        Assert.Equal(new Vector3(3, 5, 1), Stretch<FBXWaypointVisual>(Vector3.One, size));
        Assert.Equal(new Vector3(1, 1, 1), Stretch<ParticleWaypointVisualLetter>(Vector3.One, size));
        Assert.Equal(new Vector3(1.5f, 5, 0.5f), Stretch<ParticleWaypointVisualBuoy>(new Vector3(2, 2, 2), size));

        var column = MakeBox(new Vector3(1, 2, 1), new Material(Shading.Flat)).Object.Add<ParticleWaypointVisualColumn>();
        Assert.Equal(1.79f, column.Size.Y, 0.001f);
    }

    [Fact]
    public void AFrameKeepsItsCornersAndStretchesItsSides()
    {
        var corner = MakeBox(Vector3.One, new Material(Shading.Flat)).Object;
        var side = MakeBox(new Vector3(0.2f, 0.1f, 2), new Material(Shading.Flat)).Object;
        var frame = new SceneObject("Frame").Add<FrameVisual>(frame => (frame.frameCorner, frame.frameSide) = (corner, side));
        foreach (var size in (Vector3[])[new(6, 1, 6), new(4, 1, 10)]) // a second size stretches the same pieces
            frame.Size = size;

        Assert.Equal(8, frame.Transform.ChildCount);
        Near(new Vector3(1.5f, 0, 4.5f), frame.Transform.FindChild("FrontRight")!.LocalPosition);
        Near(new Vector3(-1.5f, 0, -4.5f), frame.Transform.FindChild("BackLeft")!.LocalPosition);
        Assert.Equal(8, frame.Transform.FindChild("Left")!.Object.Get<Model>()!.Bounds.Size.Z, 0.01f);
        Assert.Equal(2, frame.Transform.FindChild("Front")!.Object.Get<Model>()!.Bounds.Size.X, 0.01f);
    }

    private static Vector3 Stretch<T>(Vector3 built, Vector3 wanted) where T : ParticleWaypointVisual, new()
    {
        var visual = MakeBox(built, new Material(Shading.Flat)).Object.Add<T>();
        visual.Size = wanted;
        return visual.Transform.LocalScale;
    }

    private static Model MakeBox(Vector3 size, Material material)
    {
        var mesh = new MeshBuilder();
        mesh.Box(Vector3.Zero, size);
        return new SceneObject("Box").Add<Model>(model => (model.Mesh, model.Material) = (mesh.Build("Box"), material));
    }

    private static void Near(Vector3 expected, Vector3 actual) => Assert.InRange(Vector3.Distance(expected, actual), 0, 0.01f);
}
