using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>What of a driven vehicle can be pressed in, hang loose and fall off.</summary>
internal static class VehicleDamage
{
    /// <summary>A crash at 50 km/h takes about a seventh of it.</summary>
    private const float HitPoints = 1.5f;

    /// <summary>Metres for each 10 m/s of a crash.</summary>
    private const float Depth = 0.15f;

    /// <summary>Degrees that loose parts hang down, and seconds from swing to swing.</summary>
    private const float Hang = 5, Swing = 0.7f;

    public static void Add(Car car, VehicleFigure figure)
    {
        var vehicle = figure.Vehicle!;
        List<DeformablePart> parts = [new DeformablePart { meshFilter = figure.Body, critical = true }];
        foreach (var (index, model) in figure.Loosen().Index())
            parts.Add(MakeLoose(car, vehicle.LooseParts[index], model));

        parts.Add(new DeformablePart
        {
            critical = true,
            bones = [.. figure.Object.GetAllInChildren<GlowSpot>(inactiveToo: true).Select(spot => spot.Transform)]
        });
        car.Object.Add<CarDamageBones>(damage => (damage.deformableParts, damage.carMaxHitPoints, damage.multiplier) = (parts, HitPoints, Depth));
    }

    private static DeformablePart MakeLoose(Car car, LoosePart part, Model model)
    {
        // The far side hangs down.
        float down = part.Hold.X > 0 ? Hang : -Hang;
        model.Object.Add<MotionPlayer>().Motions.Add(new Motion
        {
            Name = CarDamageBones.LooseMotion,
            Length = Swing,
            Loop = true,
            Tracks =
            [
                new Track("", TrackKind.Roll, new Curve(
                    new CurveKey(0, down * 0.6f, 0, 0), new CurveKey(Swing / 2, down, 0, 0), new CurveKey(Swing, down * 0.6f, 0, 0)))
            ]
        });
        return new DeformablePart
        {
            meshFilter = model,
            hitPoints = part.Strength,
            detachable = true,
            attached = part.Mirror is { } side ? car.Transform.FindChild($"Mirror {side}")?.Object : null
        };
    }
}
