using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Driving;

/// <summary>
/// Drives a vehicle through all checks that its figures must pass. Speeds in true km/h: metres a second times 3.6.
/// </summary>
public static class DriveMeasure
{
    /// <param name="vehicle">Id.</param>
    /// <exception cref="ArgumentException">There is no such vehicle.</exception>
    [Example("Torvan_T150", "drives a vehicle through all its checks; km/h are m/s x 3.6")]
    public static IEnumerable<Figure> Measure(string vehicle)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        foreach (var check in new Func<HeadlessHost, string, IEnumerable<Figure>>[]
        {
            Rest, Hills, HillStart, Acceleration, RollOut, Brakes, TurningCircle, SideGrip, Understeer, Swerve, SteeringTime, Kerb, Engine, FrameRates,
            SlipperyRoad, BackOnIce, Reversing, Cost
        })
        {
            foreach (var figure in check(game, vehicle))
                yield return figure;
        }

        foreach (var error in game.Errors)
            throw new InvalidOperationException(error.Text);
    }

    /// <summary>Set down with hanging wheels.</summary>
    public static IEnumerable<Figure> Rest(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle, height: 0.15f);
        float moved = 0;
        for (int i = 0; i < 250; i++)
        {
            ground.Step();
            if (ground.Body.VelocityAt(ground.Car.Transform.PointToWorld(Vector3.UnitZ)).Length() > 0.01f)
                moved = ground.Time;
        }

        yield return new Figure("rest.after", moved, "s");
        yield return new Figure("rest.speed", ground.Body.Velocity.Length() * 1000, "mm/s");
        yield return new Figure("rest.height", ground.Body.Position.Y * 1000, "mm");
        var axles = ground.Car.Axles;
        yield return new Figure("load.front", axles.frontAxle.wheels.Average(wheel => wheel.normalForce), "N");
        yield return new Figure("load.rear", axles.rearAxle.wheels.Average(wheel => wheel.normalForce), "N");
        ground.Leave();
    }

    /// <summary>A tenth steep, half a minute each: nothing may creep.</summary>
    public static IEnumerable<Figure> Hills(HeadlessHost game, string vehicle)
    {
        foreach (var (name, heading, handBrake) in new[] { ("free", 0f, 0f), ("handbrake", 0, 1), ("across", 90, 0) })
        {
            var ground = new ProvingGround(game, vehicle, slope: 0.1f, heading: heading);
            ground.Driver.HandBrake = handBrake;
            ground.Run(4);
            var from = ground.Body.Position;
            ground.Run(30);
            yield return new Figure($"hill.{name}", Vector3.Distance(from, ground.Body.Position) * 1000, "mm");
            ground.Leave();
        }
    }

    public static IEnumerable<Figure> HillStart(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle, slope: 0.1f);
        ground.Run(4);
        var from = ground.Body.Position;
        var uphill = ground.Car.Transform.Forward;
        float back = 0;
        ground.Driver.Throttle = 1;
        float time = ground.RunUntil(Climbed, limit: 30);
        yield return new Figure("hill-start.back", -back, "m");
        yield return new Figure("hill-start.5m", time, "s");
        ground.Leave();

        bool Climbed()
        {
            float way = Vector3.Dot(ground.Body.Position - from, uphill);
            back = MathF.Min(back, way);
            return way > 5;
        }
    }

    public static IEnumerable<Figure> Acceleration(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Driver.Throttle = 1;
        float time = 0;
        foreach (int speed in new[] { 50, 80, 100 })
        {
            time += ground.RunUntil(() => ground.KilometresPerHour >= speed, limit: 120);
            yield return new Figure($"0-{speed}", time, "s");
        }

        float top = 0;
        while (ground.KilometresPerHour > top + 0.5f)
        {
            top = ground.KilometresPerHour;
            ground.Run(5);
        }

        yield return new Figure("top-speed", ground.KilometresPerHour, "km/h");
        ground.Leave();
    }

    /// <summary>The pedal is let go at 50 km/h of the speedometer: how much slower after 5 s, and how far until it stands.</summary>
    public static IEnumerable<Figure> RollOut(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Reach(50 * 3.6f / SpeedUnitSettings.unitToKm);
        var from = ground.Body.Position;
        float speed = ground.KilometresPerHour;
        ground.Run(5);
        yield return new Figure("roll-out.5s", speed - ground.KilometresPerHour, "km/h");
        ground.RunUntil(() => ground.Speed < 0.3f, limit: 120);
        yield return new Figure("roll-out", Vector3.Distance(from, ground.Body.Position), "m");
        ground.Leave();
    }

    /// <summary>No steering: it must stay in its lane.</summary>
    public static IEnumerable<Figure> Brakes(HeadlessHost game, string vehicle)
    {
        foreach (int speed in IsHeavy(vehicle) ? new[] { 60 } : [60, 100])
        {
            var ground = new ProvingGround(game, vehicle);
            ground.Settle();
            ground.Reach(speed);
            float lane = ground.Body.Position.X;
            yield return new Figure($"{speed}-0", ground.Stop(), "m");
            yield return new Figure($"{speed}-0.aside", MathF.Abs(ground.Body.Position.X - lane), "m");
            ground.Leave();
        }
    }

    /// <summary>
    /// At walking pace with full lock, from wall to wall of the outer front wheel's track. A quarter turn tells: on a full
    /// one a long trailer would stand across and push.
    /// </summary>
    public static IEnumerable<Figure> TurningCircle(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Driver.Steer = 1;
        var outer = ground.Car.Axles.frontAxle.leftWheel!.Transform;
        float turned = 0, way = 0, circling = 0;
        float limit = ground.Time + 60;
        while (turned < MathF.PI / 2 && ground.Time < limit)
        {
            var from = outer.Position;
            HoldSpeed(ground, 8);
            float turn = ground.Body.AngularVelocity.Y * Clock.Step;
            turned += turn;
            if (turned < MathF.PI / 4)
                continue;

            way += Vector3.Distance(from, outer.Position);
            circling += turn;
        }

        yield return new Figure("turning-circle", 2 * way / circling, "m");
        ground.Leave();
    }

    /// <summary>Steers more and more at 60 km/h.</summary>
    public static IEnumerable<Figure> SideGrip(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Reach(60);
        float pull = 0, most = 0, lean = 0;
        for (int i = 0; i < 12 * 50; i++)
        {
            ground.Driver.Steer = MathF.Min(1, i / 400f);
            var before = ground.Body.Velocity;
            HoldSpeed(ground, 60);
            float now = Vector3.Dot(ground.Body.Velocity - before, ground.Car.Transform.Right) / Clock.Step / 9.81f;
            pull += (now - pull) * 0.1f; // over a fifth of a second
            most = MathF.Max(most, pull);
            lean = MathF.Max(lean, 90 - Maths.Angle(ground.Car.Transform.Right, Vector3.UnitY));
        }

        yield return new Figure("side-grip", most, "g");
        yield return new Figure("side-grip.lean", lean, "degrees");
        ground.Leave();
    }

    /// <summary>
    /// Turns the wheels slowly until it is pulled briskly to the side: how much farther they stand than the radius alone asks for. What the
    /// figures say of it keeps the vehicle in bends that are driven with keys, see <see cref="DriveFigures.Understeer"/>.
    /// </summary>
    public static IEnumerable<Figure> Understeer(HeadlessHost game, string vehicle)
    {
        const float brisk = 5; // m/s²
        const int speed = 65, steps = 3000;
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Reach(speed);
        for (int i = 0; i < steps && MathF.Abs(ground.Body.AngularVelocity.Y) * ground.Speed < brisk; i++)
        {
            ground.Driver.Steer = i / (float)steps;
            HoldSpeed(ground, speed);
        }

        var (front, rear) = (ground.Car.Axles.frontAxle, ground.Car.Axles.rearAxle);
        float wheelBase = front.leftWheel!.Transform.LocalPosition.Z - rear.leftWheel!.Transform.LocalPosition.Z;
        float wanted = MathF.Atan(wheelBase * brisk / (ground.Speed * ground.Speed)) * 180 / MathF.PI;
        yield return new Figure("understeer", ground.Driver.steering * front.maxSteeringAngle - wanted, "degrees");
        ground.Leave();
    }

    /// <summary>Right, left, straight at 90 km/h; heavy ones at 60.</summary>
    public static IEnumerable<Figure> Swerve(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Reach(IsHeavy(vehicle) ? 60 : 90);
        foreach (float steer in new[] { 0.15f, -0.15f })
        {
            ground.Driver.Steer = steer;
            ground.Run(1);
        }

        ground.Driver.Steer = 0;
        ground.Run(4);
        yield return new Figure("swerve.yaw", MathF.Abs(ground.Body.AngularVelocity.Y), "rad/s");
        ground.Leave();
    }

    public static IEnumerable<Figure> SteeringTime(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Driver.Steer = 1;
        yield return new Figure("full-lock", ground.RunUntil(() => ground.Driver.steering >= 0.999f, limit: 5), "s");
        ground.Leave();
    }

    /// <summary>Straight over a kerb of 12 cm at 10 km/h.</summary>
    public static IEnumerable<Figure> Kerb(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        var kerb = new SceneObject("Kerb");
        kerb.Transform.Position = new Vector3(0, 0.06f, 40);
        kerb.Add<BoxShape>(box => box.Size = new Vector3(20, 0.12f, 40));
        ground.Settle();
        float pitch = 0, jump = 0;
        float end = ground.Time + 20;
        while (ground.Time < end)
        {
            HoldSpeed(ground, 10);
            if (ground.Body.Position.Z < 10)
                continue;

            pitch = MathF.Max(pitch, MathF.Abs(90 - Maths.Angle(ground.Car.Transform.Forward, Vector3.UnitY)));
            jump = MathF.Max(jump, MathF.Abs(ground.Body.Velocity.Y));
        }

        yield return new Figure("kerb.pitch", pitch, "degrees");
        yield return new Figure("kerb.jump", jump, "m/s");
        World.DestroyNow(kerb);
        ground.Leave();
    }

    public static IEnumerable<Figure> Engine(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        ground.Run(10);
        var engine = ground.Car.Drivetrain;
        yield return new Figure("engine.idle", engine.rpm, "rpm");
        engine.automatic = false;
        engine.Shift(engine.first);
        ground.Driver.Throttle = 1;
        float most = 0;
        for (int i = 0; i < 15 * 50; i++)
        {
            ground.Step();
            most = MathF.Max(most, engine.rpm);
        }

        yield return new Figure("engine.most", most, "rpm");
        ground.Leave();
    }

    /// <summary>How far the same drive ends from the usual one, as a share of the way.</summary>
    public static IEnumerable<Figure> FrameRates(HeadlessHost game, string vehicle)
    {
        var usual = Drive(1 / 60f);
        foreach (int rate in new[] { 30, 144 })
        {
            float apart = Vector3.Distance(Drive(1f / rate), usual) / usual.Length();
            yield return new Figure($"at-{rate}-frames", apart * 100, "%");
        }

        Vector3 Drive(float frameTime)
        {
            var ground = new ProvingGround(game, vehicle) { FrameTime = frameTime };
            ground.Settle();
            var from = ground.Body.Position;
            ground.Driver.Throttle = 1;
            ground.Run(8);
            ground.Driver.Steer = 0.1f;
            ground.Run(2);
            ground.Driver.Steer = 0;
            ground.Stop();
            var way = ground.Body.Position - from;
            ground.Leave();
            return way;
        }
    }

    public static IEnumerable<Figure> SlipperyRoad(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle, ground: RoadSurfaces.Gravel);
        foreach (var row in ground.Car.Object.Get<CarDynamics>()!.physicMaterials)
            row.grip = 0.6f;

        ground.Settle();
        ground.Reach(60);
        yield return new Figure("60-0.slippery", ground.Stop(), "m");
        ground.Leave();
    }

    /// <summary>Backwards as with keys, the pedal down all the time: two seconds at full lock, then three with the wheel let go.</summary>
    public static IEnumerable<Figure> BackOnIce(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle, ground: RoadSurfaces.Ice);
        ground.Settle();
        (ground.Driver.Brake, ground.Driver.Steer) = (1, 1);
        ground.Run(2);
        ground.Driver.Steer = 0;
        ground.Run(3);
        yield return new Figure("reverse.ice", MathF.Abs(HeadingOf(ground.Car.Transform)), "degrees");
        ground.Leave();
    }

    /// <summary>15 m backwards with a little steering: the trailer turns the other way.</summary>
    public static IEnumerable<Figure> Reversing(HeadlessHost game, string vehicle)
    {
        var ground = new ProvingGround(game, vehicle);
        if (ground.Car.Trailers is [var trailer, ..])
        {
            ground.Settle();
            var joint = trailer.Object.Get<Swivel>()!;
            var from = ground.Body.Position;
            float apart = 0;
            ground.Driver.Steer = 0.3f;
            float limit = ground.Time + 60;
            while (Vector3.Distance(from, ground.Body.Position) < 15 && ground.Time < limit)
            {
                HoldSpeed(ground, -5);
                var ball = ground.Car.Transform.PointToWorld(joint.OtherAnchor!.Value);
                apart = MathF.Max(apart, Vector3.Distance(ball, trailer.Transform.PointToWorld(joint.Anchor)));
            }

            yield return new Figure("reverse.car", HeadingOf(ground.Car.Transform), "degrees");
            yield return new Figure("reverse.trailer", HeadingOf(trailer.Transform), "degrees");
            yield return new Figure("reverse.joint", apart * 1000, "mm");
        }

        ground.Leave();
    }

    /// <summary>Of a whole step with nothing but this vehicle in the world.</summary>
    public static IEnumerable<Figure> Cost(HeadlessHost game, string vehicle)
    {
        const int steps = 2000;
        var ground = new ProvingGround(game, vehicle);
        ground.Settle();
        ground.Driver.Throttle = 0.6f;
        ground.Driver.Steer = 0.1f;
        ground.Run(10);
        var times = new List<float>(steps);
        long garbage = 0;
        for (int i = 0; i < steps; i++)
        {
            ground.Step();
            times.Add(game.LastFrame[FrameStage.Physics]);
            garbage += game.LastFrame.GarbageBytes;
        }

        times.Sort();
        yield return new Figure("cost.step", times[steps / 2] * 1000, "us");
        yield return new Figure("cost.garbage", garbage / (double)steps, "bytes");
        ground.Leave();
    }

    /// <summary>One step with the foot that keeps a speed in km/h; negative backwards.</summary>
    private static void HoldSpeed(ProvingGround ground, float speed)
    {
        float short_ = (MathF.Abs(speed) - MathF.Abs(ground.KilometresPerHour)) / 5 + 0.1f;
        float go = Math.Clamp(short_, 0, 1), slow = Math.Clamp(-short_ - 0.5f, 0, 1);
        (ground.Driver.Throttle, ground.Driver.Brake) = speed < 0 ? (slow, go) : (go, slow);
        ground.Step();
    }

    private static float HeadingOf(Transform place) => Maths.WrapAngle(place.Angles.Y);

    private static bool IsHeavy(string vehicle) => VehicleTemplates.Figures(vehicle) is { Weight: > 5000 };
}
