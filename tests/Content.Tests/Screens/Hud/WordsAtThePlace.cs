using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Hud;
using Velmorin;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Screens.Hud;

/// <summary>What a driver reads while he parks, and when he touches something.</summary>
public sealed class WordsAtThePlace : IDisposable
{
    private readonly DrivenLevel run = new("DrivingLicense/level05");

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData(0.05f, 0.05f, 0, "Exactly as painted")]
    [InlineData(0.3f, 0, 0, "Neat, only 30 cm off")]
    [InlineData(0.5f, 0.2f, 0, "50 cm too far right")]
    [InlineData(-0.3f, -0.5f, 1, "50 cm too far back", "30 cm too far left")]
    [InlineData(0.3f, 0, 6, "A little crooked", "30 cm too far right")]
    [InlineData(0.1f, 0.1f, 30, "Too crooked")]
    [InlineData(0.3f, 1.2f, 6, "120 cm too far forward", "A little crooked", "30 cm too far right")] // not enough: all of it counts
    public void WhoeverStandsReadsAllThatMatters(float right, float ahead, float yaw, params string[] words)
    {
        PropertyKeys.MphSpeedUnit.Value = false;
        foreach (var gate in WaypointManager.Instance!.Waypoints.ToArray())
            gate.VisitWaypoint();

        var level = GameManager.Instance!;
        var place = level.FinishMonitor!.Transform;
        level.Vehicle!.JumpTo(place.PointToWorld(new Vector3(right, 0, ahead)), place.Rotation * Maths.FromAngles(new Vector3(0, yaw, 0)));
        run.Game.StepSeconds(1);
        var bar = World.Find<ParkingBar>()!;
        Assert.Equal(words, bar.faults.Select(line => line.Text).Where(text => text != ""));
        Assert.Equal(string.Join(", ", words), string.Join(", ", ParkingRemark.Of((PreciseParkingFinish)level.FinishMonitor)));
        Assert.True(bar.remark.Object.ActiveInScene);
        bool isEnough = ((PreciseParkingFinish)level.FinishMonitor).IsParked;
        Assert.Equal(isEnough, World.Find<NextPlace>()!.words.Text == "Stop in the frame"); // else he would be sent farther
        Assert.Empty(run.Errors);
    }

    /// <summary>Whoever gives a mission up on the way and begins another one reads how to park there.</summary>
    [Fact]
    public void EachMissionSaysItself()
    {
        foreach (var (mission, words) in ((string, string)[])
            [("Halvesk_Car/level01", "hudPark"), ("Halvesk_Car/level03", "hudParkBackwards"), ("Halvesk_Car/level01", "hudPark")])
        {
            run.Change(mission);
            run.Game.StepSeconds(3); // he is led over the streets
            var sign = World.Find<NextPlace>()!;
            Assert.False(sign.place.Active);
            var (place, start) = (GameManager.Instance!.FinishMonitor!.Transform, GameManager.Instance.Vehicle!.Transform);
            var (position, rotation) = (start.Position, start.Rotation);
            foreach (var gate in WaypointManager.Instance!.Waypoints.ToArray())
                gate.VisitWaypoint();

            GameManager.Instance.Vehicle.JumpTo(place.PointToWorld(new Vector3(0, 0, 7)), place.Rotation);
            run.Game.StepSeconds(0.5f);
            Assert.Equal((true, words), (sign.place.Active, sign.words.LocaleKey));
            GameManager.Instance.Vehicle.JumpTo(position, rotation);
            run.Game.StepSeconds(0.5f);
        }
    }

    /// <summary>Its tail may stand out on the other side. Whoever lost nothing was not late.</summary>
    [Fact]
    public void WithATrailerTheResultNamesTheFront()
    {
        run.Change("TavorenDocks_Truck/level03");
        World.Find<ReducePointsInIntervalsV2>()!.levelLength = 1;
        DriverSwitches.Engine();
        foreach (var gate in WaypointManager.Instance!.Waypoints.ToArray())
            gate.VisitWaypoint();

        var level = GameManager.Instance!;
        var place = level.FinishMonitor!.Object.Get<VehicleMarker>()!.cabOutline!.Transform;
        run.Game.StepSeconds(2);
        level.Vehicle!.JumpTo(place.PointToWorld(new Vector3(-0.7f, 0, 0)), place.Rotation, isStraight: true);
        Assert.True(run.Game.StepUntil(() => level.GameState == GameState.EndGameScreen, limit: 10));
        var result = Core.UI.GetWindow<ResultWindow>()!;
        Assert.Equal("Front 70 cm too far left", result.parking.remark.text);
        Assert.DoesNotContain("late", result.best.remark.text);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void VeraNeverSaysTheSameTwiceInADrive()
    {
        var remarks = new BumpRemarks();
        foreach (string reason in new[] { "crashCarWarnInfo", "crashOtherWarnInfo", "bumpLoose1" })
        {
            var said = new HashSet<string>();
            string words;
            while ((words = remarks.Next(reason, "hitBench")) != "A bench")
                Assert.True(said.Add(words) && words.Length > 12, words);

            Assert.InRange(said.Count, 5, 20);
            remarks.Forget();
            string first = remarks.Next(reason, "hitBench");
            Assert.Contains(first, said);
            remarks.Forget();
            Assert.NotEqual(first, remarks.Next(reason, "hitBench")); // the next drive
        }
    }
}
