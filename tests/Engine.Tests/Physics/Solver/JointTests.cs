using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics.Solver;

public class JointTests
{
    [Fact]
    public void AHeavyTrailerStaysOnItsHitchAndWithinItsLimits()
    {
        using var world = Ground.NewWorld();
        world.AddTile(Vector3.Zero, quads: 40, quad: 5);
        var truck = world.AddBox(new(0, 0.5f, 0), new(2.4f, 1, 5.5f), 7500, friction: 0.05f);
        var trailer = world.AddBox(new(0, 0.5f, -8), new(2.4f, 1, 10), 16000, friction: 0.05f);
        truck.MaySleep = false;
        world.Ignore(truck, trailer, true);
        var joint = new PhysicsJoint(world, truck, trailer, new(0, 0, -2.9f), new(0, 0, 5.1f), 0);
        joint.LimitTwist(Vector3.UnitZ, -5, 5);
        joint.LimitSwing(Vector3.UnitZ, Vector3.UnitY, 90, 12);

        float gap = 0;
        int step = 0;
        void Drive()
        {
            gap = MathF.Max(gap, joint.Gap);
            step++;
            truck.SetCentreOfMass(new(0, -0.2f - 0.1f * MathF.Sin(step * 0.1f), 0)); // as a load that shifts
            if (step < 300)
                truck.AddForce(Vector3.Transform(new(0, 0, 60000), truck.Rotation), true);
            else
                trailer.AddForce(-trailer.Velocity * 20000, true);

            truck.AddTorque(new(0, 10000 * MathF.Sin(step * 0.03f), 0), true);
        }

        world.Run(500, Drive);
        Assert.InRange(gap, 0, 0.001f);

        // Turned over by force, it may roll by 5 degrees against the truck and then takes it along.
        float roll = 0;
        world.Run(60, () =>
        {
            trailer.AddTorque(Vector3.Transform(new(0, 0, 250000), trailer.Rotation), true);
            var right = Vector3.Transform(Vector3.UnitX, Quaternion.Conjugate(truck.Rotation) * trailer.Rotation);
            roll = MathF.Max(roll, MathF.Asin(right.Y) * 180 / MathF.PI);
        });
        Assert.InRange(roll, 4, 6);
    }

    [Theory]
    [InlineData(500, 30)]
    [InlineData(-500, -10)]
    public void AHingeTurnsTheFirstBodyBetweenItsLimits(float torque, float angle)
    {
        using var world = Ground.NewWorld();
        world.Gravity = Vector3.Zero;
        var door = world.AddBox(new(0.5f, 0, 0), new(1, 2, 0.1f), 40);
        var joint = new PhysicsJoint(world, door, null, new(-0.5f, 0, 0), Vector3.Zero, 0);
        joint.Hinge(Vector3.UnitY, -10, 30);
        world.Run(200, () => door.AddTorque(new(torque, torque, 0), true));
        Assert.Equal(angle, Maths.WrapAngle(Maths.ToAngles(door.Rotation).Y), 0.5f);
        Assert.InRange(joint.Gap, 0, 0.001f);
    }

    [Theory]
    [InlineData(300, 20)]
    [InlineData(-300, -5)]
    public void ATwistHasASign(float torque, float angle)
    {
        using var world = Ground.NewWorld();
        world.Gravity = Vector3.Zero;
        var head = world.AddBox(Vector3.Zero, Vector3.One, 40);
        var joint = new PhysicsJoint(world, head, null, Vector3.Zero, Vector3.Zero, 0);
        joint.LimitTwist(Vector3.UnitY, -5, 20);
        joint.LimitSwing(Vector3.UnitY, Vector3.UnitX, 10, 10);
        world.Run(200, () => head.AddTorque(new(0, torque, 0), true));
        Assert.Equal(angle, Maths.WrapAngle(Maths.ToAngles(head.Rotation).Y), 0.5f);
    }

    /// <summary>A weight of 40 kg on a ball joint, with room for 10 degrees to each side.</summary>
    /// <param name="axis">1: it twists; 0 and 2: it swings.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void ALimitCanBeASpringOrThrowBack(int axis)
    {
        var about = Vector3.Zero;
        about[axis] = 1;
        using var world = Ground.NewWorld();
        world.Gravity = Vector3.Zero;
        var soft = Hang(Vector3.Zero, new LimitSpring(1000, 100));
        world.Run(300, () => soft.AddTorque(about * 100, true));
        Assert.Equal(10 + 0.1f * 180 / MathF.PI, Angle(soft), 0.3f);

        var hard = Hang(new Vector3(5, 0, 0), new LimitSpring(0, 0, 0.5f, 0.5f));
        hard.AngularVelocity = about * 2;
        world.Run(10, () => { });
        Assert.Equal(-1, Vector3.Dot(hard.AngularVelocity, about), 0.1f);

        PhysicsBody Hang(Vector3 place, LimitSpring spring)
        {
            var weight = world.AddBox(place, Vector3.One, 40);
            var joint = new PhysicsJoint(world, weight, null, Vector3.Zero, place, 0);
            joint.LimitTwist(Vector3.UnitY, -10, 10, spring);
            joint.LimitSwing(Vector3.UnitY, Vector3.UnitX, 10, 10, spring);
            return weight;
        }

        float Angle(PhysicsBody body) => 2 * MathF.Asin(Vector3.Dot(new Vector3(body.Rotation.X, body.Rotation.Y, body.Rotation.Z), about)) * 180 / MathF.PI;
    }
}
