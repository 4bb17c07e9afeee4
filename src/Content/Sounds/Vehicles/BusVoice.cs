using Kerbline.Content.Sounds.Signal;
using Kerbline.Content.Vehicles.Driving;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>Six cylinders, diesel, at the far end of a long body: soft knocking, a deep hum, the fan.</summary>
internal static class BusVoice
{
    private static readonly double[] delays = [0, 0.6, 1.1, 0.9, 0.3, 0.7];

    public static VehicleVoice Voice => new()
    {
        Played = EngineVoice.Bus,
        Engine = Engine,
        GearChange = GearChanges.Heavy,
        Loudness = -19.5,
        GearLoudness = -29,
        IdleVolume = 0.42,
        StarterStrokes = 7,
        StarterTone = 330,
        StopTime = 0.9
    };

    private static Sound Engine(double speed, bool pulling)
    {
        var run = new EngineRun(speed, 6, pulling ? 0.04 : 0.07, 33);
        var exhaust = Filter.Pipe(0.0145, -0.4, 500).Below(pulling ? 700 : 600, 0.5).Lift(235, 1, 5).Above(50, 0.6);
        var block = Filter.Body((480, 4, 1), (820, 6, 1), (1350, 8, 0.75), (2050, 9, 0.5), (3100, 10, 0.25)).Below(2600, 0.5);
        return run.Finish(3.5, run.Mix()
            .Add(0, run.Waves(pulling ? 0.8 : 1.1, 0, Way), exhaust)
            .Add(pulling ? -9 : -12, run.Combustion(0.18), block)
            .Add(pulling ? -16 : -19, run.Ticking(2, 0.4, 0.3), block.LiftAbove(900, 6))
            .Add(pulling ? -13 : -19, run.Flow(2.2, 0.12, 0.35), Filter.Band(520, 0.4))
            .Add(-21, run.Flow(4, 0, 3), Filter.Band(330, 0.8))
            .Add(pulling ? -33 : -43, run.Whine(2350, 3), Filter.Open));
    }

    private static (double, double) Way(int cylinder) => (delays[cylinder], 1 + 0.08 * Math.Sin(cylinder * 2.2));
}
