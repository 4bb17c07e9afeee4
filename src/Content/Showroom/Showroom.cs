using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Showroom;

/// <summary>
/// A plain floor under the sun, some boxes and a car to drive about with the arrow keys; Space holds the handbrake. To see whether
/// the engine works at all.
/// </summary>
public static class Showroom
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

        var car = AddCar("Torvan_T150", new Vector3(2.5f, 0, -7));
        new SceneObject("Camera").Add<ChaseEye>(eye => eye.target = car);
    }

    /// <summary>Runs, and listens to the arrow keys.</summary>
    private static SceneObject AddCar(string vehicle, Vector3 place)
    {
        Bindings.Add("Throttle", Keys.Up);
        Bindings.Add("Brake", Keys.Down);
        Bindings.Add("Horizontal", Keys.Right);
        Bindings.Add("HorizontalLeft", Keys.Left);
        Bindings.Add("Handbrake", Keys.Space);
        var root = new SceneObject(vehicle) { Active = false };
        root.Transform.Position = place;
        var car = VehicleBuilder.Build<AxisCarController>(root, vehicle);
        car.Object.Get<CarDynamics>()!.controller = CarDynamics.Controller.axis;
        root.Active = true;
        car.CanDriveProperty.Value = true;
        return car.Object;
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
