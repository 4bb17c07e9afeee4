using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.Showroom;

/// <summary>A plain floor under the sun and some falling boxes. To see whether the engine works at all.</summary>
public static class Floor
{
    private const float FloorSize = 240;

    public static IEnumerable<float> Build(Scene scene)
    {
        scene.Surroundings = new Surroundings();
        AddFloor();
        yield return 0.5f;

        for (int index = 0; index < 12; index++)
            AddBox(new Vector3(index % 3 * 0.7f - 0.7f, 1 + index * 1.1f, index % 2 * 0.5f), index);

        yield return 0.7f;

        var eye = new SceneObject("Camera").Add<Camera>().Transform;
        eye.LocalPosition = new Vector3(2.5f, 2.6f, -15);
        eye.LocalAngles = new Vector3(9, 0, 0);
    }

    internal static void AddFloor()
    {
        var size = new Vector3(FloorSize, 1, FloorSize);
        var floor = new SceneObject("Floor") { Fixed = true };
        floor.Transform.LocalPosition = new Vector3(0, -0.5f, 0);
        floor.Add<BoxShape>(shape => shape.Size = size);
        floor.Add<Model>(model => (model.Mesh, model.Material) = (Box(size, Color.Hex(0x6E7683)), new Material(Shading.Solid)));
    }

    private static void AddBox(Vector3 place, int index)
    {
        var size = new Vector3(0.8f);
        var colors = new[] { 0xFFB422, 0x3DA5FF, 0x2FD07A, 0xFF4B4B };
        var box = new SceneObject($"Box {index + 1}");
        box.Transform.LocalPosition = place;
        box.Add<BoxShape>(shape => shape.Size = size);
        box.Add<Body>(body => body.Mass = 20);
        var mesh = Box(size, Color.Hex(colors[index % colors.Length]));
        box.Add<Model>(model => (model.Mesh, model.Material) = (mesh, new Material(Shading.Solid)));
    }

    private static Mesh Box(Vector3 size, Color color)
    {
        var builder = new MeshBuilder { Finish = new Finish(color) };
        builder.Box(Vector3.Zero, size, bevel: 0.03f);
        return builder.Build("Box");
    }
}
