using Kerbline.Content.Sounds.Signal;
using Kerbline.Content.Vehicles.Driving;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>
/// Six large cylinders, diesel, right under the driver: hard knocking, long waves, a whistling turbocharger.
/// </summary>
internal static class TruckVoice
{
    private static readonly double[] delays = [0, 0.9, 1.5, 1.2, 0.4, 0.8];

    public static VehicleVoice Voice => new()
    {
        Played = EngineVoice.Truck,
        Engine = Engine,
        GearChange = GearChanges.Heavy,
        Loudness = -18,
        GearLoudness = -29,
        IdleVolume = 0.44,
        StarterStrokes = 6.2,
        StarterTone = 300,
        StopTime = 0.9
    };

    private static Sound Engine(double speed, bool pulling)
    {
        var run = new EngineRun(speed, 6, pulling ? 0.04 : 0.08, 44);
        var exhaust = Filter.Pipe(0.0185, -0.5, 600)
            .Below(pulling ? 800 : 620, 0.5).Lift(90, 1, 2).Lift(210, 1, 5).Above(42, 0.6);
        var block = Filter.Body((390, 4, 1), (700, 6, 1), (1180, 8, 0.9), (1850, 9, 0.7), (2700, 10, 0.5), (3900, 12, 0.25));
        return run.Finish(3.2, run.Mix()
            .Add(0, run.Waves(pulling ? 0.75 : 1.2, 0, Way), exhaust)
            .Add(pulling ? -8 : -10, run.Combustion(0.2), block)
            .Add(pulling ? -15 : -17, run.Ticking(2, 0.4, 0.3), block.LiftAbove(900, 6))
            .Add(pulling ? -11 : -20, run.Flow(2.2, 0.12, 0.25), Filter.Band(650, 0.4))
            .Add(pulling ? -30 : -42, run.Whine(2900, 4), Filter.Open));
    }

    private static (double, double) Way(int cylinder) => (delays[cylinder], 1 + 0.1 * Math.Sin(cylinder * 1.7 + 1));
}
