using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using VirovovIror.Cameras;

namespace Kerbline.Content.Traffic;

/// <summary>
/// Takes a car out of the picture while the player's camera stands in or right over it. Else whoever stops behind him would hide his own.
/// </summary>
internal sealed class CameraRoom : Behaviour
{
    /// <summary>Metres to the car's middle within which it is worth a closer look.</summary>
    private const float near = 10;

    /// <summary>Metres round the body: beside it, above it, before and behind it.</summary>
    private static readonly Vector3 room = new(0.3f, 1.6f, 1);

    private Model[] models = [];
    private VehicleFigure? figure;
    private bool isHidden;

    protected override void Created()
    {
        figure = Object.Get<VehicleFigure>();
        models = [.. Object.GetAllInChildren<Model>(inactiveToo: true)];
    }

    /// <summary>The camera has moved by now: it is older.</summary>
    protected override void LateFrame()
    {
        bool isInside = CameraSettingsManager.Instance.GetCurrentCamera() is { } eye && Holds(eye.Transform.Position);
        if (isInside == isHidden)
            return;

        isHidden = isInside;
        foreach (var model in models)
            model.Enabled = !isHidden;
    }

    private bool Holds(Vector3 eye)
    {
        if (figure?.Vehicle is not { } vehicle || Vector3.DistanceSquared(eye, Transform.Position) > near * near)
            return false;

        var away = Vector3.Abs(Transform.PointToLocal(eye) - vehicle.Bounds.Centre) - vehicle.Bounds.Size / 2;
        return away.X < room.X && away.Y < room.Y && away.Z < room.Z;
    }
}
