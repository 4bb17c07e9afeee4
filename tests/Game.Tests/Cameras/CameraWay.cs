using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror.Cameras;

namespace Kerbline.Game.Tests.Cameras;

/// <summary>Where the outside camera goes while its target moves.</summary>
public sealed class CameraWay
{
    public static TheoryData<float[]> FrameTimes => new()
    {
        new[] { 1 / 30f }, new[] { 1 / 144f }, new[] { 1 / 90f, 1 / 25f, 1 / 60f },
    };

    [Theory, MemberData(nameof(FrameTimes))]
    public void DoesNotDependOnTheFrames(float[] frames)
    {
        var expected = Follow([1 / 60f]);
        var way = Follow(frames);
        for (int second = 1; second < expected.Count; second++)
        {
            // A turn is smoothed between frames, so the two may lie a hand's width apart while it lasts.
            Assert.True(Vector3.Distance(expected[second], way[second]) < 0.12f, $"after {second} s: {expected[second]}, {way[second]}");
        }
    }

    [Fact]
    public void EndsBeforeWallsAndComesBack()
    {
        using var game = new HeadlessHost();
        var target = new SceneObject("Target");
        target.Transform.Position = new Vector3(0, 1, 0);
        var rig = Add(target, pitch: 0);
        rig.Object.Add<ObstaclesCheck>(check => check.cameraColliders = [rig.camera.Transform]);
        game.StepSeconds(1);
        Assert.Equal(-10, rig.Transform.Position.Z, 0.01f);

        var post = Wall(-5, width: 0.2f);
        game.StepSeconds(1);
        Assert.Equal(-10, rig.Transform.Position.Z, 0.01f);

        World.Destroy(post);
        var wall = Wall(-5, width: 8);
        for (int frame = 0; frame < 60; frame++)
        {
            game.Step();
            Assert.True(frame == 0 || rig.Transform.Position.Z > -4.9f, $"frame {frame}: {rig.Transform.Position}");
        }

        // A view that is chosen now counts as soon as the wall is gone.
        rig.distance = 14;
        rig.OnDistanceChanged(true);
        game.Step();
        World.Destroy(wall);
        game.Step(2);
        Assert.True(rig.Transform.Position.Z > -8, "It must not jump back.");
        game.StepSeconds(2);
        Assert.Equal(-14, rig.Transform.Position.Z, 0.05f);
        Assert.Empty(game.Errors);
    }

    /// <summary>The vehicle comes under a roof, or leaves it, while a wall holds the camera close.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void AfterAWallAndARoofItGoesBackToItsPlace(bool isHeldBefore, bool isHeldAfter)
    {
        using var game = new HeadlessHost();
        var target = new SceneObject("Target");
        target.Transform.Position = new Vector3(0, 1, 0);
        var rig = Add(target, pitch: 0);
        var check = rig.Object.Add<ObstaclesCheck>(check => check.cameraColliders = [rig.camera.Transform]);
        var roof = new SceneObject("Roof").Add<CameraSettingsCollider>(roof => roof.distanceMax = 7);
        var limits = (rig.distanceMin, rig.distanceMax);
        Pass(isHeldBefore, roof.SaveSettings);
        Pass(isHeldAfter, roof.RestoreToSavedSettings);
        Assert.Equal(limits, (rig.distanceMin, rig.distanceMax));
        Assert.Equal(-10, rig.Transform.Position.Z, 0.05f);
        Assert.Empty(game.Errors);

        void Pass(bool isHeld, Action border)
        {
            var wall = isHeld ? Wall(-5, width: 8) : null;
            game.StepSeconds(1);
            Assert.Equal(isHeld, check.isForcingDistance);
            border();
            game.StepSeconds(1);
            World.Destroy(wall);
            game.StepSeconds(2);
        }
    }

    [Fact]
    public void RoughGrassUnderALowTrailerIsNoWall()
    {
        using var game = new HeadlessHost();
        var land = new SceneObject("Land") { Fixed = true };
        land.Transform.Position = new Vector3(0, -0.5f, 0);
        land.Add<BoxShape>(box => box.Size = new Vector3(100, 1, 100));
        var target = new SceneObject("Target");
        var rig = Add(target, pitch: 18);
        rig.Object.Add<ObstaclesCheck>(check => check.cameraColliders = [rig.camera.Transform]);
        for (int frame = 0; frame < 120; frame++)
        {
            target.Transform.Position = new Vector3(0, 0.25f + 0.2f * MathF.Sin(frame * 0.3f), 0);
            game.Step();
            Assert.True(frame < 2 || rig.currentDistance > 9.9f, $"frame {frame}: {rig.currentDistance}");
        }
    }

    [Fact]
    public void RisesOverAVanBehindAndStaysThere()
    {
        const int traffic = 16;
        const float roof = 2.4f;
        using var game = new HeadlessHost();
        var target = new SceneObject("Target");
        target.Transform.Position = new Vector3(0, 1, 0);
        var rig = Add(target, pitch: 5);
        rig.Object.Add<ObstaclesCheck>(check =>
            (check.cameraColliders, check.collisionLayerMask, check.traffic) = ([rig.camera.Transform], LayerSet.Of(0), LayerSet.Of(traffic)));
        var van = new SceneObject("Van") { Fixed = true, Layer = traffic };
        van.Transform.Position = new Vector3(0, roof / 2, -8);
        van.Add<BoxShape>(box => box.Size = new Vector3(2, roof, 6));
        game.StepSeconds(2);
        float height = rig.Transform.Position.Y;
        Assert.True(height > roof + 0.3f, $"{height}");
        game.StepSeconds(1);
        Assert.Equal(height, rig.Transform.Position.Y, 0.02f);

        World.Destroy(van);
        game.StepSeconds(2);
        Assert.True(rig.Transform.Position.Y < roof);
        Assert.Empty(game.Errors);
    }

    /// <summary>Backwards in a garage it hangs over the tail. Whoever begins anew then is elsewhere, and so is the camera, at once.</summary>
    [Fact]
    public void ACutLeavesNothingOfTheLastPlace()
    {
        using var game = new HeadlessHost();
        var target = new SceneObject("Target");
        target.Transform.Position = new Vector3(0, 1, 0);
        var rig = Add(target, pitch: 20);
        rig.Object.Add<ObstaclesCheck>(check => check.cameraColliders = [rig.camera.Transform]);
        CameraSettingsManager.Instance.currentPosition = RelativeCameraPosition.Front;
        Wall(-2, width: 8);
        var roof = new SceneObject("Roof") { Fixed = true };
        roof.Transform.Position = new Vector3(0, 4, 0);
        roof.Add<BoxShape>(box => box.Size = new Vector3(20, 0.2f, 20));
        game.StepSeconds(2);
        Assert.Equal(1, rig.TailShare);

        CameraSettingsManager.Instance.currentPosition = RelativeCameraPosition.Back;
        target.Transform.Position = new Vector3(0, 1, 100);
        rig.SetInPlaceImmediately();
        Assert.Equal((0, false), (rig.TailShare, rig.Object.Get<ObstaclesCheck>()!.isForcingDistance));
        var back = Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(new(20, 0, 0))) * -10;
        Assert.InRange(Vector3.Distance(rig.Transform.Position, target.Transform.Position + back), 0, 0.01f);
    }

    [Fact]
    public void GoesOnWhileTheGameIsPaused()
    {
        using var game = new HeadlessHost();
        var rig = Add(new SceneObject("Target"), pitch: 0);
        game.Step();
        Clock.Scale = 0;
        (rig.yawAngle, rig.pitchAngle) = (90, 400);
        game.StepSeconds(3);
        Assert.Equal(40, rig.pitchAngle, 0.01f);
        Assert.True(Vector3.Distance(rig.Transform.Forward, Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(new(40, 90, 0)))) < 0.01f);
    }

    /// <summary>Its place at each full second, behind a target that pulls away, turns and brakes.</summary>
    private static List<Vector3> Follow(float[] frames)
    {
        using var game = new HeadlessHost();
        var target = new SceneObject("Target");
        var rig = Add(target, pitch: 18);
        var places = new List<Vector3>();
        float time = 0;
        for (int frame = 0; places.Count < 7; frame++)
        {
            float step = frames[frame % frames.Length];
            if (time + step > places.Count)
                step = places.Count - time;

            if (step > 0.0005f)
            {
                time += step;
                Put(target, time);
                game.Step(1, step);
            }

            if (time >= places.Count - 0.0005f)
                places.Add(rig.Transform.Position);
        }

        return places;
    }

    private static void Put(SceneObject target, float time)
    {
        float along = time < 3 ? 2 * time * time : 18 + 12 * (time - 3) - 1.5f * (time - 3) * (time - 3);
        float yaw = 40 * Maths.Ease(Maths.Share(2, 4, time), Easing.SlowBoth);
        target.Transform.Place(new Vector3(yaw / 10, 0, along), Maths.FromAngles(new Vector3(0, yaw, 0)));
    }

    private static CarCameras Add(SceneObject target, float pitch)
    {
        var root = new SceneObject("Rig");
        new SceneObject("Eye", root.Transform).Add<Camera>();
        var rig = root.Add<CarCameras>();
        (rig.target, rig.pitchAngle) = (target, pitch);
        rig.SetInPlaceImmediately();
        return rig;
    }

    private static SceneObject Wall(float z, float width)
    {
        var wall = new SceneObject("Wall") { Fixed = true };
        wall.Transform.Position = new Vector3(0, 1, z);
        wall.Add<BoxShape>(box => box.Size = new Vector3(width, 6, 0.2f));
        return wall;
    }
}
