using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Scoring;

public sealed class DrivingPoints : IDisposable
{
    private readonly ScoredRun run = new();

    public void Dispose() => run.Dispose();

    /// <summary>Deeds with + and faults with -, as they are reported; a number is the variation.</summary>
    [Theory]
    [InlineData("", 100, 3)]
    [InlineData("+Engine +Seatbelt +Engine +Seatbelt", 180, 3)]
    [InlineData("-Seatbelt +Seatbelt", 60, 2)]
    [InlineData("+HeadLights", 100, 3)]
    [InlineData("-Crossroad +Crossroad +Blinkers", 140, 3)]
    [InlineData("-Crossroad -Sign2 -Wipers2", 0, 2)]
    [InlineData("-Crossroad -Sign -Speed -DoubleLine", -60, 1)]
    [InlineData("-Braking", 100, 3)]
    public void DecideAboutStars(string deeds, int points, int stars)
    {
        run.Play();
        foreach (string deed in deeds.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int variation = char.IsDigit(deed[^1]) ? deed[^1] - '0' : 1;
            var type = Enum.Parse<ComfortPointsType>(deed[1..].TrimEnd('2'));
            if (deed[0] == '+')
                run.Points.IncreasePoints(type, variant: variation);
            else
                run.Points.DecreasePoints(type, variation: variation);
        }

        Assert.Equal(points, run.Points.currentPoints);
        Assert.Equal(points - 100, ComfortPoints.carHandlingBonus + ComfortPoints.carHandlingErrors + ComfortPoints.roadRulesBonus + ComfortPoints.roadPenalties);
        run.Win();
        var saved = run.Level.CurrentScoreData!;
        Assert.Equal((points, stars, stars, stars == 3), (saved.ScoreBest, saved.StarCount, run.Level.Score!.StarCount, saved.LevelState == LevelState.Gold));
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void NobodyIsBlamedWhereItIsSwitchedOff()
    {
        run.Play();
        run.Points.disabledScoringTypes[(int)ComfortPointsType.Speed] = true;
        run.Points.disabledTemporalScoringTypes[(int)ComfortPointsType.Sign] = true;
        run.Points.DecreasePoints(ComfortPointsType.Speed);
        run.Points.DecreasePoints(ComfortPointsType.Sign, force: true);
        Assert.Equal(100, run.Points.currentPoints);
        run.Points.DecreasePoints(ComfortPointsType.Speed, force: true);
        Assert.Equal(60, run.Points.currentPoints);
    }

    [Theory]
    [InlineData(20, "", LayerNames.Default, 50)]
    [InlineData(7.9f, "", LayerNames.Traffic, 25)]
    [InlineData(2.5f, "", LayerNames.Default, 10)]
    [InlineData(0, "", LayerNames.Default, 5)]
    [InlineData(20, TagNames.Movable, LayerNames.Default, 2)]
    [InlineData(2.5f, TagNames.Movable, LayerNames.Default, 0)]
    [InlineData(20, "", LayerNames.Pedestrian, 0)]
    public void CrashesCostByStrengthAndByWhatWasHit(float speed, string tag, string layer, int cost)
    {
        run.Play();
        run.Car.Seatbelts.Value = true;
        run.GoTo(10);
        run.Drive(speed);
        var thing = new SceneObject("Thing") { Tag = tag, Layer = Layers.Number(layer) };
        var contact = new Contact { Own = run.Car.Object.GetInChildren<BoxShape>()!, Other = thing.Add<BoxShape>() };
        run.Car.OnVehicleCollision(contact);
        Assert.Equal(100 - cost, run.Points.currentPoints);

        run.Car.OnVehicleCollision(contact); // the same blow goes on
        Assert.Equal(100 - cost, run.Points.currentPoints);
        run.Car.Rigidbody.Velocity = Vector3.Zero;
        run.GoTo(run.Level.ElapsedTime + 2.1f);
        run.Car.OnVehicleCollision(contact); // he leans on it
        Assert.Equal(100 - cost, run.Points.currentPoints);
        for (int piece = 1; piece < 9; piece++) // of a fence along which he slides
        {
            var next = new SceneObject("Thing") { Tag = tag, Layer = Layers.Number(layer) };
            next.Transform.Position = new Vector3(0, 0, piece);
            run.Car.JumpTo(run.Car.Transform.Position + Vector3.UnitZ, Quaternion.Identity);
            run.GoTo(run.Level.ElapsedTime + 2.1f);
            run.Car.OnVehicleCollision(contact with { Other = next.Add<BoxShape>() });
        }

        Assert.Equal(100 - cost, run.Points.currentPoints);
        run.Car.JumpTo(run.Car.Transform.Position + new Vector3(0, 0, 5), Quaternion.Identity);
        run.Drive(speed);
        run.Car.OnVehicleCollision(contact);
        Assert.Equal(100 - 2 * cost, run.Points.currentPoints);
    }

    [Fact]
    public void LampsArePaidOnceWhereTheSceneryIsDark()
    {
        run.Play();
        new SceneObject("Light").Add<SceneryLight>(light => light.NeedsLamps = true);
        run.Level.RestartLevel();
        run.Levels.WaitFor(GameState.Playing);
        run.Points.IncreasePoints(ComfortPointsType.HeadLights);
        run.Points.IncreasePoints(ComfortPointsType.HeadLights);
        Assert.Equal(140, run.Points.currentPoints);
    }

    [Fact]
    public void EasyForgivesAFifth()
    {
        run.Play();
        GameplaySettings.Difficulty.Value = "Easy";
        run.Points.DecreasePoints(ComfortPointsType.Crossroad);
        Assert.Equal(68, run.Points.currentPoints);
    }

    [Fact]
    public void HabitsCountAgainOnlyAfterTheirPause()
    {
        run.Play();
        run.GoTo(5);
        Assert.Equal(100, run.Points.currentPoints); // nobody needs a belt while standing
        run.Drive(3);
        run.GoTo(9);
        Assert.Equal(60, run.Points.currentPoints);
        run.GoTo(11);
        Assert.Equal(20, run.Points.currentPoints);
        run.Car.Seatbelts.Value = true;
        run.GoTo(30);
        Assert.Equal(20, run.Points.currentPoints);

        run.Points.isNightScenery = true;
        run.GoTo(31);
        Assert.Equal(-20, run.Points.currentPoints);
        run.Car.FrontLights.Value = 1;
        run.GoTo(50);
        Assert.Equal(-20, run.Points.currentPoints);

        run.Level.RestartLevel();
        run.Levels.WaitFor(GameState.Playing);
        run.Drive(3);
        run.GoTo(3);
        Assert.Equal(60, run.Points.currentPoints); // the pause was that of the last run
    }

    [Theory]
    [InlineData(14, 60)]
    [InlineData(12, 100)]
    public void ZonesLimitTheSpeed(float speed, int points)
    {
        run.Play();
        run.Car.Seatbelts.Value = true;
        SpeedUnitSettings.IsMphUnit.Value = false;
        run.GoTo(5);
        run.Drive(speed);
        run.GoTo(9);
        Assert.Equal(100, run.Points.currentPoints); // 40 hold where no sign stands

        var guide = TrafficGPS.Instance!;
        guide.LimitSpeed(30); // 12 m/s are shown as 32.6
        run.GoTo(9.8f);
        Assert.Equal(100, run.Points.currentPoints); // a moment is free
        run.GoTo(11.5f);
        run.GoTo(12);
        Assert.Equal(points, run.Points.currentPoints);
    }

    [Fact]
    public void ARunIsLostAtItsMinimum()
    {
        run.Play();
        run.Points.DecreasePoints(ComfortPointsType.Crossroad, multiplier: 5);
        run.Levels.WaitFor(GameState.EndGameScreen);
        Assert.Equal((GameResult.Failed, 0), (run.Level.GameResult, run.Level.CurrentScoreData!.StarCount));
        Assert.Empty(run.Errors);
    }
}
