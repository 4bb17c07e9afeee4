using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror.Cameras;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Cameras;

/// <summary>From where the outside camera would rather see a car 4 m long: each reason alone.</summary>
public sealed class EachWish : IDisposable
{
    private readonly LevelRun run = new();
    private readonly CarCameras rig;
    private readonly CameraRoom room;

    public EachWish()
    {
        run.Play("level01");
        run.Level.Vehicle!.Object.Layer = Layers.Number("Vehicle");
        var middle = new SceneObject("Middle");
        middle.Transform.Position = new Vector3(0, 1, 0);
        var root = new SceneObject("Rig");
        new SceneObject("Eye", root.Transform).Add<Camera>(eye => eye.FieldOfView = 50);
        rig = root.Add<CarCameras>();
        (rig.target, rig.pitchAngle) = (middle, 20);
        rig.SetInPlaceImmediately();
        room = new CameraRoom(rig, root.Add<ObstaclesCheck>(check =>
            (check.collisionLayerMask, check.preferedDistance) = (LayerSet.Of(Layers.Default), rig.distance)));
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void LooksOverAVanButNotOverAHouse()
    {
        var wish = new OverRoofs(room);
        var van = Put(new Vector3(0, 1.2f, -7), new Vector3(2, 2.4f, 4));
        rig.pitchAngle = 5;
        wish.Look();
        Assert.InRange(wish.Pitch, 15, 30);

        World.DestroyNow(van);
        Put(new Vector3(0, 4, -7), new Vector3(8, 8, 4));
        wish.Look();
        Assert.Equal(0, wish.Pitch);
    }

    [Fact]
    public void SeesTheWholeVehicleBeforeAWallAndUnderARoof()
    {
        var wish = new WholeVehicle(room);
        var wall = Put(new Vector3(0, 5, -4), new Vector3(12, 10, 0.5f));
        wish.Look(overRoofs: 0);
        Assert.True(wish is { HasRoom: true, Steeper: > 30 }, $"{wish.Steeper}");

        float before = wish.Steeper;
        World.DestroyNow(wall);
        wish.Look(overRoofs: 0);
        Assert.InRange(wish.Steeper, before - 2, before - 0.1f); // it comes down calmly

        wish = new WholeVehicle(room);
        rig.pitchAngle = 35;
        Put(new Vector3(0, 4.5f, 0), new Vector3(30, 0.5f, 30));
        wish.Look(overRoofs: 0);
        Assert.True(wish is { HasRoom: true, IsUnderRoof: true }, $"{wish.Steeper}");

        Put(new Vector3(0, 2, -3), new Vector3(30, 5, 0.5f));
        wish.Look(overRoofs: 0);
        Assert.False(wish.HasRoom);
    }

    [Fact]
    public void SeesTheEndOfTheParkingPlaceOverARoofOnlyWhenHeBacksIntoIt()
    {
        new SceneObject("Guide").Add<TrafficGPS>();
        var place = run.Level.FinishMonitor!.Transform;
        run.Level.Vehicle!.JumpTo(place.Position + place.Forward * 5, place.Rotation);
        Put(place.Position + new Vector3(0, 3, -7), new Vector3(12, 6, 0.5f));
        var wish = new OverPlace(room);
        wish.Look();
        Assert.Equal(0, wish.Pitch);

        LookFromAbove();
        wish.Look();
        Assert.InRange(wish.Pitch, 50, 88);
    }

    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(false, true, -1)]
    [InlineData(true, true, 0)]
    public void StandsOffFromHighWalls(bool isLeft, bool isRight, int side)
    {
        LookFromAbove();
        foreach (int x in (int[])[.. isLeft ? [-3] : Array.Empty<int>(), .. isRight ? [3] : Array.Empty<int>()])
            Put(new Vector3(x, 8, 0), new Vector3(1, 16, 40));

        var wish = new BesideWalls(room);
        for (int frame = 0; frame < 300; frame++)
            wish.Look();

        Assert.Equal(side, MathF.Sign(MathF.Round(wish.Aside)));
    }

    [Fact]
    public void HangsOverTheTailInAGarage()
    {
        const float ceiling = 3;
        LookFromAbove();
        Put(new Vector3(0, ceiling + 0.25f, 0), new Vector3(30, 0.5f, 30));
        var wish = new Cramped(room);
        wish.Look(hasRoom: false);
        for (int frame = 0; frame < 60; frame++)
        {
            rig.Transform.Position = new Vector3(0, 1, -1);
            wish.Lead(rig.Transform, Quaternion.Identity, 1 / 60f);
        }

        Assert.Equal(1, wish.TailShare);
        Assert.InRange(rig.Transform.Position.Z, -2.5f, -1.9f);
        Assert.InRange(rig.Transform.Position.Y, 2, ceiling);
        Assert.True(rig.Transform.Forward.Y < -0.9f);
    }

    private static void LookFromAbove() => CameraSettingsManager.Instance.currentPosition = RelativeCameraPosition.Front;

    private static SceneObject Put(Vector3 place, Vector3 size)
    {
        var thing = new SceneObject("House") { Fixed = true };
        thing.Transform.Position = place;
        thing.Add<BoxShape>(box => box.Size = size);
        return thing;
    }
}
