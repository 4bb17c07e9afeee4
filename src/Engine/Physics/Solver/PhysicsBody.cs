using Jitter2;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>
/// A solid thing in the physical world, measured from its object's origin. The library measures from the mass centre; here the
/// centre may move in every step without moving the object. Forces act in the very step for which they are given.
/// </summary>
internal sealed class PhysicsBody
{
    private readonly RigidBody library;
    private readonly List<PhysicsShape> shapes = [];
    private Vector3 centralForce;
    private Vector3 force;
    private Vector3 torque; // of that force, about the origin, so that forces and mass centre may come in any order
    private Vector3 inertia = Vector3.One;
    private float mass = 1;
    private (Vector3 Position, Quaternion Rotation)? target;
    private bool isLed;
    private bool isWaking;
    private bool hasForces;

    public PhysicsBody(PhysicsWorld world, RigidBody library, int id, MotionType motion, Vector3 position, Quaternion rotation)
    {
        World = world;
        Id = id;
        this.library = library;
        library.Tag = this;
        library.MotionType = motion;
        IsScenery = motion == MotionType.Static;
        library.Damping = (0, 0);
        library.DeactivationThreshold = (0.1f, 0.1f);
        if (IsScenery)
            library.Friction = 0; // the pair has the larger value: so the moving body's own counts

        Place(position, rotation);
        ForgetLastPose();
    }

    public PhysicsWorld World { get; }

    /// <summary>Number within its world, by order of coming.</summary>
    public int Id { get; }

    /// <summary>The component it stands for; null for scenery.</summary>
    public Body? Owner { get; init; }

    public RigidBody Library => library;

    public bool IsInWorld => library.IsValid;

    public bool IsScenery { get; }

    public bool IsDynamic => library.MotionType == MotionType.Dynamic;

    public bool IsAsleep => !library.IsActive && !isWaking;

    public List<PhysicsShape> Shapes => shapes;

    /// <summary>Of the object's origin; the true one, after the last step.</summary>
    public Vector3 Position { get; private set; }

    public Quaternion Rotation { get; private set; }

    /// <summary>The pose before the last step.</summary>
    public Vector3 LastPosition { get; private set; }

    public Quaternion LastRotation { get; private set; }

    /// <summary>The last step brought it elsewhere.</summary>
    public bool HasMoved => Position != LastPosition || Rotation != LastRotation;

    /// <summary>From the origin, in the body's axes.</summary>
    public Vector3 CentreOfMass { get; private set; }

    /// <summary>Of the mass centre.</summary>
    public Vector3 Velocity
    {
        get => library.Data.Velocity.ToEngine();
        set => library.Velocity = value.ToLibrary();
    }

    public Vector3 AngularVelocity
    {
        get => library.Data.AngularVelocity.ToEngine();
        set => library.AngularVelocity = value.ToLibrary();
    }

    public float Mass => mass;

    public Vector3 Inertia => inertia;

    /// <summary>Lost in a second, as shares of velocity and of turning.</summary>
    public (float Velocity, float Turning) Drag { get; set; }

    public bool HasGravity
    {
        get => library.AffectedByGravity;
        set
        {
            if (library.AffectedByGravity == value)
                return;

            library.AffectedByGravity = value;
            Wake();
        }
    }

    public bool MaySleep
    {
        get => library.DeactivationTime != TimeSpan.MaxValue;
        set => library.DeactivationTime = value ? TimeSpan.FromSeconds(1) : TimeSpan.MaxValue;
    }

    /// <summary>False: it passes through everything.</summary>
    public bool Touches { get; set; } = true;

    /// <summary>Whether there is any body that it passes through.</summary>
    public bool HasIgnored { get; set; }

    /// <summary>The mass centre has another place in the body.</summary>
    public event Action? CentreChanged;

    public Vector3 PointToWorld(Vector3 point) => Position + Vector3.Transform(point, Rotation);

    public Vector3 PointToLocal(Vector3 point) => Vector3.Transform(point - Position, Quaternion.Conjugate(Rotation));

    public Vector3 VelocityAt(Vector3 point)
    {
        ref var data = ref library.Data;
        return (data.Velocity + JVector.Cross(data.AngularVelocity, point.ToLibrary() - data.Position)).ToEngine();
    }

    public void SetMass(float mass, Vector3 inertia)
    {
        this.mass = mass;
        this.inertia = inertia;
        library.SetMassInertia(JSymmetricMatrix.CreateScale(inertia.X, inertia.Y, inertia.Z), mass);
    }

    /// <summary>The object itself stays where it is and moves on as before.</summary>
    public void SetCentreOfMass(Vector3 centre)
    {
        if (centre == CentreOfMass)
            return;

        ref var data = ref library.Data;
        var shift = Vector3.Transform(centre - CentreOfMass, Rotation).ToLibrary();
        data.Velocity += JVector.Cross(data.AngularVelocity, shift);
        CentreOfMass = centre;
        data.Position = LibraryPosition(Position, Rotation);
        foreach (var shape in shapes)
        {
            if (!shape.IsVolume)
                shape.PutPiece();
        }

        library.ClearContactCache();
        CentreChanged?.Invoke();
    }

    /// <summary>Moves it without a push; its speed stays.</summary>
    public void Place(Vector3 position, Quaternion rotation)
    {
        Position = position;
        Rotation = rotation;
        library.Orientation = rotation.ToLibrary();
        library.Position = LibraryPosition(position, rotation);
        target = null;
        World.Placed(this);
    }

    /// <summary>Only of what was written.</summary>
    public void ForgetLastPose(bool position, bool rotation)
    {
        if (position)
            LastPosition = Position;

        if (rotation)
            LastRotation = Rotation;
    }

    /// <summary>The next drawing shows the present pose, not one between the last two.</summary>
    public void ForgetLastPose()
    {
        LastPosition = Position;
        LastRotation = Rotation;
    }

    /// <summary>Arrives there at the end of the next step, and pushes what is in the way with a real speed.</summary>
    public void Lead(Vector3 position, Quaternion rotation) => target = (position, rotation);

    public void SetKind(BodyKind kind)
    {
        var motion = kind == BodyKind.Dynamic ? MotionType.Dynamic : MotionType.Kinematic;
        if (library.MotionType == motion)
            return;

        library.MotionType = motion;
        target = null;
        Stop();
        Wake();
    }

    public void AddForce(Vector3 force, bool wake)
    {
        if (CanBePushed(wake))
            centralForce += force;
    }

    public void AddForceAt(Vector3 force, Vector3 point, bool wake)
    {
        if (!CanBePushed(wake))
            return;

        this.force += force;
        torque += Vector3.Cross(point - Position, force);
    }

    public void AddTorque(Vector3 torque, bool wake)
    {
        if (CanBePushed(wake))
            this.torque += torque;
    }

    public void AddImpulseAt(Vector3 impulse, Vector3 point)
    {
        if (!IsDynamic)
            return;

        Velocity += impulse / mass;
        AngularVelocity += TurnFrom(Vector3.Cross(point - PointToWorld(CentreOfMass), impulse));
    }

    /// <summary>It stands on wheels: those roll on below the speed at which other things may fall asleep.</summary>
    public void Rolls() => library.DeactivationThreshold = (0.02f, 0.02f);

    /// <summary>The library wakes it at the beginning of the next step; forces given until then count already.</summary>
    public void Wake()
    {
        if (IsScenery || !IsAsleep)
            return;

        isWaking = true;
        library.SetActivationState(true);
    }

    /// <summary>No speed, and no memory in its joints of what they held against.</summary>
    public void Stop()
    {
        library.Velocity = JVector.Zero;
        library.AngularVelocity = JVector.Zero;
        ForgetForces();
        foreach (var constraint in library.Constraints)
            constraint.ResetWarmStart();
    }

    /// <summary>At once when nothing touches it; else as soon as what touches it has come to rest, too.</summary>
    public void Sleep()
    {
        Stop();
        if (library.Island is { Bodies.Count: 1 } island)
            World.Library.ForceSleepIsland(island);
        else
            library.SetActivationState(false);
    }

    /// <summary>Before the solver: remembers the pose and sets out for where it is led.</summary>
    public void BeginStep(float time)
    {
        ForgetLastPose();
        library.Damping = (Math.Clamp(Drag.Velocity * time, 0, 1), Math.Clamp(Drag.Turning * time, 0, 1));
        if (target is not var (position, rotation))
        {
            if (isLed && !IsDynamic)
                Stop();

            isLed = false;
            return;
        }

        isLed = true;
        target = null;
        ref var data = ref library.Data;
        library.Velocity = (LibraryPosition(position, rotation) - data.Position) * (1 / time);
        library.AngularVelocity = TurnBetween(Rotation, rotation).ToLibrary() * (1 / time);
    }

    /// <summary>In each part of a step, so that a stiff spring is met by its damper at once.</summary>
    public void Push(float time)
    {
        ref var data = ref library.Data;
        if (!hasForces || !data.IsActive || data.MotionType != MotionType.Dynamic)
            return;

        // The data, not the properties: those start the time until sleep anew.
        var arm = JVector.Transform(CentreOfMass.ToLibrary(), data.Orientation);
        data.Velocity += (centralForce + force).ToLibrary() * (time / mass);
        data.AngularVelocity +=
            JVector.Transform(torque.ToLibrary() - JVector.Cross(arm, force.ToLibrary()), data.InverseInertiaWorld) * time;
    }

    /// <summary>After the solver. When something went wrong, it stands at its last good place, without speed.</summary>
    public StepResult EndStep()
    {
        ForgetForces();
        isWaking = false;
        ref var data = ref library.Data;
        if (!data.IsActive || (!IsDynamic && !isLed))
            return StepResult.Sound;

        var rotation = data.Orientation.ToEngine();
        var position = data.Position.ToEngine() - Vector3.Transform(CentreOfMass, rotation);
        if (!position.IsFinite() || !rotation.IsFinite() || !Velocity.IsFinite() || !AngularVelocity.IsFinite())
        {
            Repair();
            return StepResult.Broken;
        }

        if (position.LengthSquared() > PhysicsWorld.Reach * PhysicsWorld.Reach)
        {
            Repair();
            Sleep();
            return StepResult.Lost;
        }

        Position = position;
        Rotation = rotation;
        return StepResult.Sound;
    }

    /// <summary>
    /// Mass centre and inertia of a kilogram, as if all solid colliders were of one stuff. False when there are none.
    /// </summary>
    public bool Measure(out Vector3 centre, out Vector3 inertia)
    {
        var moment = Vector3.Zero;
        centre = inertia = Vector3.Zero;
        float total = 0;
        foreach (var shape in shapes)
        {
            if (shape.IsVolume || shape.Convex is not { } piece)
                continue;

            piece.CalculateMassInertia(out var own, out var middle, out float weight);
            centre += middle.ToEngine() * weight;
            moment += new Vector3(own.M11, own.M22, own.M33);
            total += weight;
        }

        if (!(total > 0))
            return false;

        centre /= total; // from the present mass centre, as the library sees it
        var square = centre * centre;
        inertia = moment / total - new Vector3(square.Y + square.Z, square.X + square.Z, square.X + square.Y);
        centre += CentreOfMass;
        return true;
    }

    private void Repair()
    {
        ref var data = ref library.Data;
        data.Velocity = data.AngularVelocity = data.DeltaVelocity = data.DeltaAngularVelocity = JVector.Zero;
        library.Force = library.Torque = JVector.Zero;
        Place(LastPosition, LastRotation);
        foreach (var constraint in library.Constraints)
            constraint.ResetWarmStart(); // else the broken numbers come back
    }

    private bool CanBePushed(bool wake)
    {
        if (!IsDynamic)
            return false;

        if (wake)
            Wake();

        return hasForces = !IsAsleep;
    }

    private void ForgetForces()
    {
        centralForce = force = torque = Vector3.Zero;
        hasForces = false;
    }

    private JVector LibraryPosition(Vector3 position, Quaternion rotation) =>
        (position + Vector3.Transform(CentreOfMass, rotation)).ToLibrary();

    /// <summary>Of a turning push about the mass centre. The library's own matrix is that of the last step.</summary>
    private Vector3 TurnFrom(Vector3 push) =>
        Vector3.Transform(Vector3.Transform(push, Quaternion.Conjugate(Rotation)) / inertia, Rotation);

    /// <summary>The shorter way round, as axis times angle.</summary>
    private static Vector3 TurnBetween(Quaternion from, Quaternion to)
    {
        var turn = to * Quaternion.Conjugate(from);
        if (turn.W < 0)
            turn = -turn;

        var axis = new Vector3(turn.X, turn.Y, turn.Z);
        float sine = axis.Length();
        return sine < 1e-7f ? axis * 2 : axis * (2 * MathF.Atan2(sine, turn.W) / sine);
    }
}
