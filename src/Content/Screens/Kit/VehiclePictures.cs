using Kerbline.Content.Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Vehicles alone on nothing, for cards and buttons. Each is drawn once in a run and then kept.</summary>
public static class VehiclePictures
{
    private const int usualHeight = 420;
    private const float fieldOfView = 22;

    private static readonly Vector3 farBelow = new(0, -2000, 0);

    private static readonly PerRun<Dictionary<(string, VehicleSide, Color?, int, int), Picture>> drawn = new(() => []);

    /// <summary>Null for an unknown vehicle.</summary>
    /// <param name="id">From the vehicle catalogue.</param>
    /// <param name="side">Where one looks from.</param>
    /// <param name="paint">Null: the vehicle's own.</param>
    /// <param name="height">Pixels; the usual one is enough for cards.</param>
    public static Picture? Of(string id, VehicleSide side, Color? paint = null, int height = usualHeight) => Of(id, side, paint, height, frame: 0);

    /// <summary>As the player drives it: in his colour, with his frame round the number plates.</summary>
    public static Picture? OfOwn(string id, VehicleSide side) => Of(id, side, Paints.ChosenFor(id), usualHeight, PlateFrame.Chosen);

    private static Picture? Of(string id, VehicleSide side, Color? paint, int height, int frame)
    {
        var key = (id, side, paint, height, frame);
        if (drawn.Value.TryGetValue(key, out var known))
            return known;

        return VehicleCatalogue.Find(id) is { } vehicle ? drawn.Value[key] = Draw(vehicle, side, paint, height, frame) : null;
    }

    private static Picture Draw(VehicleModel vehicle, VehicleSide side, Color? paint, int height, int frame)
    {
        var figure = VehicleFigure.Place(vehicle);
        PlateRim.Add(figure, frame);
        GarageFigure.KeepReadable(figure.Object);
        World.KeepAcrossLoads(figure.Object); // what a scene that is still being built holds cannot be seen
        figure.Transform.Position = farBelow;
        (figure.DetailLimit, figure.Paint) = (0, paint ?? vehicle.Paint);
        if (side == VehicleSide.Behind)
        {
            figure.SetLamp(VehicleLamps.Tail, 1);
            figure.SetLamp(VehicleLamps.Brake, 1);
        }

        var size = vehicle.Bounds.Size;
        var direction = side switch
        {
            VehicleSide.Front => new Vector3(0.82f, 0.34f, 1),
            VehicleSide.FrontLeft => new Vector3(-0.82f, 0.34f, 1),
            VehicleSide.Behind => new Vector3(-0.3f, 0.36f, -1),
            _ => new Vector3(1, 0.2f, 0.12f),
        };
        var centre = farBelow + vehicle.Bounds.Centre;
        float distance = size.Length() / 2 / MathF.Sin(fieldOfView / 2 * MathF.PI / 180) * 0.8f;
        var target = RenderTarget.Create(height * 16 / 10, height);
        var eye = new SceneObject("Camera for pictures").Add<Camera>(camera =>
        {
            (camera.Target, camera.Enabled, camera.Haze, camera.CountsAsViewer) = (target, false, false, false);
            (camera.Clearing, camera.Background, camera.FieldOfView) = (Clearing.Color, Color.Clear, fieldOfView);
            camera.Far = distance * 3;
        });
        eye.Transform.Position = centre + Vector3.Normalize(direction) * distance;
        eye.Transform.LookAt(centre);
        var before = Scenes.Active.Surroundings;
        Scenes.Active.Surroundings = side == VehicleSide.Behind
            ? new Surroundings
            {
                Sun = new(0.62f, 0.63f, 0.72f),
                LightFromAbove = new(0.2f, 0.25f, 0.4f),
                LightFromBelow = new(0.1f, 0.1f, 0.14f),
            }
            : new Surroundings { ToSun = new(0.5f, 0.8f, 0.5f) };
        eye.DrawNow();
        Scenes.Active.Surroundings = before;
        World.DestroyNow(eye.Object);
        World.DestroyNow(figure.Object);
        return target;
    }
}

public enum VehicleSide
{
    /// <summary>At an angle, as cars are shown for sale.</summary>
    Front,

    /// <summary>The same from the other side, for an opponent.</summary>
    FrontLeft,

    /// <summary>By night, with its lamps on.</summary>
    Behind,
    Side,
}
