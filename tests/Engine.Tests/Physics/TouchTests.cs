using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics;

public class TouchTests
{
    [Fact]
    public void VolumesTellBothSidesOncePerCollider()
    {
        using var game = new Playground(ground: false);
        var gate = game.Add("Gate", Vector3.Zero);
        gate.Add<BoxShape>(box => (box.Size, box.IsVolume) = (new(6), true));
        var gateHears = gate.Add<Listener>();
        gateHears.Enabled = false; // hears all the same

        var car = game.Add("Car", new(0, 0, -10));
        var carHears = car.Add<Listener>();
        game.Add("Front", new(0, 0, -8), car.Transform).Add<BoxShape>();
        game.Add("Back", new(0, 0, -10), car.Transform).Add<BoxShape>();
        var body = car.Add<Body>(body => (body.HasGravity, body.Velocity) = (false, new(0, 0, 10)));
        game.Run(3);
        Assert.Equal(["Gate+Front", "Gate+Back", "Gate-Front", "Gate-Back"], gateHears.Heard);
        Assert.Equal(["Front+Gate", "Back+Gate", "Front-Gate", "Back-Gate"], carHears.Heard);

        // Moved in by its transform, then switched off inside: no leaving is told.
        gateHears.Heard.Clear();
        body.IsKinematic = true;
        car.Transform.Position = Vector3.Zero;
        game.Run(0.1f);
        car.Active = false;
        game.Run(0.1f);
        Assert.Equal(["Gate+Front", "Gate+Back"], gateHears.Heard.Order().Reverse());
    }

    [Fact]
    public void TwoVolumesNoticeEachOtherAndLayersDecide()
    {
        using var game = new Playground(ground: false);
        var sign = game.Add("Sign", new(0, 0, 10));
        sign.Layer = 3;
        sign.Add<BallShape>(ball => (ball.Radius, ball.IsVolume) = (2, true));
        var signHears = sign.Add<Listener>();

        var body = game.AddBox(Vector3.Zero, new(1), prepare: body => (body.HasGravity, body.Velocity) = (false, new(0, 0, 10)));
        var feeler = game.Add("Feeler", Vector3.Zero, body.Transform);
        feeler.Layer = 4;
        feeler.Add<BoxShape>(box => box.IsVolume = true);
        var feelerHears = feeler.Add<Listener>();
        Layers.SetMeet(3, 0, false);
        game.Run(2);
        Assert.Equal(["Sign+Feeler", "Sign-Feeler"], signHears.Heard);
        Assert.Equal(["Feeler+Sign", "Feeler-Sign"], feelerHears.Heard);
    }

    [Fact]
    public void ContactsTellTheSpeedBeforeTheBlow()
    {
        using var game = new Playground(ground: false);
        var wall = game.Add("Wall", new(0, 0, 10));
        wall.Add<BoxShape>(box => box.Size = new(20, 10, 1));
        var body = game.AddBox(Vector3.Zero, new(1.8f, 1.2f, 4.4f), 1400, body => body.HasGravity = false);
        body.Object.Get<Collider>()!.Surface = new Surface("Rubber") { Bounce = 0.5f };
        body.Velocity = new(3, 0, 15);
        var ears = body.Object.Add<Listener>();
        game.Run(2);
        Assert.Equal(["Box!Wall", "Box?Wall"], ears.Heard);
        Assert.InRange(Vector3.Distance(ears.Speeds[0], new(3, 0, 15)), 0, 0.05f);
        Assert.InRange(body.Velocity.Z, -9, -6);
    }

    [Fact]
    public void BodiesCanPassThroughEachOther()
    {
        using var game = new Playground();
        var truck = game.AddBox(new(0, 0.5f, 0), Vector3.One);
        var trailer = game.AddBox(new(0, 0.5f, 0.5f), Vector3.One);
        truck.Ignore(trailer);
        game.Run(1);
        Assert.InRange(trailer.Position.Z - truck.Position.Z, 0.49f, 0.51f);

        trailer.Touches = false;
        game.Run(1);
        Assert.InRange(trailer.Position.Y, -10, -2);
    }

    [Fact]
    public void ChangingTheLayerOfARestingBodyLetsItFall()
    {
        using var game = new Playground();
        Layers.SetMeet(0, 7, false);
        var box = game.AddBox(new(0, 0.5f, 0), Vector3.One);
        game.Run(4);
        Assert.True(box.IsAsleep);
        box.Object.Layer = 7;
        game.Run(1);
        Assert.InRange(box.Position.Y, -10, -2);
    }

    [Fact]
    public void VisitorsCountPeopleNotColliders()
    {
        using var game = new Playground(ground: false);
        var gate = game.Add("Gate", Vector3.Zero);
        gate.Add<BoxShape>(box => (box.Size, box.IsVolume) = (new(6), true));
        var guard = gate.Add<Guard>();
        SceneObject Car(Vector3 place)
        {
            var car = game.Add("Car", place);
            car.Add<BoxShape>();
            car.Add<BoxShape>(box => box.Centre = new(0, 0, 1));
            car.Add<Body>(body => body.HasGravity = false);
            return car;
        }

        var first = Car(new(0, 0, -20));
        var second = Car(Vector3.Zero);
        first.Get<Body>()!.Velocity = new(0, 0, 20);
        game.Run(1);
        Assert.Equal((4, "+"), (guard.Visitors.Count, guard.Log));
        Assert.True(guard.Visitors.Contains(first.Get<Body>()!));

        first.Get<Body>()!.Teleport(new(50, 0, 0), Quaternion.Identity);
        game.Run(0.1f);
        Assert.Equal((2, "+"), (guard.Visitors.Count, guard.Log));

        second.Active = false; // no leaving is told
        game.Run(0.1f);
        Assert.Equal((0, "+-"), (guard.Visitors.Count, guard.Log));

        // The volume itself goes away from them.
        second.Active = true;
        game.Run(0.1f);
        gate.Active = false;
        gate.Transform.Position = new(0, 50, 0);
        gate.Active = true;
        game.Run(0.1f);
        Assert.Equal((0, "+-+-"), (guard.Visitors.Count, guard.Log));
    }

    private sealed class Guard : Behaviour
    {
        public Guard()
        {
            Visitors = new(this);
            Visitors.FirstCame += () => Log += "+";
            Visitors.LastLeft += () => Log += "-";
        }

        public Visitors Visitors { get; }

        public string Log { get; private set; } = "";

        protected internal override void VolumeEntered(Collider own, Collider other) => Visitors.Enter(other);

        protected internal override void VolumeLeft(Collider own, Collider other) => Visitors.Leave(other);
    }
}
