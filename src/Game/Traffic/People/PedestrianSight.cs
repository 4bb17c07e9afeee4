using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>Sees vehicles and people ahead, and the ground under the feet. Looks only now and then.</summary>
internal sealed class PedestrianSight(PedestrianBehaviour person)
{
    /// <summary>Metres ahead for which he looks out, and half the width that he needs.</summary>
    private const float reach = 5, halfWidth = 0.8f;

    /// <summary>Metres between two people below which the one behind stops.</summary>
    private const float elbowRoom = 0.8f;

    private static readonly Vector3 chest = new(0, 1.1f, 0);

    /// <summary>Height of the ground a step ahead. Null: not looked at yet.</summary>
    public float? Ground { get; private set; }

    public void Forget() => (person.DetectedObstacle, person.DetectedPedestrian, Ground) = (null, null, null);

    public void Look()
    {
        (person.DetectedObstacle, person.DetectedPedestrian) = (null, null);
        LookForVehicles();
        LookForPeople();
        const float step = 0.25f;
        if (Casts.Ray(person.PedestrianPosition + person.Forward * step + chest, -Vector3.UnitY, 3, ground, out var hit))
            Ground = hit.Point.Y;
    }

    private static LayerSet ground => LayerSet.Of(Layers.Default);

    private void LookForVehicles()
    {
        var from = person.PedestrianPosition + chest;
        var filter = new CastFilter(person.detectionLayers) { Except = person.PedestrianRigidbody, StartOverlaps = true };
        if (Casts.Ball(from, halfWidth, person.Forward, reach, filter, out var hit) && Vector3.Dot(hit.Point - from, person.Forward) > 0)
            person.DetectedObstacle = hit.Object;
    }

    /// <summary>Only those before him who do not come towards him: else two who meet would wait for each other for ever.</summary>
    private void LookForPeople()
    {
        float nearest = reach;
        foreach (var other in PedestrianManager.Instance!.ActivePedestrians)
        {
            var way = other.PedestrianPosition - person.PedestrianPosition;
            float ahead = Vector3.Dot(way, person.Forward);
            if (other == person || ahead <= 0 || ahead > nearest || (way - ahead * person.Forward).LengthSquared() > halfWidth * halfWidth)
                continue;

            nearest = ahead;
            person.DetectedPedestrian = other.PedestrianRigidbody;
            if (ahead < elbowRoom && Vector3.Dot(other.Forward, person.Forward) > 0.3f)
                person.DetectedObstacle = other.Object;
        }
    }
}
