using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>
/// What crashes do to a driven vehicle: its parts are pressed in, hang loose and fall off, and its account of hit points goes down.
/// </summary>
public class CarDamageBones : DentableCar
{
    /// <summary>Name of the motion by which loose parts swing.</summary>
    public const string LooseMotion = "Loose";

    private const float fallenMass = 1;

    public List<DeformablePart> deformableParts = [];

    /// <summary>Longest way of a bone from its place, metres.</summary>
    public float maxBoneDeform = 0.1f;

    /// <summary>m/s from which loose parts swing.</summary>
    public float minimalAnimVel = 1;

    /// <summary>Degrees of the front and the rear; the rest are the sides.</summary>
    public float forntAngleWide = 45;
    public float backAngleWide = 45;

    // Factors for hit points of the vehicle, by the side that was hit.
    public float forntDamageMultiplayer = 1.1f;
    public float sideDamageMultiplayer = 0.7f;
    public float backDamageMultiplayer = 0.4f;

    // Factors for those whom this vehicle hits, with its front and with any other side.
    public float attackForntDamageMultiplayer = 1;
    public float attackBackDamageMultiplayer = 1;
    public float carMaxHitPoints = 100;
    public float carHitPoints;

    private readonly List<(Transform Bone, Vector3 Place, Quaternion Rotation)> allBones = [];
    private readonly List<MotionPlayer> partsAnimations = [];
    private bool[] dirtyBones = [];
    private Body body = null!; // from Started on
    private int ignoredLayer;
    private float worn;

    /// <summary>0 to 1.</summary>
    public float carHitPointsPercent() => carHitPoints / carMaxHitPoints;

    /// <summary>What earlier drives have left.</summary>
    /// <param name="damage">0 to 1.</param>
    public void BeginWith(float damage)
    {
        worn = damage;
        carHitPoints = carMaxHitPoints * (1 - worn);
    }

    /// <summary>The old shape comes back while play goes on, and all that fell off is there again.</summary>
    public void Repair()
    {
        BeginWith(0);
        foreach (var part in deformableParts)
            PutBack(part);

        repair = !sleep;
    }

    protected override void Started()
    {
        body = Object.Get<Body>()!;
        ignoredLayer = Layers.Number(LayerNames.IgnoreVehicleCollisions);
        BeginWith(worn);
        foreach (var part in deformableParts)
            Prepare(part);

        dirtyBones = new bool[allBones.Count];
        if (!DriverValues.IsForeign(this))
            VehicleDamageManager.Instance.Init();
    }

    protected override void ContactBegan(in Contact contact) => Feel(contact);

    /// <summary>A blow, also one that only another program has felt.</summary>
    internal void Feel(in Contact contact)
    {
        if (contact.Other.Object.Layer == ignoredLayer)
            return;

        var velocity = -contact.RelativeVelocity;
        var other = contact.OtherBody?.Object.Get<CarDamageBones>();
        TakeHit(contact.Points, velocity, other?.AttackFactor(-velocity) ?? 1);
    }

    protected override void Frame()
    {
        base.Frame();
        if (partsAnimations.Count == 0)
            return;

        float speed = body.Velocity.LengthSquared() > minimalAnimVel * minimalAnimVel ? 1 : 0;
        foreach (var swing in partsAnimations)
            swing.Speed = speed;
    }

    private protected override void Take(TakenBlow blow)
    {
        float magnitude = Magnitude(blow);
        Array.Clear(dirtyBones);
        foreach (var part in deformableParts)
        {
            if (part.fallen != null || part.hitPoints <= 0 || !IsHit(part, blow, magnitude) || part.critical)
                continue;

            part.hitPoints = MathF.Max(0, part.hitPoints - magnitude);
            if (part.hitPoints == 0 && part.detachable)
                TearOff(part);
            else if (part.hitPoints <= part.maxHitPoints / 2)
                Loosen(part);
        }

        carHitPoints -= magnitude * SideFactor(blow.Velocity) * blow.Factor;
        if (carHitPoints > 0)
            return;

        carHitPoints = 0;
        Log.Info($"{Name}CAR DESTROYED");
    }

    private protected override void Forget()
    {
        BeginWith(worn);
        foreach (var part in deformableParts)
        {
            PutBack(part);
            part.surface?.Restore();
        }

        foreach (var (bone, place, rotation) in allBones)
            (bone.LocalPosition, bone.LocalRotation) = (place, rotation);
    }

    private protected override bool SpringBack(float share)
    {
        bool isWhole = true;
        foreach (var part in deformableParts)
            isWhole &= part.surface?.SpringBack(share, bounceBackSleepCap) ?? true;

        foreach (var (bone, place, _) in allBones)
            bone.LocalPosition = Vector3.Lerp(bone.LocalPosition, place, share);

        return isWhole;
    }

    private void Prepare(DeformablePart part)
    {
        part.maxHitPoints = part.hitPoints;
        if (part.meshFilter is { } model && part.bones.Count == 0)
            part.surface = new DentedModel(model);

        part.boneIds = new int[part.bones.Count];
        for (int i = 0; i < part.bones.Count; i++)
        {
            var bone = part.bones[i];
            int known = allBones.FindIndex(entry => entry.Bone == bone);
            if (known < 0)
            {
                known = allBones.Count;
                allBones.Add((bone, bone.LocalPosition, bone.LocalRotation));
            }

            part.boneIds[i] = known;
        }
    }

    /// <summary>Dents it where it gives way.</summary>
    private bool IsHit(DeformablePart part, TakenBlow blow, float magnitude)
    {
        bool isHit = false;
        foreach (var point in blow.Points)
        {
            if (part.surface is { } surface)
                isHit |= Hit(part, surface, point, magnitude);
            else
                isHit |= PushBones(part, point, magnitude);
        }

        return isHit;
    }

    private bool Hit(DeformablePart part, DentedModel surface, Vector3 point, float magnitude)
    {
        var place = surface.Transform.PointToLocal(Transform.PointToWorld(point));
        if (!surface.Touches(place, deformRadius))
            return false;

        if (part.deformable)
        {
            var inwards = surface.Transform.DirectionToLocal(Transform.DirectionToWorld(Inwards(point)));
            surface.Dent(new Press(place, inwards * magnitude, deformRadius, deformNoise, maxDeform));
        }

        return true;
    }

    private bool PushBones(DeformablePart part, Vector3 point, float magnitude)
    {
        bool isHit = false;
        for (int i = 0; i < part.bones.Count; i++)
        {
            var bone = part.bones[i];
            int id = part.boneIds[i];
            var place = Transform.PointToLocal(bone.Position);
            if (dirtyBones[id] || Vector3.DistanceSquared(place, point) >= deformRadius * deformRadius)
                continue;

            isHit = true;
            if (!part.deformable)
                continue;

            dirtyBones[id] = true;
            var step = Inwards(place) * (magnitude / deformRadius);
            var moved = Transform.PointToWorld(place + step);
            var local = bone.Parent?.PointToLocal(moved) ?? moved;
            if (Vector3.Distance(local, allBones[id].Place) > maxBoneDeform)
                moved = Transform.PointToWorld(place + Vector3.Normalize(step) * maxBoneDeform);

            bone.Position = moved;
        }

        return isHit;
    }

    private static Vector3 Inwards(Vector3 point) => point.LengthSquared() > 1e-6f ? -Vector3.Normalize(point) : Vector3.UnitY;

    private void Loosen(DeformablePart part)
    {
        if (part.Swing is not { IsPlaying: false } swing || !swing.Play(LooseMotion))
            return;

        swing.Speed = 0;
        partsAnimations.Add(swing);
    }

    private void Calm(DeformablePart part)
    {
        if (part.Swing is not { } swing || !partsAnimations.Remove(swing))
            return;

        swing.Stop();
        swing.Sample();
    }

    /// <summary>The part vanishes, and its likeness falls onto the road.</summary>
    private void TearOff(DeformablePart part)
    {
        Calm(part);
        if (part.meshFilter is not { } model)
            return;

        var piece = new SceneObject($"{model.Name}, fallen", Transform.Root) { Layer = Math.Max(ignoredLayer, Layers.Default) };
        piece.Transform.Place(model.Transform.Position, model.Transform.Rotation);
        piece.Add<Model>(fallen => (fallen.Mesh, fallen.Materials, fallen.Tint) = (model.Mesh, model.Materials, model.Tint));
        piece.Add<HullShape>(hull => hull.Mesh = model.Mesh);
        var speed = body.VelocityAt(model.Transform.Position);
        var free = piece.Add<Body>(light => light.Mass = fallenMass);
        free.Velocity = speed;
        free.Ignore(body); // it still sticks in the car, which would press it through the ground
        piece.Add<DetachedPart>();
        part.fallen = piece;
        model.Object.Active = false;
        part.attached?.Active = false;
    }

    private void PutBack(DeformablePart part)
    {
        Calm(part);
        part.hitPoints = part.maxHitPoints;
        if (part.fallen is not { } piece)
            return;

        part.fallen = null;
        World.Destroy(piece);
        part.meshFilter?.Object.Active = true;
        part.attached?.Active = true;
    }

    private float SideFactor(Vector3 velocity)
    {
        float angle = AngleOf(velocity);
        return angle > 180 - forntAngleWide ? forntDamageMultiplayer : angle < backAngleWide ? backDamageMultiplayer : sideDamageMultiplayer;
    }

    /// <param name="velocity">Of the one that it hits, as this car sees him.</param>
    private float AttackFactor(Vector3 velocity) =>
        AngleOf(Transform.DirectionToLocal(velocity)) > 180 - forntAngleWide ? attackForntDamageMultiplayer : attackBackDamageMultiplayer;

    /// <summary>Degrees between a way over the ground and the way forward.</summary>
    private static float AngleOf(Vector3 local) => MathF.Abs(MathF.Atan2(local.X, local.Z)) * 180 / MathF.PI;
}
