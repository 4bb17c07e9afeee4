namespace Kerbline.Engine.Physics;

/// <summary>
/// Ties the components of one run to the physical world: takes over what has changed, shows poses, and tells the hooks.
/// </summary>
internal sealed class SimulationState : IDisposable
{
    private readonly List<Collider> changed = [];
    private readonly List<Body> followers = [];
    private readonly List<Body> unweighed = [];
    private readonly Dictionary<SceneObject, PhysicsBody> scenery = [];
    private readonly TouchHooks hooks;
    private bool isShowing;

    public SimulationState()
    {
        World = new PhysicsWorld(Layers.Table);
        World.Broken += static body =>
            Journal.Error("The physics of this body broke; it was stopped at its last good place.", body.Owner);
        World.Lost += static body => Journal.Warning("This body fell out of the world and rests now.", body.Owner);
        hooks = new TouchHooks(World);
    }

    public PhysicsWorld World { get; }

    public MeshForms Forms { get; } = new();

    /// <summary>All working ones.</summary>
    public List<Joint> Joints { get; } = [];

    public SimpleWheels Wheels { get; } = new();

    public VisitorLists Visitors { get; } = new();

    /// <summary>Between the last two steps, which transforms show now; 1 shows the true poses.</summary>
    public float Share { get; private set; } = 1;

    /// <summary>A collider is to be looked at before anybody asks the physical world.</summary>
    public void Note(Collider collider)
    {
        collider.IsNoted = true;
        changed.Add(collider);
    }

    /// <summary>A kinematic body was moved by a parent.</summary>
    public void NoteFollower(Body body)
    {
        if (isShowing && Share < 1)
            body.NoteShown(); // the parent is only drawn there
        else
            followers.Add(body);
    }

    /// <summary>The colliders of a body have changed since its mass was spread over them.</summary>
    public void NoteWeight(Body body) => unweighed.Add(body);

    /// <summary>Takes over all that was changed since the last time.</summary>
    public void Refresh()
    {
        if (followers.Count > 0)
        {
            foreach (var body in followers)
                body.FollowTransform();

            followers.Clear();
        }

        if (changed.Count > 0)
        {
            for (int i = 0; i < changed.Count; i++)
            {
                changed[i].IsNoted = false;
                if (changed[i].IsWorking)
                    TakeOver(changed[i]);
            }

            changed.Clear();
        }

        if (unweighed.Count > 0)
        {
            foreach (var body in unweighed)
                body.Weigh();

            unweighed.Clear();
        }
    }

    public void Remove(Collider collider)
    {
        if (collider.Shape is not { } shape)
            return;

        collider.Shape = null;
        Leave(collider, shape);
    }

    public void Advance()
    {
        Refresh();
        World.Gravity = Simulation.Gravity;
        foreach (var body in World.Movers)
            body.Owner?.BeginStep();

        foreach (var joint in Joints)
            joint.BeginStep(World);

        Wheels.Step(Clock.Step);
        World.Step(Clock.Step);
        ShowPoses(1);
        hooks.TellVolumes();
        hooks.TellContacts();
        Visitors.Check(World.Volumes);
    }

    /// <param name="share">0: poses before the last step, 1: after it.</param>
    public void ShowPoses(float share)
    {
        Refresh();
        Share = share;
        isShowing = true;
        foreach (var body in World.Movers)
            body.Owner?.Show(share);

        isShowing = false;
    }

    public void Dispose() => World.Dispose();

    /// <summary>One that cannot be, such as a box as large as the world, is left out and does not stop the others.</summary>
    private void TakeOver(Collider collider)
    {
        try
        {
            Take(collider);
        }
        catch (ArgumentException exception)
        {
            Journal.Error(exception, collider);
        }
    }

    private void Take(Collider collider)
    {
        var body = collider.Body;
        var scale = collider.Transform.WorldScale;
        bool needsForm = collider.NeedsForm || collider.FormScale != scale || collider.Shape == null;
        var form = needsForm ? collider.MakeForm(scale, body != null || collider.IsVolume) : collider.Shape!.Form;
        (collider.NeedsForm, collider.FormScale) = (false, scale);
        if (form == ShapeForm.None)
        {
            Remove(collider);
            return;
        }

        var home = body?.Solid ?? SceneryOf(collider.Object);
        var (place, turn) = body == null ? (Vector3.Zero, Quaternion.Identity) : PlaceWithin(collider.Transform, body.Transform);
        if (collider.Shape is { } shape && shape.Body == home && shape.IsVolume == collider.IsVolume)
            Adjust(collider, shape, needsForm ? form : null, place, turn);
        else
            Join(collider, home, form, place, turn);
    }

    private void Join(Collider collider, PhysicsBody home, ShapeForm form, Vector3 place, Quaternion turn)
    {
        var old = collider.Shape;
        var shape = new PhysicsShape(home, form, place, turn, collider.IsVolume)
        {
            Owner = collider,
            Layer = collider.Object.Layer
        };
        World.Add(shape);
        collider.Shape = shape;
        SetSurface(shape, collider);
        home.Owner?.CollidersChanged();
        if (old != null)
            Leave(collider, old);
    }

    private void Adjust(Collider collider, PhysicsShape shape, ShapeForm? form, Vector3 place, Quaternion turn)
    {
        SetSurface(shape, collider);
        bool hasMoved = shape.Move(place, turn);
        if (form != null)
        {
            World.Reshape(shape, form);
            shape.Body.Owner?.CollidersChanged();
        }
        else if (hasMoved)
        {
            World.ShapeMoved(shape);
        }

        if (shape.Layer != collider.Object.Layer)
            World.SetLayer(shape, collider.Object.Layer);
    }

    private void Leave(Collider collider, PhysicsShape shape)
    {
        World.Remove(shape);
        if (shape.Body.Owner is { } body)
        {
            body.CollidersChanged();
        }
        else if (shape.Body.Shapes.Count == 0)
        {
            scenery.Remove(collider.Object);
            World.Remove(shape.Body);
        }
    }

    private void SetSurface(PhysicsShape shape, Collider collider)
    {
        var surface = collider.Surface ?? Surface.Plain;
        if (shape.Friction != surface.Friction || shape.Bounce != surface.Bounce)
            World.SetSurface(shape, surface.Friction, surface.Bounce);
    }

    /// <summary>All scenery colliders of one object are one thing to bump into; it stands where the object stands.</summary>
    private PhysicsBody SceneryOf(SceneObject thing)
    {
        var place = thing.Transform;
        if (!scenery.TryGetValue(thing, out var body))
            scenery[thing] = body = World.AddScenery(place.Position, place.Rotation);
        else if (body.Position != place.Position || body.Rotation != place.Rotation)
            body.Place(place.Position, place.Rotation);

        return body;
    }

    /// <summary>From the local values, so that it stays the same to the last digit while the body moves.</summary>
    private static (Vector3 Place, Quaternion Turn) PlaceWithin(Transform inner, Transform body)
    {
        var place = Vector3.Zero;
        var turn = Quaternion.Identity;
        for (; inner != body; inner = inner.Parent!)
        {
            place = inner.LocalPosition + Vector3.Transform(inner.LocalScale * place, inner.LocalRotation);
            turn = inner.LocalRotation * turn;
        }

        return (place * body.WorldScale, turn);
    }
}
