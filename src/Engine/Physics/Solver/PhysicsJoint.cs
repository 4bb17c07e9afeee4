using Jitter2;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Kerbline.Engine.Physics;

/// <summary>
/// Holds a point of one body to a point of another, or of the world, and limits how the two may turn. The pose in which they
/// stand when a limit is added is its zero.
/// </summary>
internal sealed class PhysicsJoint
{
    private readonly List<Constraint> constraints = [];
    private readonly List<Action<TimeStep>> yielding = [];
    private readonly PhysicsWorld world;
    private readonly BallSocket socket;
    private readonly Vector3 firstAnchor;
    private readonly Vector3 secondAnchor;
    private readonly float softness;

    /// <param name="second">Null: the world.</param>
    /// <param name="firstAnchor">In the axes of the first body.</param>
    /// <param name="secondAnchor">In the axes of the second body, or in the world.</param>
    /// <param name="softness">0 is stiff for any weight; 1 is what the library takes for things of some kilograms.</param>
    public PhysicsJoint(PhysicsWorld world, PhysicsBody first, PhysicsBody? second, Vector3 firstAnchor, Vector3 secondAnchor,
        float softness)
    {
        (this.world, First, Second) = (world, first, second);
        (this.firstAnchor, this.secondAnchor, this.softness) = (firstAnchor, secondAnchor, softness);
        socket = Make<BallSocket>();
        socket.Initialize(first.PointToWorld(firstAnchor).ToLibrary());
        socket.Softness = softness * Constraint.DefaultLinearSoftness;
        PutAnchors();
        first.CentreChanged += PutAnchors;
        if (second != null)
            second.CentreChanged += PutAnchors;
    }

    public PhysicsBody First { get; }

    public PhysicsBody? Second { get; }

    /// <summary>False when one of the bodies has left the world and taken the joint along.</summary>
    public bool IsWhole => First.IsInWorld && Second is null or { IsInWorld: true };

    /// <summary>Metres by which the two points lie apart.</summary>
    public float Gap => (socket.Anchor1 - socket.Anchor2).Length();

    /// <summary>Turns of the first body about one axis only, in degrees.</summary>
    /// <param name="axis">In the world.</param>
    public void Hinge(Vector3 axis, float lowest, float highest)
    {
        var angle = Make<HingeAngle>();
        angle.Initialize(axis.ToLibrary(), AngularLimit.FromDegree(-highest, -lowest));
        angle.Softness = softness * Constraint.DefaultAngularSoftness;
        angle.LimitSoftness = softness * Constraint.DefaultAngularLimitSoftness;
    }

    /// <summary>Twisting of the first body about the axis, in degrees.</summary>
    public void LimitTwist(Vector3 axis, float lowest, float highest, LimitSpring spring = default)
    {
        var twist = Make<TwistAngle>();
        twist.Initialize(axis.ToLibrary(), axis.ToLibrary(), AngularLimit.FromDegree(-highest, -lowest));
        twist.Softness = softness * Constraint.DefaultAngularLimitSoftness;
        if (spring == default)
            return;

        var own = Vector3.Transform(axis, Quaternion.Conjugate(First.Rotation));
        GiveWay(spring, (soft, bias) => (twist.Softness, twist.Bias) = (soft, bias), () =>
        {
            float angle = -(float)twist.Angle.Degree, speed = Vector3.Dot(Turning, Vector3.Transform(own, First.Rotation));
            return angle > highest ? (angle - highest, speed, spring.SecondBounce) : (lowest - angle, -speed, spring.FirstBounce);
        });
    }

    /// <summary>How far the axis may swing to both sides, in degrees.</summary>
    /// <param name="swingAxis">Across the axis; the first swing turns about it.</param>
    public void LimitSwing(Vector3 axis, Vector3 swingAxis, float first, float second, LimitSpring spring = default)
    {
        var swing = Make<EllipticalConeLimit>();
        swing.Initialize(axis.ToLibrary(), Vector3.Cross(swingAxis, axis).ToLibrary(), AngularLimit.FromDegree(0, first),
            AngularLimit.FromDegree(0, second));
        swing.Softness = softness * Constraint.DefaultAngularLimitSoftness;
        if (spring == default)
            return;

        GiveWay(spring, (soft, bias) => (swing.Softness, swing.Bias) = (soft, bias), () =>
        {
            swing.GetSwing(out var along, out var across);
            var share = new Vector2((float)along.Degree / first, (float)across.Degree / second);
            float tilt = new Vector2((float)along.Degree, (float)across.Degree).Length();
            var about = Maths.Normalized(JVector.Cross(swing.AxisBody2, swing.AxisBody1).ToEngine());
            bool isFirst = MathF.Abs(share.X) > MathF.Abs(share.Y);
            return (tilt - tilt / share.Length(), Vector3.Dot(Turning, about), isFirst ? spring.FirstBounce : spring.SecondBounce);
        });
    }

    public void Remove()
    {
        world.Library.PreSubStep -= Yield;
        First.CentreChanged -= PutAnchors;
        if (Second != null)
            Second.CentreChanged -= PutAnchors;

        foreach (var constraint in constraints)
        {
            if (constraint.IsValid)
                world.Library.Remove(constraint);
        }
    }

    /// <summary>Of the first body against the second one, radians a second.</summary>
    private Vector3 Turning => First.AngularVelocity - (Second?.AngularVelocity ?? Vector3.Zero);

    /// <summary>
    /// The library takes back a share of the angle beyond a limit, its bias, in each step. Worked out anew in each part of it, that share makes a
    /// spring, or a speed that comes back.
    /// </summary>
    /// <param name="set">Takes softness and bias.</param>
    /// <param name="measure">Degrees beyond the limit, radians a second outwards, and the share of them that comes back.</param>
    private void GiveWay(LimitSpring spring, Action<float, float> set, Func<(float Beyond, float Speed, float Bounce)> measure)
    {
        if (yielding.Count == 0)
            world.Library.PreSubStep += Yield;

        yielding.Add(step =>
        {
            if (spring.Strength > 0)
            {
                float give = 1 / (spring.Damper + step.SubstepDt * spring.Strength);
                set(give, step.StepDt * spring.Strength * give);
                return;
            }

            var (beyond, speed, bounce) = measure();
            float back = beyond > 0 && speed > 0 ? bounce * speed * step.StepDt / (beyond * MathF.PI / 180) : 0;
            set(softness * Constraint.DefaultAngularLimitSoftness, MathF.Max(back, Constraint.DefaultAngularLimitBias));
        });
    }

    private void Yield(TimeStep step)
    {
        foreach (var limit in yielding)
            limit(step);
    }

    private T Make<T>() where T : Constraint, new()
    {
        var constraint = world.Library.CreateConstraint<T>(First.Library, Second?.Library ?? world.Library.NullBody);
        constraints.Add(constraint);
        return constraint;
    }

    /// <summary>The library measures them from the mass centres, which move.</summary>
    private void PutAnchors()
    {
        if (!socket.IsValid)
            return;

        socket.Anchor1 = First.PointToWorld(firstAnchor).ToLibrary();
        socket.Anchor2 = (Second?.PointToWorld(secondAnchor) ?? secondAnchor).ToLibrary();
    }
}
