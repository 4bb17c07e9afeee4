using GameStateRecording;
using Kerbline.Content.Levels;
using Kerbline.Content.Levels.Elements;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Screens.Hud;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Levels;

public sealed class Obstacles
{
    [Fact]
    public void ConesAndFencesFallOverWhenACarDrivesIntoThem()
    {
        using var game = new HeadlessHost();
        var ground = new SceneObject("Ground");
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        ground.Add<BoxShape>(box => box.Size = new Vector3(100, 1, 100));
        foreach (var build in (Action<SceneObject>[])[Cones.Counted, Barriers.Fence])
        {
            var thing = new SceneObject("Thing");
            build(thing);
            game.StepSeconds(3);
            Assert.True(thing.Transform.Up.Y > 0.99f, "It does not stand by itself.");

            var car = new SceneObject("Car");
            car.Transform.Position = new Vector3(0, 0.72f, -4);
            car.Add<BoxShape>(box => box.Size = new Vector3(1.8f, 0.9f, 4));
            car.Add<Body>(body => (body.Mass, body.HasGravity, body.Velocity) = (1300, false, new Vector3(0, 0, 4)));
            game.StepSeconds(3);
            Assert.True(thing.Transform.Up.Y < 0.5f, $"{build.Method.Name} was only pushed along: {thing.Transform.Up} at {thing.Transform.Position}.");
            Assert.InRange(car.Get<Body>()!.Velocity.Z, 2, 4);
            World.DestroyNow(car);
            World.DestroyNow(thing);
        }
    }

    [Fact]
    public void ABarrierIsClosedAgainWhenTheLevelBeginsAnew()
    {
        using var game = new HeadlessHost();
        var entry = new SceneObject("Entry");
        EntryBarrier.Build(entry);
        var barrier = entry.GetInChildren<AnimationStateRecorder>()!;
        var arm = barrier.Transform.FindChild("Arm")!;
        game.Step(2);
        barrier.AnimationStart();
        game.StepSeconds(2);
        Assert.InRange(arm.Right.Y, -1, -0.9f); // it stands upright
        barrier.Reset();
        game.Step(2);
        Assert.Equal(0, arm.Right.Y, 0.01f);
    }

    [Fact]
    public void ACraneLiftsItsLoadAgainWhenTheLevelBeginsAnew()
    {
        using var run = new DrivenLevel("TavorenDocks_Truck/level02");
        var crane = World.FindNamed("DzwigAnim")!.Transform;
        var level = GameManager.Instance!;
        level.Vehicle!.JumpTo(crane.Position, crane.Rotation);
        var hook = crane.FindChild("Hook")!;
        Assert.True(run.Game.StepUntil(() => hook.LocalPosition.Y < 5, limit: 5), "It lowers nothing.");
        level.RestartLevel();
        Assert.True(run.Game.StepUntil(() => level.GameState == GameState.Playing, limit: 10));
        Assert.Equal(11, hook.LocalPosition.Y, 0.1f);
    }

    /// <summary>Whoever hits something that only his mission has reads what it was.</summary>
    [Fact]
    public void EachSolidThingOfAMissionHasAName()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        foreach (string path in ElementTemplates.All.Keys)
        {
            var thing = Assets.Load<SceneObject>(LevelDataManager.elementsResourcePath + path)!;
            Assert.True(thing.GetAllInChildren<Collider>(inactiveToo: true).All(solid => solid.IsVolume || HitThings.NameOf(solid.Object) != null), path);
        }
    }

    /// <summary>The town stays when a bus comes after a car, and a car after that.</summary>
    [Fact]
    public void OnlyWhoIsLowDrivesBelowHeightBars()
    {
        using var run = new DrivenLevel("Halvesk_Car/level01");
        foreach (var (pack, isLow) in ((string, bool)[])[("Halvesk_Bus", false), ("Halvesk_Car", true)])
        {
            GameplaySettings.Choose(pack, "level02");
            run.Stay();
            Assert.Equal([isLow, isLow], World.FindAll<EnableObjectForVehicle>(inactiveToo: true).Select(bar => bar.Object.Active));
        }
    }

    /// <summary>A fence once held a lorry between cab and bumper for ever, a tin sign stopped nine tonnes dead.</summary>
    [Theory]
    [InlineData(nameof(ThingKind.MeadowFence), 40, 0)]
    [InlineData(nameof(ThingKind.SpeedSign), 21, 10)]
    public void WhatIsHeavyLaysFencesAndSignsFlat(string kind, int number, float before)
    {
        using var run = new DrivenLevel("LakeSide_Truck/level01");
        World.DestroyNow(CrashHandling.Instance!);
        DriverSwitches.Engine();
        var fence = World.FindAll<BoxShape>().Where(box => box.Name == kind).ElementAt(number).Transform;
        var car = GameManager.Instance!.Vehicle!;
        car.JumpTo(fence.Position - before * fence.Forward, fence.Rotation);
        run.Game.Input.Press(Keys.W);
        run.Game.StepSeconds(10);
        Assert.True(Vector3.Dot(car.Transform.Position - fence.Position, fence.Forward) > 6, "It is held.");
        Assert.False(fence.Object.Active, $"{car.Transform.Position} {fence.Position} {fence.Forward} {car.Rigidbody.Mass}");
        Assert.InRange(ComfortPoints.carHandlingErrors, -20, 0); // without a belt, too
        run.Game.Input.Release(Keys.W);

        GameManager.Instance.RestartLevel();
        Assert.True(run.Game.StepUntil(() => fence.Object.Active, limit: 10));
        Assert.Empty(run.Errors);
    }

    /// <summary>Those round a drift were as flat as paper.</summary>
    [Fact]
    public void ABankOfSnowLiftsTheCar()
    {
        using var run = new DrivenLevel("WinterHills_Drift/level01");
        var car = GameManager.Instance!.Vehicle!;
        var bank = World.FindAll<HullShape>().First(shape => shape.Name == "Snow bank").Transform;
        car.JumpTo(bank.Position - 6 * bank.Right, Maths.LookAlong(bank.Right));
        run.Game.StepSeconds(1);
        float ground = car.Transform.Position.Y, highest = 0;
        car.Rigidbody.Velocity = 9 * car.Transform.Forward;
        for (int frame = 0; frame < 45; frame++)
        {
            run.Game.Step();
            highest = MathF.Max(highest, car.Transform.Position.Y - ground);
        }

        Assert.InRange(highest, 0.15f, 0.5f);
        Assert.True(Vector3.Dot(car.Transform.Position - bank.Position, bank.Right) > 1, "It is a wall.");
    }

    /// <summary>Nose, corner and side: a cone once went under the floor, lifted the car and was paid for again and again.</summary>
    [Fact]
    public void WhatIsTouchedSlowlyCostsOnceAndHoldsNobody()
    {
        using var run = new DrivenLevel("DrivingLicense/level02");
        var (game, car) = (run.Game, (Car)GameManager.Instance!.Vehicle!);
        DriverSwitches.Engine();
        var start = car.Transform.Position with { X = 4, Z = -20 };
        foreach (var (build, aside, ahead, isTurning) in ((Action<SceneObject>, float, float, bool)[])
            [(Cones.Counted, 0, 6, false), (Cones.Counted, 0.85f, 6, false), (Cones.Counted, 1.35f, 3.2f, true), (Barriers.Fence, 0, 6, false)])
        {
            const float speed = 10 / 3.6f;
            car.JumpTo(start, Quaternion.Identity);
            var thing = new SceneObject("Cone");
            build(thing);
            thing.Transform.Position = start + new Vector3(aside, 0, ahead);
            game.StepSeconds(0.5f);
            int before = Crashes();
            float slowest = speed, highest = 0;
            bool isTouched = false, isHeld = false;
            VehicleCollisionHandler note = (in Contact contact) => isTouched = true;
            car.VehicleCollision += note;
            if (isTurning)
                game.Input.Press(Keys.D);

            for (int frame = 0; frame < 180; frame++)
            {
                if (car.Velocity < speed != isHeld)
                {
                    isHeld = !isHeld;
                    (isHeld ? (Action<Keys>)game.Input.Press : game.Input.Release)(Keys.W);
                }

                game.Step();
                slowest = isTouched ? MathF.Min(slowest, car.Velocity) : slowest;
                highest = MathF.Max(highest, car.Transform.Position.Y - start.Y);
            }

            game.Input.Release(Keys.W);
            game.Input.Release(Keys.D);
            car.VehicleCollision -= note;
            string story = $"{build.Method.Name} at {aside}: {slowest} m/s, {highest} m up, {Crashes() - before} times";
            Assert.True(isTouched && slowest > 0.8f * speed && highest < 0.03f && Crashes() - before <= 1, story);
            World.DestroyNow(thing);
        }

        string told = Core.UI.GetWindow<PointsNews>()!.info!.text;
        Assert.StartsWith(Core.Locale.GetString("hitCone"), told, StringComparison.Ordinal);

        static int Crashes() => ComfortPoints.Instance!.Account.Entries.Where(entry => entry.Type == ComfortPointsType.Crash).Sum(entry => entry.Count);
    }
}
