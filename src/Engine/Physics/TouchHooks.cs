using System.Reflection;
using System.Runtime.InteropServices;

namespace Kerbline.Engine.Physics;

/// <summary>
/// Tells behaviours of visits and contacts, also switched-off ones of active objects. Classes without the hook are passed over.
/// </summary>
internal sealed class TouchHooks(PhysicsWorld world)
{
    private readonly Dictionary<Type, bool[]> knownTypes = [];
    private readonly List<ContactPoint> points = [];

    private enum Hook { VolumeEntered, VolumeStayed, VolumeLeft, ContactBegan, ContactLasted, ContactEnded }

    /// <summary>To the volume's object, and to the object of the visitor's body.</summary>
    public void TellVolumes()
    {
        foreach (var visit in CollectionsMarshal.AsSpan(world.Volumes.Told))
        {
            Collider volume = visit.Volume.Owner!, visitor = visit.Visitor.Owner!;
            var volumesObject = volume.Object;
            var visitorsObject = visit.Visitor.Body.Owner?.Object;
            Tell(volumesObject, visit, volume, visitor);
            if (visitorsObject != null)
                Tell(visitorsObject, visit, visitor, volume);

            if (!visit.Visitor.IsVolume)
                continue;

            // Two volumes visit each other.
            if (visitor.Object != visitorsObject)
                Tell(visitor.Object, visit, visitor, volume);

            if (visit.Volume.Body.Owner?.Object is { } volumesBody && volumesBody != volumesObject)
                Tell(volumesBody, visit, volume, visitor);
        }
    }

    /// <summary>To the object that carries the body, of both sides.</summary>
    public void TellContacts()
    {
        foreach (var pair in CollectionsMarshal.AsSpan(world.Contacts.Told))
        {
            Tell(pair, pair.First, pair.Second, isFirst: true);
            Tell(pair, pair.Second, pair.First, isFirst: false);
        }
    }

    private void Tell(SceneObject receiver, in VolumeVisit visit, Collider own, Collider other)
    {
        var hook = Hook.VolumeEntered + (int)visit.Phase;
        for (int i = 0; i < receiver.Components.Count; i++)
        {
            // An earlier hook may have taken one of the two away.
            if (!visit.Volume.IsInWorld || !visit.Visitor.IsInWorld || !receiver.ActiveInScene)
                return;

            if (!Hears(receiver.Components[i], hook, out var behaviour))
                continue;

            try
            {
                behaviour.EnsureStarted();
                switch (hook)
                {
                    case Hook.VolumeEntered: behaviour.VolumeEntered(own, other); break;
                    case Hook.VolumeStayed: behaviour.VolumeStayed(own, other); break;
                    default: behaviour.VolumeLeft(own, other); break;
                }
            }
            catch (Exception exception)
            {
                Journal.Error(exception, behaviour);
            }
        }
    }

    private void Tell(BodyPair pair, PhysicsBody body, PhysicsBody other, bool isFirst)
    {
        if (body.Owner?.Object is not { } receiver)
            return;

        var hook = Hook.ContactBegan + (int)pair.Phase;
        bool isPrepared = false;
        for (int i = 0; i < receiver.Components.Count; i++)
        {
            if (!pair.IsComplete || !receiver.ActiveInScene)
                return;

            if (!Hears(receiver.Components[i], hook, out var behaviour))
                continue;

            if (!isPrepared)
                TakePoints(pair, isFirst);

            isPrepared = true;
            var contact = new Contact
            {
                Own = (isFirst ? pair.FirstShape : pair.SecondShape).Owner!,
                Other = (isFirst ? pair.SecondShape : pair.FirstShape).Owner!,
                OtherBody = other.Owner,
                RelativeVelocity = isFirst ? pair.RelativeVelocity : -pair.RelativeVelocity,
                Impulse = pair.Impulse,
                Points = CollectionsMarshal.AsSpan(points)
            };
            try
            {
                behaviour.EnsureStarted();
                switch (hook)
                {
                    case Hook.ContactBegan: behaviour.ContactBegan(contact); break;
                    case Hook.ContactLasted: behaviour.ContactLasted(contact); break;
                    default: behaviour.ContactEnded(contact); break;
                }
            }
            catch (Exception exception)
            {
                Journal.Error(exception, behaviour);
            }
        }
    }

    /// <summary>As the receiver sees them.</summary>
    private void TakePoints(BodyPair pair, bool isFirst)
    {
        points.Clear();
        foreach (var point in pair.Points)
        {
            points.Add(isFirst
                ? new(point.Place, -point.Normal, point.First.Owner!, point.Second.Owner!)
                : new(point.Place, point.Normal, point.Second.Owner!, point.First.Owner!));
        }
    }

    private bool Hears(Component component, Hook hook, out Behaviour behaviour)
    {
        behaviour = (component as Behaviour)!;
        if (behaviour == null || !behaviour.IsAlive || !behaviour.IsCreated)
            return false;

        var type = behaviour.GetType();
        if (!knownTypes.TryGetValue(type, out bool[]? hooks))
            knownTypes[type] = hooks = HooksOf(type);

        return hooks[(int)hook];
    }

    private static bool[] HooksOf(Type type) => [.. Enum.GetNames<Hook>().Select(name => Overrides(type, name))];

    private static bool Overrides(Type type, string hook)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        return type.GetMember(hook, MemberTypes.Method, any).Any(method => method.DeclaringType != typeof(Behaviour));
    }
}
