using System.Runtime.InteropServices;
using Jitter2.Dynamics;

namespace Kerbline.Engine.Physics;

/// <summary>Two bodies that touch, with all points of the present step.</summary>
internal sealed class BodyPair
{
    private readonly List<TouchPoint> points = [];

    public PhysicsBody First { get; private set; } = null!;

    public PhysicsBody Second { get; private set; } = null!;

    /// <summary>The first of its colliders that touches.</summary>
    public PhysicsShape FirstShape { get; private set; } = null!;

    public PhysicsShape SecondShape { get; private set; } = null!;

    public ContactPhase Phase { get; private set; }

    /// <summary>Of the first body seen from the second, before the contact slowed it.</summary>
    public Vector3 RelativeVelocity { get; private set; }

    /// <summary>Newton seconds of the last step.</summary>
    public float Impulse { get; set; }

    /// <summary>The last step in which they touched.</summary>
    public int Step { get; private set; }

    public ReadOnlySpan<TouchPoint> Points => CollectionsMarshal.AsSpan(points);

    /// <summary>False when one of the two, or the collider that touched, was taken away.</summary>
    public bool IsComplete => First.IsInWorld && Second.IsInWorld && FirstShape.IsInWorld && SecondShape.IsInWorld;

    /// <summary>Sleeping bodies lie on each other without being looked at.</summary>
    public bool CanPart => First is { IsDynamic: true, IsAsleep: false } || Second is { IsDynamic: true, IsAsleep: false };

    public void Begin(PhysicsShape first, PhysicsShape second, int step, bool isNew)
    {
        (First, Second, FirstShape, SecondShape, Step) = (first.Body, second.Body, first, second, step);
        Phase = isNew ? ContactPhase.Began : ContactPhase.Lasted;
        Impulse = 0;
        points.Clear();
    }

    public void End()
    {
        Phase = ContactPhase.Ended;
        Impulse = 0;
        points.Clear();
        RelativeVelocity = First.Velocity - Second.Velocity;
    }

    public void Add(ref ContactData data, PhysicsShape first, PhysicsShape second)
    {
        int known = points.Count;
        Add(ref data, ref data.Contact0, ContactData.MaskContact0, first, second);
        Add(ref data, ref data.Contact1, ContactData.MaskContact1, first, second);
        Add(ref data, ref data.Contact2, ContactData.MaskContact2, first, second);
        Add(ref data, ref data.Contact3, ContactData.MaskContact3, first, second);
        if (known == 0 && points.Count > 0)
            RelativeVelocity = First.VelocityAt(points[0].Place) - Second.VelocityAt(points[0].Place);
    }

    private void Add(ref ContactData data, ref ContactData.Contact contact, uint bit, PhysicsShape first, PhysicsShape second)
    {
        if ((data.UsageMask & bit) == 0)
            return;

        var place = (First.Library.Data.Position + contact.RelativePosition1).ToEngine();
        points.Add(new(place, contact.Normal.ToEngine(), first, second));
    }
}

/// <summary>In the world; the normal points from the first body to the second.</summary>
internal readonly record struct TouchPoint(Vector3 Place, Vector3 Normal, PhysicsShape First, PhysicsShape Second);
