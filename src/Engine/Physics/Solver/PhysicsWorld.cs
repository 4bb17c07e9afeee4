using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Kerbline.Engine.Physics;

/// <summary>
/// Bodies, colliders and the solver, without scene objects. One thread; the same calls give the same result on every run.
/// </summary>
internal sealed class PhysicsWorld : IDisposable
{
    /// <summary>Metres from the middle of the world. Beyond it rounding spoils everything; what falls off ends there.</summary>
    public const float Reach = 20000;

    private readonly LayerTable layers;
    private readonly List<PhysicsBody> movers = [];
    private readonly IgnoredPairs ignored = new();
    private int layerVersion;
    private int bodyCount;
    private int shapeCount;
    private bool isFirstPart;

    public PhysicsWorld(LayerTable layers)
    {
        this.layers = layers;
        layerVersion = layers.Version;
        Contacts = new ContactWatch(this);
        Volumes = new VolumeWatch(this);
        Casts = new Caster(this);
        Library = new Jitter2.World
        {
            SubstepCount = 4,
            SolverIterations = (4, 2),
            SolveMode = SolveMode.Deterministic,
            NarrowPhaseFilter = new SceneryFilter(this),
            BroadPhaseFilter = ignored
        };
        Library.DynamicTree.Filter = CanMeet;
        Library.PreSubStep += BeginPart;
        Library.PostSubStep += _ => Contacts.AddImpulses();
    }

    public Jitter2.World Library { get; }

    public ContactWatch Contacts { get; }

    public VolumeWatch Volumes { get; }

    public Caster Casts { get; }

    public Vector3 Gravity
    {
        get => Library.Gravity.ToEngine();
        set => Library.Gravity = value.ToLibrary();
    }

    /// <summary>All bodies but scenery, by order of coming.</summary>
    public List<PhysicsBody> Movers => movers;

    /// <summary>Grows when scenery comes, goes or moves.</summary>
    public int SceneryVersion { get; private set; }

    /// <summary>A body whose numbers broke in the last step; it stands still now.</summary>
    public event Action<PhysicsBody>? Broken;

    /// <summary>A body that fell out of the world; it sleeps now.</summary>
    public event Action<PhysicsBody>? Lost;

    public PhysicsBody AddBody(Vector3 position, Quaternion rotation, BodyKind kind = BodyKind.Dynamic, Body? owner = null)
    {
        var motion = kind == BodyKind.Dynamic ? MotionType.Dynamic : MotionType.Kinematic;
        var body = new PhysicsBody(this, Library.CreateRigidBody(), ++bodyCount, motion, position, rotation) { Owner = owner };
        movers.Add(body);
        return body;
    }

    /// <summary>One for each building or piece of road, so that each gives contacts of its own.</summary>
    public PhysicsBody AddScenery(Vector3 position, Quaternion rotation) =>
        new(this, Library.CreateRigidBody(), ++bodyCount, MotionType.Static, position, rotation);

    /// <summary>With all its colliders.</summary>
    public void Remove(PhysicsBody body)
    {
        for (int i = body.Shapes.Count - 1; i >= 0; i--)
            Remove(body.Shapes[i]);

        movers.Remove(body);
        ignored.Forget(body);
        Library.Remove(body.Library);
    }

    public void Add(PhysicsShape shape)
    {
        Register(shape);
        shape.Id = ++shapeCount;
        shape.IsInWorld = true;
        shape.Body.Shapes.Add(shape);
    }

    public void Remove(PhysicsShape shape)
    {
        shape.IsInWorld = false;
        shape.Body.Shapes.Remove(shape);
        Unregister(shape);
    }

    /// <summary>Gives a collider another form. Contacts and volumes do not take it for a new one.</summary>
    public void Reshape(PhysicsShape shape, ShapeForm form)
    {
        Unregister(shape);
        shape.Take(form);
        Register(shape);
    }

    /// <summary>A collider has moved within its body.</summary>
    public void ShapeMoved(PhysicsShape shape)
    {
        if (shape.IsVolume)
        {
            Volumes.Update(shape);
            return;
        }

        foreach (var piece in shape.Pieces)
            Library.DynamicTree.Update(piece);

        shape.Body.Library.ClearContactCache();
        if (shape.Body.IsScenery)
            SceneryVersion++;
    }

    public void SetLayer(PhysicsShape shape, int layer)
    {
        shape.Layer = layer;
        if (shape.IsVolume)
            return;

        // Taken out and put in again, so that its pairs are looked for anew.
        Unregister(shape);
        Register(shape);
        shape.Body.Library.ClearContactCache();
    }

    /// <param name="friction">Share of the load.</param>
    /// <param name="bounce">Share of the speed that comes back. The highest works for the whole body.</param>
    public void SetSurface(PhysicsShape shape, float friction, float bounce)
    {
        shape.Friction = friction;
        shape.Bounce = bounce;
        float highest = 0;
        foreach (var each in shape.Body.Shapes)
            highest = MathF.Max(highest, each.IsVolume ? 0 : each.Bounce);

        if (shape.Body.Library.Restitution != highest)
            shape.Body.Library.Restitution = highest;
    }

    public void SetTouches(PhysicsBody body, bool touches)
    {
        if (body.Touches == touches)
            return;

        body.Touches = touches;
        ContactsChanged(body);
    }

    public void Ignore(PhysicsBody first, PhysicsBody second, bool ignore)
    {
        if (!ignored.Set(first, second, ignore))
            return;

        ContactsChanged(first);
        ContactsChanged(second);
    }

    public void Step(float time)
    {
        if (layerVersion != layers.Version)
            MeetAnew();

        foreach (var body in movers)
            body.BeginStep(time);

        isFirstPart = true;
        Library.Step(time, false);
        for (int i = 0; i < movers.Count; i++)
        {
            var result = movers[i].EndStep();
            if (result != StepResult.Sound)
                (result == StepResult.Broken ? Broken : Lost)?.Invoke(movers[i]);
        }

        Contacts.EndStep();
        Volumes.Step();
    }

    /// <summary>A body stands elsewhere without having moved there.</summary>
    public void Placed(PhysicsBody body)
    {
        foreach (var shape in body.Shapes)
        {
            if (shape.IsVolume)
                Volumes.Update(shape);
        }

        if (body.IsScenery)
            SceneryVersion++;
    }

    public bool Meet(PhysicsShape first, PhysicsShape second) => layers.Meet(first.Layer, second.Layer);

    public void Dispose() => Library.Dispose();

    /// <summary>Asked only when two boxes begin to overlap.</summary>
    private bool CanMeet(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
    {
        PhysicsShape first = ((IPiece)proxyA).Shape, second = ((IPiece)proxyB).Shape;
        return first.Body != second.Body
            && !(first.Body.IsScenery && second.Body.IsScenery)
            && Meet(first, second);
    }

    private void MeetAnew()
    {
        layerVersion = layers.Version;
        Library.DynamicTree.Filter = CanMeet; // looks at all pairs again
        foreach (var body in movers)
            ContactsChanged(body);
    }

    private void BeginPart(TimeStep step)
    {
        // First the contacts: they want the speeds before anything has changed them.
        if (isFirstPart)
            Contacts.Collect();

        isFirstPart = false;
        foreach (var body in movers)
            body.Push(step.SubstepDt);
    }

    private void Register(PhysicsShape shape)
    {
        if (shape.IsVolume)
        {
            Volumes.Add(shape);
            return;
        }

        shape.Body.Library.AddShapes(shape.AllPieces, MassInertiaUpdateMode.Preserve);
        if (shape.Body.IsScenery)
            SceneryVersion++;
    }

    private void Unregister(PhysicsShape shape)
    {
        if (shape.IsVolume)
        {
            Volumes.Remove(shape);
            return;
        }

        shape.Body.Library.RemoveShapes(shape.AllPieces, MassInertiaUpdateMode.Preserve);
        if (shape.Body.IsScenery)
            SceneryVersion++;
    }

    /// <summary>Old contacts would hold it up for ever.</summary>
    private static void ContactsChanged(PhysicsBody body)
    {
        body.Library.ClearContactCache();
        if (body.IsAsleep)
            body.Wake();
    }
}
