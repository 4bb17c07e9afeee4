using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Screens.Hud;

/// <summary>A driver backs towards a wall.</summary>
public class SensorBeeps
{
    [Fact]
    public void TheyQuickenTowardsAWallAndStopWithTheCar()
    {
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () => GameStart.Begin(new StartChoice { Mission = "DrivingLicense/level02" })
        });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        game.Step(10);
        game.Input.Tap(Keys.E);
        game.StepSeconds(2);

        var car = (Car)GameManager.Instance!.Vehicle!;
        var wall = new SceneObject("Wall");
        wall.Transform.Place(car.Transform.Position - car.Transform.Forward * 5.5f, car.Transform.Rotation);
        wall.Add<BoxShape>(box => box.Size = new Vector3(8, 4, 1));

        var beeps = new List<double>();
        bool wasHeard = false, hasTone = false;
        double end = Clock.Now + 12;
        while (Clock.Now < end && !hasTone)
        {
            // He lets it creep.
            if (MathF.Abs(car.Velocity) < 0.45f)
                game.Input.Press(Keys.S);
            else
                game.Input.Release(Keys.S);

            game.Step();
            bool isHeard = Plays("parking_beep");
            if (isHeard && !wasHeard)
                beeps.Add(Clock.Now);

            wasHeard = isHeard;
            hasTone = Plays("parking_solid");
        }

        Assert.True(hasTone, $"No long tone after {beeps.Count} beeps.");
        Assert.InRange(beeps.Count, 4, 20);
        Assert.True(beeps[^1] - beeps[^2] < 0.6 * (beeps[1] - beeps[0]), string.Join(' ', beeps));

        GameManager.Instance.PauseLevel(true, false);
        game.Step(2);
        Assert.False(Plays("parking_solid"));
        GameManager.Instance.PauseLevel(false);
        game.Input.Release(Keys.S);
        game.Input.Press(Keys.Space);
        game.StepSeconds(2);
        Assert.False(Plays("parking_beep") || Plays("parking_solid"));
        Assert.Empty(game.Errors);
    }

    private static bool Plays(string clip) => World.FindAll<Speaker>().Any(speaker => speaker.IsPlaying && speaker.Clip?.Name == clip);
}
