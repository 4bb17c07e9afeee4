using System.Diagnostics;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;

namespace Kerbline.Engine.Tests.Physics;

public class LoadTests(Xunit.Abstractions.ITestOutputHelper output)
{
    /// <summary>A district as the game has it: streets, houses, traffic, people, signs.</summary>
    [Fact]
    public void ADistrictTakesLittleTimeAndNoMemory()
    {
        using var game = new Playground(ground: false);
        var builder = new MeshBuilder();
        for (int x = 0; x < 20; x++)
        {
            for (int z = 0; z < 20; z++)
            {
                Vector3 a = new(x * 4, 0, z * 4), right = new(4, 0, 0), up = new(0, 0, 4);
                builder.Quad(a, a + up, a + up + right, a + right);
            }
        }

        var tile = builder.Build("Tile");
        for (int i = 0; i < 36; i++)
        {
            var street = game.Add("Street", new(i % 6 * 80, 0, i / 6 * 80));
            street.Fixed = true;
            street.Add<MeshShape>(shape => shape.Mesh = tile);
        }

        for (int i = 0; i < 1000; i++)
            game.Add("House", new(i % 40 * 12 + 5, 10, i / 40 * 19 + 9)).Add<BoxShape>(box => box.Size = new(6, 20, 6));

        for (int i = 0; i < 300; i++)
        {
            var sign = game.Add("Sign", new(i % 20 * 24, 2, i / 20 * 32));
            sign.Add<BoxShape>(box => (box.Size, box.IsVolume) = (new(12, 4, 12), true));
        }

        for (int i = 0; i < 24; i++)
        {
            var place = new Vector3(i % 6 * 72 + 35, 0.6f, i / 6 * 95 + 30);
            VehicleTests.AddCar(game, place, Quaternion.Identity, 35000, 4500).Wheels[0].MotorTorque = 60;
        }

        var led = new List<Body>();
        for (int i = 0; i < 140; i++)
        {
            var place = new Vector3(i % 14 * 30 + 11, 1, i / 14 * 40 + 2);
            led.Add(game.AddBox(place, new(1.8f, 1.4f, 4.4f), prepare: body => body.IsKinematic = true));
        }

        Simulation.StepBegins += () =>
        {
            for (int i = 0; i < led.Count; i++)
                led[i].MoveTo(led[i].Position + new Vector3(0, 0, 0.02f), Quaternion.Identity);
        };
        long first = Stopwatch.GetTimestamp();
        game.Run(0.02f);
        output.WriteLine($"first step {Stopwatch.GetElapsedTime(first).TotalMilliseconds:F0} ms");
        game.Run(6);

        double[] frames = new double[200];
        long garbage = 0;
        for (int i = 0; i < frames.Length; i++)
        {
            long began = Stopwatch.GetTimestamp();
            game.Host.Step(1, Playground.Step);
            frames[i] = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            garbage = Math.Max(garbage, game.Host.LastFrame.GarbageBytes);
        }

        // Others may use the machine meanwhile, so the middle one counts.
        double perFrame = frames.Order().ElementAt(frames.Length / 2);
        output.WriteLine($"{perFrame:F3} ms a frame, at most {garbage} bytes");
        Assert.InRange(garbage, 0, 1000);
        Assert.InRange(perFrame, 0, 5);
    }
}
