using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Vehicles;

public sealed class Sounds : IDisposable
{
    private readonly TestCar car = new();
    private readonly SoundController sounds;

    public Sounds()
    {
        sounds = car.Car.Object.Add<SoundController>(made =>
        {
            (made.engineThrottle, made.engineNoThrottle) = (Clip("pull"), Clip("free"));
            (made.startEngine, made.engineStop, made.carHorn) = (Clip("start"), Clip("stop"), Clip("horn"));
            (made.crashHiSpeed, made.crashMiddle, made.crashLowSpeed) = (Clip("high"), Clip("middle"), Clip("low"));
            made.rolling = [new RollingClip { clip = Clip("road") }];
            (made.skid, made.kerb) = (Clip("skid"), Clip("kerb"));
        });
    }

    public void Dispose() => car.Dispose();

    [Fact]
    public void TheEngineIsHeardAsItWorks()
    {
        car.Game.StepSeconds(0.5f);
        Assert.Equal("start", Heard());
        car.Game.StepSeconds(1.5f);
        Assert.Equal("free pull", Heard());
        Speaker pull = Find("pull"), free = Find("free");
        var (idle, idlePitch) = (pull.Volume, pull.Pitch);
        Assert.True(free.Volume > pull.Volume);

        car.Driver.Throttle = 1;
        car.Game.StepSeconds(2);
        car.Game.StepUntil(() => car.Drivetrain is { throttle: 1, changingGear: false }, limit: 2);
        car.Game.StepSeconds(0.3f);
        Assert.True(pull.Volume > 3 * idle && pull.Volume > free.Volume);
        Assert.True(pull.Pitch > idlePitch + 0.2f);
        Assert.Equal((pull.Pitch, pull), (free.Pitch, free.InStepWith));
        Assert.Contains("road", Heard());

        Clock.Scale = 0;
        car.Game.Step(2);
        Assert.All(sounds.Sources, source => Assert.True(source.Muted));
        Clock.Scale = 1;
        car.Game.Step(2);
        Assert.All(sounds.Sources, source => Assert.False(source.Muted));

        car.Car.CanDriveProperty.Value = false;
        Assert.StartsWith("road stop", Heard());
        car.Car.CanDriveProperty.Value = true; // at once
        car.Game.StepSeconds(1.5f);
        Assert.Contains("pull", Heard());
        car.Car.CanDriveProperty.Value = false;
        sounds.Finish();
        car.Car.CanDriveProperty.Value = true;
        car.Game.StepSeconds(2);
        Assert.Equal("", Heard());
    }

    [Theory]
    [InlineData(2, 0, "low")]
    [InlineData(7, 0, "middle")]
    [InlineData(12, 0, "high middle")]
    [InlineData(12, 3, "")] // it makes its own noise
    public void BlowsSoundByTheirStrength(float speed, float weight, string expected)
    {
        car.Game.StepSeconds(2);
        var thing = new SceneObject("Thing");
        thing.Transform.Position = car.Car.Transform.Position + new Vector3(0, 0.7f, 2.25f + speed * 0.02f);
        thing.Add<BoxShape>(box => box.Size = new Vector3(3, 1, 0.4f));
        if (weight > 0)
            thing.Add<Body>().Mass = weight;

        car.Car.Rigidbody.Velocity = new Vector3(0, 0, speed);
        car.Game.StepSeconds(0.3f);
        string[] others = ["free", "kerb", "pull", "road", "skid"];
        Assert.Equal(expected, string.Join(' ', Heard().Split(' ').Except(others)));
    }

    private static SoundClip Clip(string name) => SoundClip.FromSamples(name, new float[48000]);

    private Speaker Find(string clip) => sounds.Sources.First(source => source.Clip?.Name == clip);

    private string Heard() => string.Join(' ', sounds.Sources
        .Where(source => source is { IsPlaying: true, Volume: > 0 }).Select(source => source.Clip!.Name).Distinct().Order());
}
