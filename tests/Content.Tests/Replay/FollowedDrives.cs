using DataManagement;
using GameStateRecording;
using Kerbline.Content.Measures.Replay;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Missions;
using TarvoGhost;
using Velmorin.UI;
using VirovovIror.Controls;
using VirovovIror.Levels;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Replay;

public sealed class FollowedDrives
{
    /// <summary>A mission is written, somebody drives it for the record, and then it is won by driving behind him.</summary>
    [Fact]
    public void AreRecordedAndFollowed()
    {
        using var run = new DrivenLevel("DrivingLicense/level01");
        Assets.Register(LevelDataManager.CreateDataPath("level02", "DrivingLicense"), () => Serializer.Serialize(
            new LevelPlan(target: 60).Start(new(-28, -30)).Follow(from: new(-28, -18), to: new(-28, 26)).Make("level02"))!);
        run.Change("DrivingLicense/level02");
        var drive = GhostMeasure.Record(run);
        Assert.InRange(drive.Time, 5, 40);
        Assert.Equal(-18, drive.Data[0].BodyPosition_z, 0.5f);

        Assets.Register("Ghosts/GhostsFiles/" + GhostManager.Instance!.filename, () => Serializer.Serialize(drive)!);
        run.Change("DrivingLicense/level02");
        run.Drive(DrivingStyle.Careful with { Haste = 0.8f });
        Assert.True(run.IsWon, $"{drive.Time} {run.Time} {GhostManager.Instance!.ghostCar?.state}");
        Assert.Empty(run.Errors);
    }

    /// <summary>While he winds time the two are put to their places one after the other.</summary>
    [Fact]
    public void WhoGoesBackIsNotTooFarAway()
    {
        using var run = new DrivenLevel("LakeSide_Car/level08");
        DriverSwitches.Engine();
        (PlayerInput.Instance.UseRemote, PlayerInput.Instance.remoteThrottle) = (true, 0.5f);
        run.Game.StepSeconds(12);
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        foreach (float time in (float[])[1, 11, 0.2f, 9])
        {
            recorder.SetTime(time);
            run.Game.Step(2);
            Assert.All(MessageDisplayManager.Instance!.labels, message => Assert.Equal("", message.Object.GetInChildren<Label>(inactiveToo: true)!.Text));
        }
    }
}
