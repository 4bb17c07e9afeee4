using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests.Drawing;

/// <summary>A run that really draws, out of sight, and shows its pixels.</summary>
internal sealed class Studio : IDisposable
{
    public const int Width = 320, Height = 180;

    private readonly HeadlessHost host = new(new HostOptions { Width = Width, Height = Height }, pictures: true);

    public Studio() => Camera = new SceneObject("Camera").Add<Camera>();

    public Camera Camera { get; }

    public Surroundings Air => Scenes.Active.Surroundings ??= new Surroundings();

    public static Mesh Box(Vector3 size)
    {
        var builder = new MeshBuilder();
        builder.Box(Vector3.Zero, size);
        return builder.Build("Box");
    }

    public static Model Put(string name, Vector3 place, Vector3 size, Color color, Shading shading = Shading.Solid) =>
        new SceneObject(name) { Transform = { Position = place } }.Add<Model>(model =>
            (model.Mesh, model.Material) = (Box(size), new Material(shading) { Color = color }));

    public void Step(int frames = 1) => host.Step(frames);

    /// <summary>The window after one more frame.</summary>
    public Pixels Shoot()
    {
        var shot = Screenshots.Take();
        host.Step();
        Assert.Empty(host.Errors);
        return new Pixels(shot.Result!);
    }

    /// <summary>The pixel that shows a place.</summary>
    public Vector2 At(Vector3 place)
    {
        var screen = Camera.PointToScreen(place);
        return new Vector2(screen.X, screen.Y);
    }

    public void Dispose() => host.Dispose();
}
