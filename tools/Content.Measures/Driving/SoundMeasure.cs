using Kerbline.Content.Sounds.Signal;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;

namespace Kerbline.Content.Measures.Driving;

/// <summary>How loud a vehicle is in each part of a short drive, in LUFS as the player hears it.</summary>
internal static class SoundMeasure
{
    /// <param name="vehicle">Id.</param>
    /// <exception cref="ArgumentException">There is no such vehicle.</exception>
    [Example("Torvan_T150", "how loud it is at rest, at full throttle, in a crash")]
    public static IEnumerable<Figure> Measure(string vehicle)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
        var heard = new List<float>();
        SoundOutput.Recorder = samples => heard.AddRange(samples);
        var ground = new ProvingGround(game, vehicle);
        ground.Run(2);
        yield return Take("start");
        ground.Run(3);
        yield return Take("rest");
        ground.Driver.Throttle = 0.6f;
        ground.Run(3);
        yield return Take("pulling away");
        ground.Driver.Throttle = 1;
        ground.Run(6);
        yield return Take("full");
        ground.Driver.Throttle = 0;
        ground.Run(3);
        yield return Take("rolling");
        ground.Driver.Steer = 1;
        ground.Run(1.5f);
        yield return Take("sliding");
        ground.Driver.Steer = 0;
        ground.Stop();
        yield return Take("braking");

        var wall = new SceneObject("Wall");
        wall.Transform.Place(ground.Body.Position + ground.Car.Transform.Forward * 45, ground.Body.Rotation);
        wall.Add<BoxShape>(box => box.Size = new Vector3(60, 6, 1));
        ground.Driver.Throttle = 1;
        ground.RunUntil(() => ground.Speed < 1 && ground.Body.Velocity.Length() < 3 && heard.Count > 200_000, limit: 12);
        ground.Driver.Throttle = 0;
        ground.Run(2);
        yield return Take("crash", strongest: true);
        ground.Car.CanDriveProperty.Value = false;
        ground.Run(2);
        yield return Take("stop", strongest: true);
        foreach (var error in game.Errors)
            throw new InvalidOperationException(error.Text);

        Figure Take(string name, bool strongest = false)
        {
            double[][] sides = [new double[heard.Count / 2], new double[heard.Count / 2]];
            for (int i = 0; i < heard.Count; i++)
                sides[i % 2][i / 2] = heard[i];

            heard.Clear();
            return new Figure($"sound.{name}", strongest ? Loudness.Strongest(sides) : Loudness.Average(sides), "LUFS");
        }
    }
}
