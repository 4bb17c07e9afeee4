using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics.Solver;

public class SolverTests
{
    private static readonly Vector3 down = -Vector3.UnitY;

    [Fact]
    public void RaysThatMeetEdgesExactlyHit()
    {
        using var world = Ground.NewWorld();
        for (int tile = 0; tile < 6; tile++)
            world.AddTile(new(tile * 8 + 500, 0, 0), quads: 8, quad: 1);

        int missed = 0;
        for (int x = 0; x <= 440; x++)
        {
            for (int z = -39; z <= 39; z++)
            {
                var from = new Vector3(498 + x * 0.1f, 1, z * 0.1f);
                if (!world.Casts.Ray(from, down, 2, new(LayerSet.All), out _))
                    missed++;
            }
        }

        Assert.Equal(0, missed);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(5)]
    [InlineData(10)]
    [InlineData(20)]
    public void ACarSlidesOverSeamsOfTilesAndBoxes(float speed)
    {
        using var world = Ground.NewWorld();
        for (int i = 0; i < 60; i++)
            world.AddTile(new(i * 8 - 16, 0, 0), quads: 4, quad: 2);

        for (int i = 0; i < 220; i++)
            world.AddScenery(ShapeForm.Box(Vector3.Zero, new(2, 4, 1)), new(i * 2 - 20, 2, -2 + i % 2 * 0.01f));

        var car = world.AddBox(new(0, 0.301f, -0.55f), new(4.4f, 0.6f, 1.8f), 1400, friction: 0);
        car.Velocity = new(speed, 0, 0);
        world.Run(Math.Min(1000, (int)(350 / speed / 0.02f)), () => car.AddForce(new(0, 0, -2800), true)); // against the wall

        Assert.InRange(car.Velocity.X, speed * 0.99f, speed * 1.01f);
        Assert.InRange(car.Position.Z, -0.7f, -0.55f);
    }

    [Fact]
    public void ATowerOfBoxesStands()
    {
        using var world = Ground.NewWorld();
        world.AddTile(Vector3.Zero, quads: 10, quad: 2);
        var boxes = Enumerable.Range(0, 8).Select(i => world.AddBox(new(0.3f, 0.5f + i, 0.3f), Vector3.One, 20)).ToList();
        world.Run(500);
        Assert.All(boxes, (box, i) => Assert.InRange(Vector3.Distance(box.Position, new(0.3f, 0.5f + i, 0.3f)), 0, 0.1f));
        Assert.All(boxes, box => Assert.True(box.IsAsleep));
    }

    [Fact]
    public void ForcesActInTheSameStepAndOnlyInIt()
    {
        using var world = Ground.NewWorld();
        world.Gravity = Vector3.Zero;
        var body = world.AddBox(Vector3.Zero, Vector3.One, 10);
        body.AddForce(new(0, 0, 500), true);
        world.Step(0.02f);
        Assert.Equal(1, body.Velocity.Z, 4);
        world.Step(0.02f);
        Assert.Equal(1, body.Velocity.Z, 4);
    }

    [Fact]
    public void TheMassCentreMovesWithoutTheObject()
    {
        using var world = Ground.NewWorld();
        world.Gravity = Vector3.Zero;
        var body = world.AddBox(new(100, 5, 0), new(2, 1, 4), 1400);
        body.AngularVelocity = new(0, 2, 0);
        body.SetCentreOfMass(new(0, -0.35f, 0.5f));
        Assert.Equal(new(100, 5, 0), body.Position);

        // A force through the mass centre does not turn it, wherever the centre lies.
        body.AngularVelocity = Vector3.Zero;
        body.Velocity = Vector3.Zero;
        for (int i = 0; i < 100; i++)
        {
            body.SetCentreOfMass(new(0, i * -0.003f, 0.5f));
            body.AddForceAt(new(0, 0, 1400), body.Position + Vector3.Transform(body.CentreOfMass, body.Rotation), true);
            world.Step(0.02f);
        }

        Assert.Equal(2, body.Velocity.Z, 3);
        Assert.InRange(body.AngularVelocity.Length(), 0, 1e-4f);
        Assert.InRange(body.Position.Y, 4.999f, 5.001f);
    }

    [Fact]
    public void ALedBodyArrivesAndPushesWithItsSpeed()
    {
        using var world = Ground.NewWorld();
        world.AddTile(Vector3.Zero, quads: 20, quad: 2);
        var pushed = world.AddBox(new(0, 0.26f, 5), new(0.5f), 8);
        var gate = world.AddBox(new(0, 1, 0), new(2, 2, 1), 100, BodyKind.Kinematic);
        var turn = Quaternion.Identity;
        for (int i = 1; i <= 50; i++)
        {
            turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, i * 0.01f);
            gate.Lead(new(0, 1, i * 0.2f), turn);
            world.Step(0.02f);
        }

        Assert.InRange(Vector3.Distance(gate.Position, new(0, 1, 10)), 0, 1e-3f);
        Assert.InRange(MathF.Abs(Quaternion.Dot(gate.Rotation, turn)), 0.99999f, 1.00001f);
        Assert.InRange(pushed.Velocity.Z, 8, 12);

        world.Run(5);
        Assert.InRange(gate.Position.Z, 9.999f, 10.001f);
    }

    [Fact]
    public void ContactsAreToldForBodiesWithTheSpeedBeforeTheBlow()
    {
        using var world = Ground.NewWorld();
        world.Gravity = Vector3.Zero;
        world.AddTile(Vector3.Zero, quads: 60, quad: 1);
        var wall = world.AddScenery(ShapeForm.Box(Vector3.Zero, new(20, 10, 1)), new(0, 5, 20)).Body;
        var car = world.AddBox(new(0, 0.599f, 0), new(1.8f, 1.2f, 4.4f), 1400, friction: 0);
        car.Velocity = new(3, 0, 15);

        var began = new List<(int Body, Vector3 Velocity, float Impulse)>();
        int lasted = 0;
        for (int i = 0; i < 100; i++)
        {
            world.Step(0.02f);
            foreach (var pair in world.Contacts.Told)
            {
                Assert.Same(car, pair.First == car ? pair.First : pair.Second);
                var other = pair.First == car ? pair.Second : pair.First;
                var velocity = pair.First == car ? pair.RelativeVelocity : -pair.RelativeVelocity;
                if (pair.Phase == ContactPhase.Began)
                    began.Add((other.Id, velocity, pair.Impulse));
                else if (pair.Phase == ContactPhase.Lasted)
                    lasted++;
            }
        }

        Assert.Equal(2, began.Count);
        Assert.Equal(wall.Id, began[1].Body);
        Assert.InRange(Vector3.Distance(began[1].Velocity, new(3, 0, 15)), 0, 0.1f);
        Assert.InRange(began[1].Impulse, 1400 * 13, 1400 * 18);
        Assert.True(lasted > 50);
    }

    [Fact]
    public void VolumesNoticeEachColliderOnce()
    {
        using var world = Ground.NewWorld();
        world.Gravity = Vector3.Zero;
        var volume = world.AddShape(world.AddScenery(Vector3.Zero, Ground.Level), ShapeForm.Box(default, new(10)), true);
        var car = world.AddBox(new(0, 0, -12), Vector3.One, 100);
        for (int i = 1; i < 3; i++)
        {
            var part = new PhysicsShape(car, ShapeForm.Ball(default, 0.5f), new(0, 0, i * 1.5f), Ground.Level, false);
            world.Add(part);
        }

        string log = "";
        void Step(int steps)
        {
            log = "";
            world.Run(steps, () =>
            {
                foreach (var visit in world.Volumes.Told)
                {
                    Assert.Same(volume, visit.Volume);
                    log += visit.Phase switch { ContactPhase.Began => "+", ContactPhase.Ended => "-", _ => "" };
                }
            });
        }

        car.Velocity = new(0, 0, 10);
        Step(150);
        Assert.Equal("+++---", log);

        // Moved in without a push, asleep in there, then out again.
        car.Stop();
        car.Place(Vector3.Zero, Ground.Level);
        Step(200);
        Assert.Equal("+++", log);
        Assert.True(car.IsAsleep);
        car.Place(new(50, 0, 0), Ground.Level);
        Step(3);
        Assert.Equal("---", log);

        // Taken away inside: nobody is told.
        car.Place(Vector3.Zero, Ground.Level);
        Step(3);
        world.Remove(car);
        Step(3);
        Assert.Equal("", log);
    }

    [Fact]
    public void BrokenNumbersAreRepairedAndDoNotSpread()
    {
        using var world = Ground.NewWorld();
        world.AddTile(Vector3.Zero, quads: 10, quad: 2);
        var first = world.AddBox(new(0, 0.5f, 0), Vector3.One, 20);
        var second = world.AddBox(new(0, 1.5f, 0), Vector3.One, 20);
        var broken = new List<PhysicsBody>();
        world.Broken += broken.Add;
        world.Run(50);
        first.AngularVelocity = new(0, float.NaN, 0);
        world.Run(100);
        Assert.Contains(first, broken);
        Assert.InRange(broken.Count, 1, 2);
        Assert.InRange(Vector3.Distance(first.Position, new(0, 0.5f, 0)), 0, 0.05f);
        Assert.InRange(Vector3.Distance(second.Position, new(0, 1.5f, 0)), 0, 0.05f);
    }

    [Fact]
    public void EachRunGoesTheSameWay()
    {
        static Vector3[] PileUp()
        {
            using var world = Ground.NewWorld();
            world.AddTile(Vector3.Zero, quads: 20, quad: 2);
            for (int i = 0; i < 60; i++)
                world.AddBox(new(i % 4 * 0.9f, 1 + i * 0.7f, i % 3 * 0.8f), new(1, 0.6f, 1.3f), 20 + i);

            world.Run(300);
            return [.. world.Movers.Select(body => body.Position)];
        }

        Assert.Equal(PileUp(), PileUp());
    }

    [Fact]
    public void StepsAndCastsAllocateNothing()
    {
        using var world = Ground.NewWorld();
        world.AddTile(Vector3.Zero, quads: 30, quad: 2);
        world.AddShape(world.AddScenery(Vector3.Zero, Ground.Level), ShapeForm.Box(default, new(10)), true);
        for (int i = 0; i < 20; i++)
            world.AddBox(new(i * 2 - 20, 0.5f, 0), Vector3.One, 20).MaySleep = false;

        var query = new CastQuery(LayerSet.All) { Volumes = true, SmoothNormals = true };
        void Play()
        {
            foreach (var body in world.Movers)
                body.AddForce(new(0, 0, 30), true);

            world.Step(0.02f);
            world.Casts.Ray(new(0.3f, 5, 0), down, 10, query, out _);
            world.Casts.RayAll(new(0.3f, 5, 0), down, 10, query);
            world.Casts.BallAll(new(-20, 1, 0), 1, Vector3.UnitX, 30, query);
            world.Casts.InBall(Vector3.Zero, 4, query);
        }

        for (int i = 0; i < 300; i++)
            Play();

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 200; i++)
            Play();

        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 200 * 8);
    }
}
