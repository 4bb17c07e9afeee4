using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics;

public class BodyTests
{
    [Fact]
    public void ABoxFallsAndRests()
    {
        using var game = new Playground();
        var box = game.AddBox(new(0, 5, 0), Vector3.One);
        game.Run(0.5f);
        Assert.InRange(box.Velocity.Y, -5, -4.5f);
        game.Run(5);
        Assert.InRange(box.Transform.Position.Y, 0.48f, 0.51f);
        Assert.True(box.IsAsleep);
    }

    [Fact]
    public void FramesShowItBetweenTheStepsAndStepsShowItTruly()
    {
        using var game = new Playground(ground: false);
        var box = game.AddBox(Vector3.Zero, Vector3.One, prepare: Drift);
        var seen = new List<float>();
        var steps = new List<float>();
        Simulation.StepBegins += () => steps.Add(box.Transform.Position.Z - box.Position.Z);
        for (int i = 0; i < 120; i++)
        {
            game.Host.Step(1, 1 / 120f);
            seen.Add(box.Transform.Position.Z);
        }

        Assert.All(steps, lag => Assert.Equal(0, lag));
        for (int i = 10; i < seen.Count; i++)
            Assert.InRange(seen[i] - seen[i - 1], 0.082f, 0.085f);
    }

    [Fact]
    public void WritingTheTransformMovesOnlyWhatIsWritten()
    {
        using var game = new Playground(ground: false);
        var box = game.AddBox(Vector3.Zero, Vector3.One, prepare: Drift);
        for (int i = 0; i < 60; i++)
        {
            game.Host.Step(1, 1 / 60f);
            box.Transform.Rotation = Maths.FromAngles(new(0, i, 0)); // in every frame, while it is drawn behind its place
        }

        game.Host.Step(1, 0.02f);
        Assert.InRange(box.Position.Z, 10, 10.3f);
        Assert.Equal(59, box.Transform.Angles.Y, 1);

        box.Transform.Position = new(100, 0, 0);
        Assert.Equal(new(100, 0, 0), box.Position);
        Assert.Equal(10, box.Velocity.Z, 3);

        Clock.Scale = 0;
        box.Teleport(new(5, 6, 7), Quaternion.Identity);
        game.Host.Step();
        Assert.Equal((new(5, 6, 7), new(5, 6, 7)), (box.Position, box.Transform.Position));
        Assert.Equal(Vector3.Zero, box.Velocity);
    }

    [Fact]
    public void CollidersBelongToTheNearestBodyHoweverTheyCome()
    {
        using var game = new Playground();
        var car = game.Add("Car", new(0, 3, 0));
        var door = game.Add("Door", new(1, 3, 0), car.Transform);
        var shape = door.Add<BoxShape>();
        Assert.Null(shape.Body);

        var body = car.Add<Body>();
        Assert.Same(body, shape.Body);
        Assert.Equal([shape], body.Colliders);
        game.Run(0.1f);
        Assert.True(Casts.Ray(new(1, 10, 0), -Vector3.UnitY, 20, LayerSet.All, out var hit));
        Assert.Same(shape, hit.Collider);
        Assert.Same(body, hit.Body);

        // Torn off: its own body now, and free of the old one.
        var part = door.Add<Body>();
        door.Transform.SetParent(null);
        Assert.Equal([shape], part.Colliders);
        Assert.Empty(body.Colliders);
        game.Run(2);
        Assert.InRange(door.Transform.Position.Y, 0.4f, 0.6f);

        // Without bodies it is scenery again.
        World.DestroyNow(part);
        game.Run(0.1f);
        Assert.True(Casts.Ray(new(1, 10, 0), -Vector3.UnitY, 20, LayerSet.All, out hit));
        Assert.Null(hit.Body);
    }

    [Fact]
    public void MassIsSpreadOverTheCollidersUnlessItIsSet()
    {
        using var game = new Playground(ground: false);
        var post = game.Add("Post", Vector3.Zero);
        var body = post.Add<Body>(body => body.Mass = 12);
        post.Add<BoxShape>(box => (box.Centre, box.Size) = (new(0, 1, 0), new(1, 2, 3)));
        Assert.Equal(new(0, 1, 0), body.CentreOfMass);
        Assert.Equal(new(13, 10, 5), Round(body.Inertia));
        game.Run(0.1f);
        body.Mass = 24;
        Assert.Equal(new(13, 10, 5), Round(body.Inertia));
        body.CentreOfMass = new(0, 0.3f, 0);
        Assert.Equal(new(0, 0.3f, 0), World.Copy(post).Get<Body>()!.CentreOfMass);
    }

    [Fact]
    public void KinematicBodiesFollowTheirParentsAndDynamicOnesDoNot()
    {
        using var game = new Playground(ground: false);
        var parent = game.Add("Parent", Vector3.Zero);
        var led = game.Add("Led", new(0, 0, 1), parent.Transform).Add<Body>(body => body.IsKinematic = true);
        led.Object.Add<BoxShape>();
        var free = game.Add("Free", new(0, 0, 5), parent.Transform).Add<Body>(body => body.HasGravity = false);
        game.Run(0.1f);
        parent.Transform.Position = new(10, 0, 0);
        Assert.Equal(new(10, 0, 1), led.Position);
        Assert.Equal(new(0, 0, 5), free.Position);
        Assert.InRange(Vector3.Distance(new(0, 0, 5), free.Transform.Position), 0, 1e-5f);
        Assert.True(Casts.Ray(new(10, 5, 1), -Vector3.UnitY, 9, LayerSet.All, out _));
        game.Run(0.1f);
        Assert.Equal(new(10, 0, 1), led.Transform.Position);

        // Frozen in motion, it stops where it truly was.
        free.Velocity = new(0, 0, 20);
        game.Host.Step(10, 1 / 60f);
        free.IsKinematic = true;
        var place = free.Position;
        game.Host.Step(10, 1 / 60f);
        Assert.Equal(place, free.Position);
        Assert.InRange(Vector3.Distance(place, free.Transform.Position), 0, 1e-4f);
        Assert.Equal(Vector3.Zero, free.Velocity);
    }

    [Fact]
    public void ASleepingBodyWakesForAPushUnlessToldOtherwise()
    {
        using var game = new Playground();
        var box = game.AddBox(new(0, 0.5f, 0), Vector3.One);
        game.Run(3);
        Assert.True(box.IsAsleep);
        box.AddForce(new(0, 500, 0), wake: false);
        game.Run(0.1f);
        Assert.True(box.IsAsleep);

        box.AddForce(new(0, 5000, 0));
        Assert.False(box.IsAsleep);
        game.Run(0.02f);
        Assert.InRange(box.Velocity.Y, 9, 10.1f);

        game.Run(6);
        Assert.True(box.IsAsleep);
        box.AddImpulseAt(new(0, 50, 0), box.Position);
        game.Run(0.02f);
        Assert.InRange(box.Velocity.Y, 4, 5.1f);
        box.Sleep();
        Assert.Equal((true, Vector3.Zero), (box.IsAsleep, box.Velocity));
    }

    [Fact]
    public void WhatSleptInTheAirFallsWhenItIsLetGo()
    {
        using var game = new Playground(ground: false);
        var frozen = game.AddBox(Vector3.Zero, Vector3.One, prepare: body => body.IsKinematic = true);
        var floating = game.AddBox(new(5, 0, 0), Vector3.One, prepare: body => body.HasGravity = false);
        var shelf = game.Add("Shelf", new(10, -1, 0)).Add<BoxShape>();
        var resting = game.AddBox(new(10, 0, 0), Vector3.One);
        game.Run(4);
        Assert.True(frozen.IsAsleep && floating.IsAsleep && resting.IsAsleep);
        frozen.IsKinematic = false;
        floating.HasGravity = true;
        shelf.Enabled = false;
        game.Run(1);
        foreach (var body in (Body[])[frozen, floating, resting])
            Assert.InRange(body.Position.Y, -6, -4);
    }

    [Fact]
    public void SmallFastThingsDoNotPassThinWalls()
    {
        using var game = new Playground(ground: false);
        game.Add("Wall", new(0, 0, 20)).Add<BoxShape>(box => box.Size = new(30, 5, 0.1f));
        var parts = Enumerable.Range(0, 20).Select(i => game.AddBox(new(i - 10, 0, i * 0.05f), new(0.3f), 1, body =>
            (body.HasGravity, body.Continuous, body.Velocity) = (false, true, new(0, 0, 40)))).ToList();
        game.Run(1);
        Assert.All(parts, part => Assert.InRange(part.Position.Z, -30, 20));
    }

    /// <summary>A car between a bench and a house was pressed ever harder, until it leapt over the roofs.</summary>
    [Fact]
    public void WhatIsWedgedIsNotPressedEverHarder()
    {
        using var game = new Playground();
        foreach (float side in (float[])[-1, 1])
            game.Add("Wall", new(side * 1.37f, 1, 0)).Add<BoxShape>(box => box.Size = new(1, 2, 6));

        var car = game.AddBox(new(0, 1, 0), new(1.78f, 1, 4), 1300);
        var push = car.Object.Add<Push>();
        Simulation.StepBegins += car.Wake;
        game.Run(20);
        Assert.InRange(push.Heaviest, 1, 50 * car.Mass);
    }

    [Fact]
    public void WhatIsNoNumberIsRefused()
    {
        using var game = new Playground();
        var box = game.AddBox(new(0, 0.5f, 0), Vector3.One);
        box.AddForce(new(float.NaN, 0, 0));
        box.Velocity = new(0, float.PositiveInfinity, 0);
        game.ExpectedErrors = 2;
        game.Run(0.2f);
        Assert.InRange(box.Position.Y, 0.48f, 0.52f);
    }

    private static void Drift(Body body) => (body.HasGravity, body.Velocity) = (false, new(0, 0, 10));

    private static Vector3 Round(Vector3 value) => new(MathF.Round(value.X, 2), MathF.Round(value.Y, 2), MathF.Round(value.Z, 2));

    private sealed class Push : Behaviour
    {
        /// <summary>Newton seconds of one step.</summary>
        public float Heaviest { get; private set; }

        protected internal override void ContactLasted(in Contact contact) => Heaviest = MathF.Max(Heaviest, contact.Impulse);
    }
}
