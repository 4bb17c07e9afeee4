using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Vehicles;

namespace VirovovIror.Levels;

/// <summary>
/// Something light that a vehicle knocks over or pushes aside. It is touched once; from then on the vehicle drives on as if nothing were
/// there, and the thing keeps out of its way. So it never gets under a floor, where it would lift the vehicle and hold it. What lies may
/// be pushed about for nothing; what stands again, and alone, can be touched anew. Beside its body.
/// </summary>
public class GivesWay : Behaviour
{
    /// <summary>What may not be inside a vehicle: the ends of the thing, and points between that are nearer than a bumper is wide.</summary>
    public Vector3[] outline = [];

    /// <summary>Newton seconds for each kilogram that turn it over, at the height where a bumper meets it.</summary>
    public float toppling = 1.5f;

    private const float heavier = 20; // times its own mass: it feels nothing
    private const float bumper = 0.45f; // metres
    private const float softest = 0.3f; // m/s; who only leans on it pushes it aside
    private const float room = 0.2f, alone = 2; // metres and seconds until it counts as left alone
    private const float back = 8, fastest = 3; // m/s for each metre inside, and at most
    private const float upright = 0.9f, aslant = 0.45f;

    private readonly List<(Body Body, Bounds Size)> pushers = [];
    private Body body = null!;
    private float aloneTime;

    protected override void Created()
    {
        body = Object.Get<Body>()!;
        Object.Add<SettingsRecorder>().Remember(() => pushers.Count > 0, wasPushed =>
        {
            if (!wasPushed)
                Forget();
        });
    }

    protected override void Destroyed() => Forget();

    protected override void ContactBegan(in Contact contact)
    {
        if (contact.OtherBody is not { } other || other.Kind == BodyKind.Dynamic && other.Mass < heavier * body.Mass || SizeOf(other) is not { } size)
            return;

        Follow(other, size);
        if (other.Transform.Parent is { } train && (other.Object.Get<Vehicle>() != null || other.Object.Get<Trailer>() != null))
        {
            foreach (var part in train.Object.GetAllInChildren<Body>())
                Follow(part, SizeOf(part));
        }

        if (contact.RelativeVelocity.Length() < softest || Transform.Up.Y < upright)
            return;

        var (_, way) = WayOut(other, size, margin: 1);
        body.AddImpulseAt(way * (toppling * body.Mass), Transform.Position + new Vector3(0, bumper, 0));
    }

    protected override void PhysicsStep()
    {
        if (pushers.Count == 0)
            return;

        bool isAlone = true;
        for (int i = pushers.Count - 1; i >= 0; i--)
        {
            var (other, size) = pushers[i];
            if (other.Alive() == null)
            {
                pushers.RemoveAt(i);
                continue;
            }

            var (depth, way) = WayOut(other, size, room);
            isAlone &= depth <= 0;
            if (depth > room)
                KeepOut(other, depth - room, way);
        }

        aloneTime = isAlone ? aloneTime + Clock.Step : 0;
        if (aloneTime > alone && Transform.Up.Y > upright)
            Forget();
    }

    private void KeepOut(Body other, float depth, Vector3 way)
    {
        float wanted = Vector3.Dot(other.VelocityAt(body.Position), way) + MathF.Min(depth * back, fastest);
        float missing = wanted - Vector3.Dot(body.Velocity, way);
        if (missing <= 0)
            return;

        body.Wake();
        body.Velocity += way * missing;
    }

    /// <summary>Seen from above: the shortest way out of a vehicle with some room round it, and how long it is; 0 outside.</summary>
    private (float Depth, Vector3 Way) WayOut(Body other, Bounds size, float margin)
    {
        float right = 0, left = 0, ahead = 0, behind = 0;
        var turn = other.Rotation;
        foreach (var end in outline)
        {
            var point = body.Position + Vector3.Transform(end, body.Rotation);
            var place = Vector3.Transform(point - other.Position, Quaternion.Inverse(turn)) - size.Centre;
            float aside = size.Extents.X + margin, along = size.Extents.Z + margin;
            if (MathF.Abs(place.X) >= aside || MathF.Abs(place.Z) >= along)
                continue;

            (right, left) = (MathF.Max(right, aside - place.X), MathF.Max(left, aside + place.X));
            (ahead, behind) = (MathF.Max(ahead, along - place.Z), MathF.Max(behind, along + place.Z));
        }

        // Before the nose it also slides aside, else the vehicle would push it along for ever.
        float depth = MathF.Min(MathF.Min(right, left), MathF.Min(ahead, behind)), side = right < left ? 1 : -1;
        var way = depth == MathF.Min(right, left) ? new Vector3(side, 0, 0) : new Vector3(side * aslant, 0, depth == ahead ? 1 : -1);
        return (depth, Maths.Normalized(Vector3.Transform(way, turn) with { Y = 0 }));
    }

    private void Follow(Body other, Bounds? size)
    {
        if (size == null || pushers.Exists(pusher => pusher.Body == other))
            return;

        pushers.Add((other, size.Value));
        body.Ignore(other);
        aloneTime = 0;
    }

    private void Forget()
    {
        foreach (var (other, _) in pushers)
        {
            if (other.Alive() != null)
                body.Ignore(other, false);
        }

        pushers.Clear();
    }

    /// <summary>Its boxes together, in its own axes.</summary>
    private static Bounds? SizeOf(Body other)
    {
        Vector3 least = new(float.MaxValue), most = new(float.MinValue);
        foreach (var collider in other.Colliders)
        {
            if (collider is not BoxShape { IsVolume: false } box)
                continue;

            var middle = other.Transform.PointToLocal(box.Transform.PointToWorld(box.Centre));
            (least, most) = (Vector3.Min(least, middle - box.Size / 2), Vector3.Max(most, middle + box.Size / 2));
        }

        return least.X > most.X ? null : Bounds.FromCorners(least, most);
    }
}
