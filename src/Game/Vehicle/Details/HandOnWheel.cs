namespace VirovovIror.Vehicles;

/// <summary>
/// A driver's hand that goes with the rim of the steering wheel as far as his arm reaches, and then takes hold of it anew. The object looks
/// from the hand towards the elbow; its top points away from the middle of the wheel.
/// </summary>
public class HandOnWheel : Behaviour
{
    /// <summary>Degrees from one hold to the next. Three of them are a turn, so that nothing jumps where angles begin anew.</summary>
    private const float reach = 120;

    /// <summary>Seconds in which it changes its hold.</summary>
    private const float changeTime = 0.07f;

    private Quaternion column = Quaternion.Identity;
    private float turned, last, slip, rate;

    /// <summary>Lies beside this object.</summary>
    public Transform wheel = null!;

    /// <summary>Of the rim; metres.</summary>
    public float radius;

    /// <summary>Where it holds the wheel on a straight road: degrees from the top, to the right.</summary>
    public float hold;

    public Vector3 elbow;

    protected override void Started() => column = Quaternion.Conjugate(wheel.LocalRotation);

    protected override void LateFrame()
    {
        var turn = column * wheel.LocalRotation;
        float angle = 2 * MathF.Atan2(turn.Z, turn.W) * 180 / MathF.PI;
        turned += Maths.WrapAngle(angle - last);
        last = angle;

        // The two change one after the other.
        float early = MathF.Sign(hold) * 15;
        slip = Maths.Follow(slip, reach * MathF.Round((turned - early) / reach), ref rate, changeTime, Clock.Delta);
        var (sin, cos) = MathF.SinCos((hold - turned + slip) * MathF.PI / 180);
        var rim = Quaternion.Conjugate(column);
        var outwards = Vector3.Transform(new Vector3(sin, cos, 0), rim);
        var place = wheel.LocalPosition + radius * outwards;
        (Transform.LocalPosition, Transform.LocalRotation) = (place, Maths.LookAlong(elbow - place, outwards));
    }
}
