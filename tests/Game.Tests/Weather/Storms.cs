using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Game.Tests.Scoring;
using Performance;
using VirovovIror.Scoring;
using VirovovIror.Weather;

namespace Kerbline.Game.Tests.Weather;

/// <summary>A storm of 20 seconds, 10 seconds after the start.</summary>
public sealed class Storms : IDisposable
{
    private readonly ScoredRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void AStormComesPassesAndLeavesTheLevelDry()
    {
        var rain = Begin();
        int ended = 0;
        rain.StormEnded += () => ended++;
        Pass(9.5f);
        Assert.Equal(0, rain.stormPower);
        Pass(10);
        Assert.InRange(rain.stormPower, 0.99f, 1);
        Pass(11);
        Assert.Equal((0, 1), (rain.stormPower, ended));
        Pass(60);
        Assert.Equal((0, 1), (rain.stormPower, ended));
    }

    [Fact]
    public void TheWeatherGoesBackWithTheLevelsTime()
    {
        var rain = Begin();
        Pass(13);
        float young = rain.stormPower;
        float then = run.Level.ElapsedTime;
        Assert.InRange(young, 0.1f, 0.9f);
        Pass(25); // over, and a new wait has begun
        Assert.Equal(0, rain.stormPower);

        run.GoTo(then);
        Assert.Equal(young, rain.stormPower, 0.05f);
        Pass(6);
        Assert.InRange(rain.stormPower, 0.99f, 1);
        run.GoTo(2);
        Assert.Equal(0, rain.stormPower);
    }

    [Fact]
    public void SteadyRainStaysAlsoAfterARewindAndBeginsAnewAfterARestart()
    {
        var rain = Begin(passes: false);
        Pass(100);
        Assert.InRange(rain.stormPower, 0.99f, 1);
        run.GoTo(60);
        Pass(5);
        Assert.InRange(rain.stormPower, 0.99f, 1);

        run.Level.RestartLevel();
        run.Levels.WaitFor(VirovovIror.Gameplay.GameState.Playing);
        Pass(5);
        Assert.Equal(0, rain.stormPower);
        Pass(15);
        Assert.InRange(rain.stormPower, 0.99f, 1);
    }

    [Fact]
    public void OthersMaySteerIt()
    {
        var rain = Begin();
        (rain.customStormSteering, rain.stormPower) = (true, 0.8f);
        Pass(30);
        Assert.Equal(0.8f, rain.stormPower);
        rain.forceFade = true;
        Pass(5);
        Assert.Equal(0, rain.stormPower);
        rain.StartRain(0.5f);
        Pass(0.1f);
        Assert.InRange(rain.stormPower, 0.99f, 1);
    }

    [Fact]
    public void RoadsAreWetOnlyUnderAClosedSky()
    {
        var shown = new Surroundings();
        Begin(seen: shown);
        float wettest = 0;
        for (int second = 0; second < 120; second++)
        {
            Pass(1);
            wettest = Math.Max(wettest, shown.Wetness);
            Assert.False(shown is { SunCastsShadows: true, Wetness: > 0 });
        }

        Assert.InRange(wettest, 0.9f, 1);
        Assert.Equal((0, 0, true), (shown.Rain, shown.Wetness, shown.SunCastsShadows));
        Assert.Equal(3, shown.Sun.R, 0.01f);
    }

    /// <summary>It follows the rain slowly.</summary>
    [Fact]
    public void TheSkyGoesBackToo()
    {
        var shown = new Surroundings();
        Begin(seen: shown);
        Pass(9);
        var (time, sun) = (run.Level.ElapsedTime, shown.Sun.R);
        Pass(9);
        Assert.True(shown is { SunCastsShadows: false, Wetness: > 0.5f });
        var recorder = GameStateRecorder.Instance!;
        recorder.StartRewind();
        for (int i = 0; i < 2; i++)
        {
            recorder.SetTime(time);
            run.Levels.Host.Step();
            Assert.True(shown is { SunCastsShadows: true, Wetness: 0 });
            Assert.Equal(sun, shown.Sun.R, 0.05f);
            recorder.SetTime(time + 9);
            run.Levels.Host.Step();
            Assert.True(shown is { SunCastsShadows: false, Wetness: > 0.5f });
        }
    }

    [Fact]
    public void WhoForgetsWipersInHeavyRainPays()
    {
        var rain = Begin(passes: false);
        run.Car.Seatbelts.Value = true;
        rain.StartRain(0.5f);
        run.Drive(5);
        Assert.Equal(100, run.Points.currentPoints);
        Pass(3);
        Assert.Equal((0, 1), (run.Points.Account.Faults(ComfortPointsType.HeadLights), run.Points.Account.Faults(ComfortPointsType.Wipers)));

        float left = run.Points.currentPoints;
        run.Car.Wipers = true;
        Pass(40);
        Assert.Equal(left, run.Points.currentPoints);
    }

    [Theory]
    [InlineData(DevicePerformanceClass.Medium_Slow, 24)]
    [InlineData(DevicePerformanceClass.Slow, 12)]
    public void SlowComputersHaveHalfOfTheDrops(DevicePerformanceClass computer, int drops)
    {
        run.Play();
        DevicePerformance.Instance.SetPerformanceClass(computer);
        var template = new SceneObject("Drop");
        var look = template.Add<Model>();
        template.Add<ScreenDrop>(drop => (drop.Renderer, drop.frames) = (look, [Mesh.Create("Drop", [], [])]));
        var rain = new SceneObject("Rain");
        new RainDrops { screenDropTemplate = template, rainOnScreenPooolSize = 24 }.Make(rain.Transform);
        Assert.Equal(drops, rain.GetAllInChildren<ScreenDrop>().Length);
    }

    /// <param name="seen">Light and roads that it changes; null: none.</param>
    private RainSystem Begin(bool passes = true, Surroundings? seen = null)
    {
        run.Play();
        run.Points.minPoints = -1000;
        var rain = new SceneObject("Rain").Add<RainSystem>(rain =>
        {
            (rain.nextStormDelay, rain.nextStormRandomDelay, rain.stormTime, rain.allowFade) = (10, 0, 20, passes);
            if (seen != null)
                rain.sky = new StormSky(seen, new Surroundings { SunCastsShadows = false, Wetness = 1, Rain = 1, Sun = new Color(0.1f, 0.1f, 0.1f) });
        });
        run.Levels.Host.Step();
        return rain;
    }

    private void Pass(float seconds) => run.Levels.Host.StepSeconds(seconds);
}
