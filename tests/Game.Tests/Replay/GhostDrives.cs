using DataManagement;
using GameStateRecording;
using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using TarvoGhost;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace Kerbline.Game.Tests.Replay;

/// <summary>Drives that are kept and played again. The vehicle is a box that is pushed ahead at a fixed speed.</summary>
public sealed class GhostDrives : IDisposable
{
    private const string file = "Ghosts/ghost_Normal_Yard_Car_Box_level01.bin";

    private readonly LevelRun run = new();

    public GhostDrives()
    {
        Assets.RegisterTemplate(GhostManager.ghostTemplatePrefix + "Box", root => root.Add<GhostPlayer>());
        GameManager.InstanceInit += () => new SceneObject("Ghosts").Add<GhostManager>(ghosts =>
            ghosts.recordOnStart = ghosts.playOnStart = ghosts.saveOnGameFinish = true);
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void TheBestRunDrivesBesideThePlayer()
    {
        run.Play("level01");
        Assert.Null(GhostManager.Instance!.ghostCar);
        var way = Drive(seconds: 3, speed: 8);
        Win();
        byte[] best = Files.Read(file)!;

        run.Play("level01");
        var ghost = GhostManager.Instance!.ghostCar!;
        int ends = 0;
        ghost.PlaybackEnded += () => ends++;
        Assert.Empty(ghost.Object.GetAllInChildren<Collider>());
        for (int frame = 0; frame < 4 * 60; frame++)
        {
            run.Host.Step();
            float time = run.Level.ElapsedTime;
            if (way.FindLast(moment => moment.Time <= time) is { Time: > 0 } then && time < 2.9f)
                Assert.InRange(Vector3.Distance(ghost.Transform.Position, then.Place + new Vector3(0, 0, 8 * (time - then.Time))), 0, 0.15f);
        }

        Assert.Equal((1, GhostPlayer.State.finish), (ends, ghost.state));
        Assert.Equal(way[^1].Place.Z, ghost.Transform.Position.Z, 0.3f);
        Win();
        Assert.Equal(best, Files.Read(file));

        run.Play("level01");
        Drive(seconds: 2, speed: 12);
        Win();
        Assert.NotEqual(best, Files.Read(file));
        Assert.Empty(run.Errors);
    }

    /// <summary>The best time of a mission is one for all of them.</summary>
    [Fact]
    public void EachVehicleKeepsItsOwnBestRun()
    {
        run.Play("level01");
        Drive(seconds: 1, speed: 12);
        Win();
        var kept = new List<byte[]?>();
        foreach (float seconds in (ReadOnlySpan<float>)[3, 4, 2])
        {
            LevelRun.Choose("level01", vehicle: "RoadTrain");
            LevelLoader.LoadLevel();
            run.Host.Step(2);
            run.WaitFor(GameState.Playing);
            Drive(seconds, speed: 8);
            Win();
            kept.Add(Files.Read(file.Replace("Box", "RoadTrain", StringComparison.Ordinal)));
        }

        Assert.NotNull(kept[0]);
        Assert.Equal(kept[0], kept[1]);
        Assert.NotEqual(kept[1], kept[2]);
        Assert.Equal(run.Level.Score!.ScoredTime, GhostRecordsTable.Read(kept[2])!.Time); // the clock goes on until the end screen
        Assert.Empty(run.Errors);
    }

    /// <summary>Until the mission is won at all, a lost drive goes beside the player. It is no time to beat.</summary>
    [Fact]
    public void AWonDriveTakesThePlaceOfALostOne()
    {
        foreach (var (vehicle, seconds, result) in ((string, float, GameResult)[])
            [("RoadTrain", 1, GameResult.Failed), ("Box", 2, GameResult.Finished), ("RoadTrain", 3, GameResult.Finished)])
        {
            LevelRun.Choose("level01", vehicle: vehicle);
            LevelLoader.LoadLevel();
            run.Host.Step(2);
            run.WaitFor(GameState.Playing);
            run.Host.StepSeconds(seconds);
            run.Level.PlayEndGameAnimation(result);
            run.WaitFor(GameState.EndGameScreen);
            var kept = GhostRecordsTable.Read(Files.Read(file.Replace("Box", vehicle, StringComparison.Ordinal)))!;
            Assert.Equal(seconds, kept.Data[^1].FrameTime, 0.1f);
        }
    }

    [Fact]
    public void WhatWasTakenBackIsNotKept()
    {
        run.Play("level01");
        Drive(seconds: 3, speed: 8);
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        recorder.SetTime(1.5f);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        Drive(seconds: 1, speed: 4);
        var drive = GhostManager.Instance!.GetRecordedGhost()!;
        float[] times = [.. drive.Data.Select(record => record.FrameTime)];
        Assert.Equal(times.Distinct().Order(), times);
        Assert.InRange(times[^1], 2.3f, 2.6f);

        var again = GhostRecordsTable.Read(Serializer.Serialize(drive))!;
        Assert.Equal(drive.Data.Select(Text), again.Data.Select(Text));
        Assert.Equal((drive.Count, drive.Time), (again.Count, again.Time));
        Assert.Empty(run.Errors);

        static string Text(GhostRecord record) => string.Join(' ', record.BodyPosition_x, record.BodyPosition_y, record.BodyPosition_z,
            record.BodyRotation_w, record.FrameTime, record.WheelsRotations_x.Length, record.WheelsRotations_w[0]);
    }

    public static TheoryData<string, Func<GhostRecordsTable, object>> Damages => new()
    {
        { "no number", drive => Change(drive, record => record.BodyPosition_x = float.NaN) },
        { "no rotation", drive => Change(drive, record => record.BodyRotation_w = record.BodyRotation_y = 0) },
        { "far away", drive => Change(drive, record => record.BodyPosition_z = 1e9f) },
        { "no wheels", drive => Change(drive, record => record.WheelsRotations_y = []) },
        { "too few", drive => new GhostRecordsTable { Data = drive.Data, Count = drive.Data.Length + 1 } },
        { "a hole", drive => new GhostRecordsTable { Data = [drive.Data[0], null!], Count = 2 } },
        { "empty", _ => new GhostRecordsTable() },
        { "something else", _ => new LevelData() },
    };

    [Theory]
    [MemberData(nameof(Damages))]
    public void DamagedDrivesAreLeftOut(string damage, Func<GhostRecordsTable, object> damaged)
    {
        var sound = new GhostRecordsTable(2, [Record(0), Record(1)]);
        Assert.NotNull(GhostRecordsTable.Read(Serializer.Serialize(sound)));
        byte[] bytes = Serializer.Serialize(damaged(sound))!;
        Assert.True(GhostRecordsTable.Read(bytes) == null, damage);
        Files.Write(file, bytes[..^3]);
        run.Play("level01");
        Assert.Null(GhostManager.Instance!.ghostCar);
    }

    [Fact]
    public void TheLongestDriveCanBeReadAgain()
    {
        Quaternion[] parts = [.. Enumerable.Range(0, 4).Select(i => Quaternion.CreateFromYawPitchRoll(i, 1, 2))];
        var drive = new GhostRecordsTable(6000, [.. Enumerable.Range(0, 6000).Select(i =>
            new GhostRecord(new Vector3(i / 7f, 1 / 3f, -i / 9f), parts[1], parts, i / 10f))]);
        Assert.Equal(6000, GhostRecordsTable.Read(Serializer.Serialize(drive))?.Count);
    }

    [Theory]
    [InlineData(12, GameResult.Finished)]
    [InlineData(60, GameResult.Failed)]
    public void ALevelIsWonByFollowing(float distance, GameResult result)
    {
        TestContent.Template("Finish/Follow", root => root.Add<FollowVehicleFinish>());
        TestContent.Template("Ghost/Drive", root => root.Add<GhostLevelElement>());
        var level = TestContent.MakeLevel();
        level.Elements.Remove("Finish/Test");
        level.Elements["Ghost/Drive"] = [TestContent.At(0, 0, 0)];
        var finish = TestContent.At(0, 0, 0);
        (string, float)[] limits =
        [
            ("minDistance", 5), ("minDistanceWarning", 7), ("maxDistanceWarning", 25), ("maxDistance", 30), ("lostVisibilityTimer", 9)
        ];
        foreach (var (key, metres) in limits)
            finish.ElementParameters![key] = metres;

        finish.ElementParameters!["trafficGroupID"] = 0;
        level.Elements["Finish/Follow"] = [finish];
        TestContent.Level("Yard_Car/level02", level);
        var drive = new GhostRecordsTable(4, [.. Enumerable.Range(0, 4).Select(second => Record(second))]);
        Assets.Register("Ghosts/GhostsFiles/ghost_Normal_Yard_Car_Box_level02", () => Serializer.Serialize(drive)!);

        run.Play("level02");
        var (followed, own) = (GhostManager.Instance!.ghostCar!, run.Level.Vehicle!.Object.Get<Body>()!);
        own.IsKinematic = true;
        while (run.Level.GameState == GameState.Playing && run.Level.ElapsedTime < 5)
        {
            own.Transform.Position = followed.Transform.Position - new Vector3(0, 0, distance);
            run.Host.Step();
        }

        Assert.InRange(run.Level.ElapsedTime, 2.9f, 3.2f);
        Assert.Equal(result, run.Level.GameResult);
        Assert.Empty(run.Errors);
    }

    private static GhostRecord Record(int second) =>
        new(new Vector3(0, 0, 20 + 10 * second), Quaternion.Identity, [Quaternion.Identity], second);

    private static GhostRecordsTable Change(GhostRecordsTable drive, Action<GhostRecord> change)
    {
        change(drive.Data[1]);
        return drive;
    }

    private List<(float Time, Vector3 Place)> Drive(float seconds, float speed)
    {
        var way = new List<(float, Vector3)>();
        var body = run.Level.Vehicle!.Object.Get<Body>()!;
        for (int frame = 0; frame < seconds * 60; frame++)
        {
            body.Velocity = new Vector3(0, body.Velocity.Y, speed);
            run.Host.Step();
            way.Add((run.Level.ElapsedTime, run.Level.Vehicle.Transform.Position));
        }

        return way;
    }

    private void Win()
    {
        ((TestFinish)run.Level.FinishMonitor!).Win();
        run.WaitFor(GameState.EndGameScreen);
    }
}
