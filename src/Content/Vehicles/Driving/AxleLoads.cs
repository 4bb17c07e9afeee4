using Kerbline.Engine.Physics;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>What each wheel of a standing vehicle carries, in newtons: so each spring can be set to its height.</summary>
/// <param name="Front">Each wheel of the first axle.</param>
/// <param name="Rear">Each wheel of all other axles; of a trailer with one axle, those.</param>
/// <param name="Coupling">What a trailer presses on the vehicle that pulls it.</param>
internal readonly record struct AxleLoads(float Front, float Rear, float Coupling)
{
    private const float Gravity = 9.81f;

    public static AxleLoads Of(DriveFigures figures, VehicleModel model)
    {
        float weight = figures.Weight * Gravity;
        float[] axles = [.. model.Wheels.Where(wheel => wheel.IsLeft).Select(wheel => wheel.Place.Z)];
        if (figures.Engine == null)
        {
            // It hangs on its coupling and stands on all its axles alike.
            float middle = axles.Average();
            float eye = model.Coupling!.Value.Z;
            float pressed = weight * (figures.CentreOfMass.Z - middle) / (eye - middle);
            float each = (weight - pressed) / (2 * axles.Length);
            return new AxleLoads(each, each, pressed);
        }

        float moment = weight * figures.CentreOfMass.Z;
        if (figures.Trailer is { } trailer && model is { Trailer: { } pulled, Coupling: { } ball })
        {
            float pressed = Of(trailer, pulled).Coupling;
            weight += pressed;
            moment += pressed * ball.Z;
        }

        float front = (moment - weight * axles[^1]) / (axles[0] - axles[^1]);
        return new AxleLoads(front / 2, (weight - front) / 2, 0);
    }
}
