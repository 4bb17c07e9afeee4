using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Vehicles;

/// <summary>What driving against a wall does to the player's car, and how it is undone.</summary>
public sealed class Crashes : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions
    {
        Start = () => GameStart.Begin(new StartChoice { Mission = "DrivingLicense/level02" })
    });

    private readonly Car car;
    private readonly CarDamageBones damage;
    private readonly Vector3 start, ahead;

    public Crashes()
    {
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: < 1 }, limit: 60));
        car = (Car)GameManager.Instance!.Vehicle!;
        damage = car.Object.Get<CarDamageBones>()!;
        PropertyKeys.CanDrive.Value = true;
        game.StepSeconds(1);
        (start, ahead) = (car.Transform.Position, car.Transform.Forward);
        var wall = new SceneObject("Wall");
        wall.Transform.Place(start + ahead * 7, car.Transform.Rotation);
        wall.Add<BoxShape>(box => box.Size = new Vector3(8, 3, 0.5f));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ACrashLeavesTracesUntilItIsRepairedOrWoundBack()
    {
        var body = damage.deformableParts[0].meshFilter!;
        var whole = body.Mesh;
        Crash(speed: 3);
        Assert.Equal((true, 1), (damage.sleep, damage.carHitPointsPercent()));
        Assert.Same(whole, body.Mesh); // still shared with all others of the kind

        Crash(speed: 12);
        float afterFirst = damage.carHitPointsPercent();
        Assert.InRange(afterFirst, 0.8f, 0.95f);
        Assert.InRange(Deepest(body.Mesh!, whole!), 0.03f, damage.maxDeform);
        float time = GameManager.Instance!.ElapsedTime;

        Crash(speed: 20);
        Assert.Contains(damage.deformableParts, part => part is { detachable: true, hitPoints: 0 });
        var fallen = World.Find<DetachedPart>()!;
        Assert.InRange(fallen.Transform.Position.Y, -0.1f, 1);
        game.StepSeconds(1);
        float height = fallen.Transform.Position.Y;
        game.StepSeconds(1);
        Assert.Equal(height, fallen.Transform.Position.Y, 0.01f); // it lies there, and does not sink in

        // Back to between the two crashes.
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        recorder.SetTime(time);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        game.Step(2);
        Assert.Equal(afterFirst, damage.carHitPointsPercent(), 3);
        Assert.False(fallen.IsAlive);
        Assert.NotSame(whole, body.Mesh);

        VehicleDamageManager.Instance.SaveCurrentVehicleDamage();
        Assert.Equal(1 - afterFirst, VehicleDamageManager.Instance.GetVehicleDamage(GameplaySettings.VehicleId.Value), 3);
        VehicleDamageManager.Instance.Repair();
        Assert.True(game.StepUntil(() => damage.sleep, limit: 6));
        Assert.Same(whole, body.Mesh);
        Assert.Equal(0, VehicleDamageManager.Instance.GetVehicleDamage(GameplaySettings.VehicleId.Value));

        // Whatever comes while the dents still spring back finds it repaired.
        Crash(speed: 12);
        VehicleDamageManager.Instance.Repair();
        game.StepSeconds(0.5f);
        PropertyKeys.InvertCamera.Value = true;
        Assert.Equal((true, 1), (damage.sleep, damage.carHitPointsPercent()));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void ALightTouchGivesSparks()
    {
        const float face = 6.75f; // of the wall
        var bumper = car.Sensors.First(sensor => sensor.relativePosition == RelativeCameraPosition.Front).Transform.Position;
        car.JumpTo(start + ahead * (face - 0.05f - Vector3.Dot(bumper - start, ahead)), car.Transform.Rotation);
        game.StepSeconds(0.3f);
        var sparks = car.Object.Get<VehicleEffectsManager>()!.collisionEffect;
        Assert.DoesNotContain(sparks, spark => spark.IsPlaying);
        car.Rigidbody.Velocity = ahead;
        Assert.True(game.StepUntil(() => sparks.Any(spark => spark.IsPlaying), limit: 0.5f));
    }

    private static float Deepest(Mesh dented, Mesh whole)
    {
        float most = 0;
        for (int i = 0; i < whole.Vertices.Length; i++)
            most = MathF.Max(most, Vector3.Distance(whole.Vertices[i].Position, dented.Vertices[i].Position));

        return most;
    }

    private void Crash(float speed)
    {
        car.JumpTo(start, car.Transform.Rotation);
        game.StepSeconds(0.2f);
        car.Rigidbody.Velocity = ahead * speed;
        game.StepSeconds(1.5f);
    }
}
