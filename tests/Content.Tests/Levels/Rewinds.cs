using GameStateRecording;
using Kerbline.Content.Measures.Routes;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Levels;

/// <summary>Winding time back in real missions.</summary>
public sealed class Rewinds
{
    /// <summary>Drives, winds back by hand, and drives on from there to the end.</summary>
    [Theory]
    [InlineData("Halvesk_Car/level01")]
    public void EverythingIsWhereItWasAndTheMissionCanStillBeWon(string mission)
    {
        using var run = new DrivenLevel(mission);
        var log = new SceneObject("Log").Add<DriveLog>();
        run.Drive(limit: 25);
        var level = GameManager.Instance!;
        var recorder = GameStateRecorder.Instance!;
        float now = level.ElapsedTime;
        Assert.InRange(now, 20, 30);

        recorder.StartRewind();
        Assert.Equal((0, now), (recorder.recordingStartTime, recorder.recordingEndTime));
        run.Game.Step(10);
        Assert.Equal(now, level.ElapsedTime);
        double worst = 0;
        foreach (var (time, place, speed) in log.Entries.Where(entry => entry.Time > 1).Reverse())
        {
            recorder.SetTime(time);
            worst = Math.Max(worst, Vector3.Distance(place, level.Vehicle!.Transform.Position));
            Assert.Equal(speed, level.Vehicle.Velocity, 0.5f);
        }

        Assert.InRange(worst, 0, 0.02);

        var target = log.Entries.First(entry => entry.Time >= 12.34f);
        recorder.SetTime(target.Time);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        log.Entries.Clear();
        run.Game.StepSeconds(0.5f);
        Assert.Equal(target.Time + 0.5f, level.ElapsedTime, 0.05f);
        Assert.Equal(target.Speed, log.Entries[0].Speed, target.Speed * 0.05f);
        var last = target;
        foreach (var entry in log.Entries)
        {
            float way = (entry.Time - last.Time) * MathF.Max(last.Speed, entry.Speed);
            Assert.InRange(Vector3.Distance(entry.Place, last.Place), 0, way + 0.05f);
            last = entry;
        }

        run.Drive();
        Assert.True(run.IsWon, string.Join("; ", run.Mishaps));
        Assert.Empty(run.Errors);
    }

    private sealed class DriveLog : Behaviour
    {
        public List<(float Time, Vector3 Place, float Speed)> Entries { get; } = [];

        protected override void LateFrame()
        {
            if (Clock.Delta > 0 && GameManager.Instance is { IsGameStarted: true } level && level.Vehicle.Alive() is { } car)
                Entries.Add((level.ElapsedTime, car.Transform.Position, car.Velocity));
        }
    }
}
