using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic;
using VirovovIror.Traffic.Signs;

namespace Kerbline.Game.Tests.Traffic.Rules;

public sealed class PlayerVerdicts : IDisposable
{
    private readonly JudgedDrive drive = new();

    public void Dispose() => drive.Dispose();

    [Theory]
    [InlineData(LightState.Red, CrossroadSide.Top, "", "-Crossroad")]
    [InlineData(LightState.Red, CrossroadSide.Left, "left", "+Blinkers -Crossroad")]
    [InlineData(LightState.Red, CrossroadSide.Right, "right", "+Blinkers +Crossroad")]
    [InlineData(LightState.Red, CrossroadSide.Bottom, "", "")]
    [InlineData(LightState.Green, CrossroadSide.Top, "", "+Crossroad")]
    [InlineData(LightState.Yellow, CrossroadSide.Top, "left", "+Crossroad -Blinkers")]
    [InlineData(LightState.Green, CrossroadSide.Right, "", "+Crossroad -Blinkers")]
    [InlineData(LightState.Green, CrossroadSide.Right, "left", "+Crossroad -Blinkers")]
    [InlineData(LightState.Green, CrossroadSide.Right, "left right", "+Crossroad")]
    public void ACrossingIsJudgedByTheLightAndTheSignalsWithWhichOneCame(
        LightState light, CrossroadSide exit, string signals, string verdicts)
    {
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = light;
        drive.Crossing.lightsStates[(int)CrossroadSide.Left] = LightState.YellowAndRed; // red has only just begun
        drive.Car.LeftBlinkers.Value = signals.Contains("left");
        drive.Car.RightBlinkers.Value = signals.Contains("right");
        drive.Cross(exit);
        Assert.Equal(verdicts, drive.Verdicts);
        bool hasTurned = exit is CrossroadSide.Right or CrossroadSide.Left;
        Assert.Equal(signals != "" && !hasTurned, drive.Car.LeftBlinkers.Value || drive.Car.RightBlinkers.Value);
    }

    /// <summary>The fine comes only when he leaves it on another side, whatever the light shows by then.</summary>
    [Fact]
    public void WhoStopsTooFarOnRedIsWarnedUntilHeBacksOut()
    {
        var (rules, middle) = (drive.Car.Object.Get<GPSPlayerCar>()!, drive.Crossing.Transform.Position);
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = LightState.Red;
        drive.MoveTo(middle + new Vector3(2, 0, -9), 0);
        Assert.True(rules.IsInOnRed);
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = LightState.Green;
        Assert.True(rules.IsInOnRed);
        drive.Car.RightBlinkers.Value = true; // that is allowed
        Assert.False(rules.IsInOnRed);
        drive.Car.RightBlinkers.Value = false;
        drive.MoveTo(middle + new Vector3(2, 0, -14), 0);
        Assert.False(rules.IsInOnRed);
        Assert.Equal("", drive.Verdicts);
        drive.Cross(CrossroadSide.Top);
        Assert.Equal("+Crossroad", drive.Verdicts);
    }

    [Fact]
    public void WhoeverReversesOntoACrossingHeHasLeftIsNotJudgedAgain()
    {
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = LightState.Green;
        drive.Cross(CrossroadSide.Top);
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = drive.Crossing.lightsStates[(int)CrossroadSide.Top] = LightState.Red;
        drive.Guide.Lane = new SceneObject("Next").Add<TrafficLineGroup>(lane => lane.points = [new(), new()]);
        drive.Roll(-6, 1.5f);
        Assert.Single(drive.Car.Object.Get<GPSPlayerCar>()!.crossings);
        Assert.False(drive.Car.Object.Get<GPSPlayerCar>()!.IsInOnRed); // back is the wrong way for him
        drive.Roll(6, 2.5f);
        Assert.Empty(drive.Car.Object.Get<GPSPlayerCar>()!.crossings);
        Assert.Equal("+Crossroad", drive.Verdicts);
    }

    [Fact]
    public void InTheMirroredViewARightTurnOnRedIsAFault()
    {
        PropertyKeys.InvertCamera.Value = true;
        drive.Car.LeftBlinkers.Value = drive.Car.RightBlinkers.Value = true;
        drive.Cross(CrossroadSide.Right);
        Assert.Equal("-Crossroad", drive.Verdicts);
    }

    [Fact]
    public void AZoneOfTheLevelJudgesTheSignalsAlone()
    {
        drive.Crossing.allwaysGreen = true;
        drive.MoveTo(drive.Crossing.Transform.Position, 0);
        drive.Run.Points.RequireBlinkers(true);
        drive.Run.GoTo(6);
        drive.Run.Points.RequireBlinkers(false);
        drive.MoveTo(drive.Crossing.Transform.Position + new Vector3(14, 0, 0), 90);
        Assert.Equal("", drive.Verdicts);
    }

    /// <summary>12 m/s are shown as 32.6, 14 as 38, 18 as 49. Without a limit: on a meadow, where 40 holds.</summary>
    [Theory]
    [InlineData(null, 15, 2, "")]
    [InlineData(null, 18, 2, "-Speed")]
    [InlineData(30f, 12, 5, "")]
    [InlineData(30f, 14, 0.8f, "")]
    [InlineData(30f, 14, 2, "-Speed")]
    [InlineData(30f, 14, 8, "-Speed -Speed")]
    public void ALittleTooFastOrForAMomentIsFree(float? limit, float speed, float seconds, string verdicts)
    {
        drive.Guide.Lane = null;
        if (limit is { } written)
            drive.Guide.LimitSpeed(written);

        drive.MoveTo(new Vector3(60, 0, 0), 90);
        drive.Roll(speed, seconds);
        Assert.Equal(verdicts, drive.Verdicts);
    }

    [Fact]
    public void ASolidLineCountsOnceForAWhile()
    {
        AddSolidLines(6, 9, 100);
        drive.MoveTo(new Vector3(-60, 0, 0), 0);
        drive.Roll(5, 3);
        Assert.Equal("-DoubleLine", drive.Verdicts);
        drive.Run.GoTo(20);
        drive.MoveTo(new Vector3(-60, 0, 95), 0);
        drive.Roll(5, 2);
        Assert.Equal("-DoubleLine -DoubleLine", drive.Verdicts);
    }

    [Fact]
    public void ARedLightHurriesUpForWhoeverWaits()
    {
        new SceneObject("Traffic").Add<TrafficManager>();
        drive.Run.Levels.Host.StepUntil(() => drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] == LightState.Red, limit: 40);
        drive.MoveTo(new Vector3(2, 0, 20), 0);
        drive.Roll(0, 5.5f);
        Assert.NotEqual(LightState.Red, drive.Crossing.lightsStates[(int)CrossroadSide.Bottom]);
    }

    /// <summary>Speed before the line; 0 is a stop.</summary>
    [Theory]
    [InlineData(0, 0, "+Sign")]
    [InlineData(4, 0, "-Sign")]
    [InlineData(4, 180, "")]
    public void AStopSignWantsAllWheelsStill(float speed, float yaw, string verdicts)
    {
        AddSign<SignStop>();
        Pass(speed, yaw);
        Assert.Equal(verdicts, drive.Verdicts);
        drive.MoveTo(new Vector3(-60, 0, 50), 0);
        Pass(speed, yaw);
        Assert.Equal($"{verdicts} {verdicts}".Trim(), drive.Verdicts);
    }

    [Fact]
    public void WhoeverRollsToAndFroBeforeAStopSignIsPraisedOnce()
    {
        AddSign<SignStop>();
        drive.MoveTo(new Vector3(-60, 0, -25), 0);
        for (int stops = 0; stops < 3; stops++)
        {
            drive.Roll(10, 1.5f);
            drive.Roll(0, 0.5f);
            drive.Roll(-10, 1.5f);
        }

        Assert.Equal("+Sign", drive.Verdicts);
    }

    [Fact]
    public void WhoeverBacksOverTheLineIsNotJudgedAgain()
    {
        AddSign<SignStop>();
        drive.MoveTo(new Vector3(-60, 0, 25), 0);
        drive.Roll(-10, 2);
        drive.Roll(-10, 2);
        Assert.True(drive.Car.Transform.Position.Z < -5);
        Assert.Equal("", drive.Verdicts);
    }

    /// <summary>
    /// He ran over the line, winds back to so many metres before it, and comes again. The watched way begins 20 m before it: who is put
    /// down right there drives in at once.
    /// </summary>
    [Theory]
    [InlineData(20.5f, 0, "+Sign")]
    [InlineData(20.5f, 10, "-Sign")]
    [InlineData(20.2f, 0, "+Sign")]
    [InlineData(12, 0, "+Sign")]
    [InlineData(12, 10, "-Sign")]
    public void AfterARewindAStopSignCountsAsBefore(float before, float speed, string verdicts)
    {
        AddSign<SignStop>();
        drive.MoveTo(new Vector3(-60, 0, -25), 0);
        drive.Run.Points.Object.Add<ComfortStateRecorder>();
        drive.Roll(10, 3);
        Assert.Equal("-Sign", drive.Verdicts);
        WindBackTo(-before);
        drive.Roll(10, before / 10 - 0.5f);
        drive.Roll(speed, 0.4f);
        drive.Roll(10, 2);
        Assert.Equal(verdicts, drive.Verdicts);
    }

    /// <summary>Who is put down right before a crossing comes to it like anybody; it begins at 30 m.</summary>
    [Fact]
    public void AfterARewindACrossingAheadIsJudged()
    {
        drive.MoveTo(new Vector3(2, 0, 20), 0);
        drive.Run.Points.Object.Add<ComfortStateRecorder>();
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = LightState.Red;
        drive.Roll(10, 3.5f);
        Assert.Equal("-Crossroad", drive.Verdicts);
        WindBackTo(29.5f);
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = LightState.Green;
        drive.Roll(10, 2.5f);
        Assert.Equal("+Crossroad", drive.Verdicts);
    }

    /// <summary>
    /// The line lies at 25 m, the crossing begins at 32 m. Whoever is wound back between them comes to it with the light that he had.
    /// </summary>
    [Theory]
    [InlineData(LightState.Yellow, LightState.Red, 4, "+Crossroad")]
    [InlineData(LightState.Red, LightState.Green, 4, "-Crossroad")]
    [InlineData(LightState.Red, LightState.Green, 0, "+Crossroad")]
    public void TheLightAtTheStopLineCounts(LightState atLine, LightState behindIt, float speed, string verdict)
    {
        drive.Crossing.stopLine = 7;
        drive.Guide.Lane!.points[^1].cachedGlobalPosition = new Vector3(2, 0, 32);
        drive.Run.Points.Object.Add<ComfortStateRecorder>();
        drive.MoveTo(new Vector3(2, 0, 15), 0);
        Drive(atLine, 10, 1.2f);
        float place = drive.Car.Transform.Position.Z;
        Drive(behindIt, speed, 0.5f);
        Drive(behindIt, 10, 3);
        Assert.Equal(verdict, drive.Verdicts);
        if (speed == 0)
            return;

        WindBackTo(place);
        Drive(behindIt, 10, 3);
        Assert.Equal(verdict, drive.Verdicts);

        void Drive(LightState light, float speed, float seconds)
        {
            drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = light;
            drive.Roll(speed, seconds);
        }
    }

    /// <summary>The crossing ends at 50 m. Its light may change until he leaves it again.</summary>
    [Theory]
    [InlineData(LightState.Green, 40, "+Crossroad")]
    [InlineData(LightState.Green, 49, "+Crossroad")]
    [InlineData(LightState.Red, 40, "-Crossroad")]
    public void WhoeverWindsBackIntoACrossingIsJudgedWhenHeLeavesItAgain(LightState light, float ahead, string verdict)
    {
        drive.MoveTo(new Vector3(2, 0, 20), 0);
        drive.Run.Points.Object.Add<ComfortStateRecorder>();
        drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = light;
        drive.Roll(10, 3.5f);
        for (int drives = 0; drives < 2; drives++)
        {
            Assert.Equal(verdict, drive.Verdicts);
            WindBackTo(ahead);
            Assert.Equal("", drive.Verdicts);
            drive.Crossing.lightsStates[(int)CrossroadSide.Bottom] = LightState.Yellow;
            drive.Roll(10, 2);
        }

        Assert.Equal(verdict, drive.Verdicts);
    }

    [Fact]
    public void ASolidLineThatWasPaidForCostsNothingAfterARewind()
    {
        AddSolidLines(6, 14, 80);
        drive.MoveTo(new Vector3(-60, 0, 0), 0);
        drive.Run.Points.Object.Add<ComfortStateRecorder>();
        drive.Roll(10, 9);
        Assert.Equal("-DoubleLine -DoubleLine", drive.Verdicts);
        WindBackTo(10);
        drive.Roll(10, 1);
        Assert.Equal("-DoubleLine", drive.Verdicts);
    }

    [Fact]
    public void WhoeverWindsBackToAWallThatHeLeansOnPaysForItOnce()
    {
        var wall = new SceneObject("Wall");
        wall.Transform.Position = new Vector3(-60, 0, 10);
        wall.Add<BoxShape>(box => box.Size = new Vector3(10, 4, 1));
        drive.MoveTo(new Vector3(-60, 0, 7), 0);
        drive.Run.Points.Object.Add<ComfortStateRecorder>();
        for (int pushes = 0; pushes < 8; pushes++)
            drive.Roll(1, 0.5f);

        Assert.Equal("-Crash", drive.Verdicts);
        var (time, place) = (drive.Run.Level.ElapsedTime, drive.Car.Transform.Position);
        drive.Roll(-10, 2);

        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        recorder.SetTime(time);
        drive.Car.Rigidbody.Teleport(place, Quaternion.Identity);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
        drive.Roll(1, 2);
        Assert.Equal("-Crash", drive.Verdicts);
    }

    [Theory]
    [InlineData(0, "-Sign")]
    [InlineData(180, "")]
    public void NobodyDrivesInAgainstTheSign(float yaw, string verdicts)
    {
        AddSign<NoEntrySign>();
        Pass(4, yaw);
        Assert.Equal(verdicts, drive.Verdicts);
    }

    [Fact]
    public void WhoeverTurnsAwayBeforeTheLineIsNotJudged()
    {
        var sign = AddSign<SignStop>();
        drive.MoveTo(new Vector3(-60, 0, -25), 0);
        drive.Roll(10, 1.5f);
        Assert.Equal(SignState.PlayerInZone, sign.state);
        drive.MoveTo(new Vector3(-70, 0, -5), -90);
        Assert.Equal(SignState.PlayerOutsideZone, sign.state);
        Assert.Equal("", drive.Verdicts);
    }

    /// <summary>To an earlier place of a drive straight ahead, at 10 m/s.</summary>
    private void WindBackTo(float ahead)
    {
        var (recorder, place) = (GameStateRecorder.Instance!, drive.Car.Transform.Position);
        recorder.StartRewind();
        drive.Run.Levels.Host.Step(2);
        recorder.SetTime(drive.Run.Level.ElapsedTime - (place.Z - ahead) / 10);
        drive.Car.Rigidbody.Teleport(place with { Z = ahead }, Quaternion.Identity);
        recorder.StopRewind(GameStateRecorder.StopRewindMethod.Regular);
    }

    /// <summary>Along the way that the sign watches, or against it.</summary>
    private void Pass(float speed, float yaw)
    {
        float way = yaw == 0 ? 1 : -1;
        drive.MoveTo(new Vector3(-60, 0, -25 * way), yaw);
        drive.Roll(10, 1.5f);
        drive.Roll(speed, 0.5f);
        drive.Roll(10, 2);
    }

    private static void AddSolidLines(params float[] ahead)
    {
        foreach (float place in ahead)
        {
            var line = new SceneObject("Line") { Layer = Layers.Number(LayerNames.LinesPassingNotAllowed) };
            line.Transform.Position = new Vector3(-60, 0, place);
            line.Add<BoxShape>(box => (box.IsVolume, box.Size) = (true, new Vector3(30, 1, 0.3f)));
        }
    }

    /// <summary>Its line lies at 0.</summary>
    private static T AddSign<T>() where T : Sign, new()
    {
        var home = new SceneObject("Sign");
        home.Transform.Position = new Vector3(-60, 0, 0);
        var sign = home.Add<T>();
        Add<SignStartLineTrigger>(-9, 20);
        Add<SignEndLineTrigger>(0, 0.5f);
        return sign;

        void Add<TTrigger>(float ahead, float length) where TTrigger : SignTrigger, new()
        {
            var volume = new SceneObject("Volume", home.Transform) { Layer = Layers.Number(LayerNames.SignZone) };
            volume.Add<BoxShape>(box => (box.IsVolume, box.Size, box.Centre) = (true, new Vector3(4, 3, length), new Vector3(0, 1, ahead)));
            volume.Add<TTrigger>();
        }
    }
}
