using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>Dents in cars that nobody in this game drives: those of the traffic, and parked ones. All that is drawn gives way.</summary>
public class CarDamage : DentableCar
{
    /// <summary>Null: everything below the object but its wheels.</summary>
    public Model[]? meshFilters;

    private DentedModel[]? surfaces;

    private protected override void Take(TakenBlow blow)
    {
        if (surfaces == null)
        {
            BecomeSingle();
            surfaces = [.. (meshFilters ?? FindModels()).Select(model => new DentedModel(model))];
        }

        var way = Transform.DirectionToWorld(blow.Velocity * (multiplier * 0.1f));
        foreach (var surface in surfaces)
        {
            foreach (var point in blow.Points)
            {
                var place = surface.Transform.PointToLocal(Transform.PointToWorld(point));
                if (surface.Touches(place, deformRadius))
                    surface.Dent(new Press(place, surface.Transform.DirectionToLocal(way), deformRadius, deformNoise, maxDeform));
            }
        }
    }

    private protected override void Forget()
    {
        foreach (var surface in surfaces ?? [])
            surface.Restore();
    }

    private protected override bool SpringBack(float share)
    {
        bool isWhole = true;
        foreach (var surface in surfaces ?? [])
            isWhole &= surface.SpringBack(share, bounceBackSleepCap);

        return isWhole;
    }

    protected override void ContactBegan(in Contact contact) => TakeHit(contact.Points, -contact.RelativeVelocity);

    /// <summary>Right before the first dent: cars that are drawn together with others need models of their own now.</summary>
    protected virtual void BecomeSingle() { }

    /// <summary>The next time the traffic needs a car it is another one.</summary>
    protected override void Switched(bool on)
    {
        if (!on)
            Renew();
    }

    private Model[] FindModels() =>
        [.. Object.GetAllInChildren<Model>(inactiveToo: true).Where(model => model.Mesh != null && !IsWheel(model.Transform))];

    private static bool IsWheel(Transform part) => part.Parent is { } hub && hub.Name.StartsWith("Wheel_", StringComparison.Ordinal);
}
