using Kerbline.Engine.Drawing;
using Performance;
using VirovovIror.Cameras;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>The glass of a vehicle's mirrors, which the driver's cameras fill.</summary>
internal static class VehicleMirrors
{
    public static void Add(Transform car, VehicleModel model)
    {
        foreach (var mirror in model.Cabin?.Mirrors ?? [])
        {
            var glass = new SceneObject($"Mirror {mirror.Side}", car);
            glass.Transform.LocalPosition = mirror.Place;
            // The inner one lies flat on its housing, though it shows what a turned one would.
            glass.Transform.LocalRotation = mirror.Side == MirrorSide.Inside ? new Quaternion(0, 1, 0, 0) : mirror.Rotation;
            glass.Add<Model>(drawn => (drawn.Mesh, drawn.CastsShadow) = (mirror.Glass, false));
            glass.Add<MirrorGlass>().side = mirror.Side switch
            {
                MirrorSide.Left => MirrorGlass.Side.Left,
                MirrorSide.Right => MirrorGlass.Side.Right,
                _ => MirrorGlass.Side.Middle
            };
            glass.Add<DestroyOnSpecifiedDevices>(off =>
                (off.functionalityType, off.performanceClass) = (PerformanceFunctionality.MIRRORS, DevicePerformanceClass.Slow));
        }
    }
}
