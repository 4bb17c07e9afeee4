using Kerbline.Content.Sounds.Signal;
using Kerbline.Content.Vehicles.Driving;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>Four cylinders, petrol: a calm hum with a little rasp when it pulls.</summary>
internal static class HatchbackVoice
{
    private static readonly double[] delays = [0, 0.5, 0.7, 0.2];
    private static readonly double[] shares = [1, 0.8, 1.15, 0.9];

    public static VehicleVoice Voice => new()
    {
        Played = EngineVoice.Hatchback,
        Engine = (speed, isPulling) => isPulling ? Pull(speed) : Free(speed),
        GearChange = GearChanges.Car,
        Loudness = -19,
        GearLoudness = -31,
        IdleVolume = 0.3,
        StarterStrokes = 8.2,
        StarterTone = 470,
        StopTime = 0.55
    };

    private static Filter Intake => Filter.Body((205, 2.5, 1), (420, 3.5, 0.8), (760, 4, 0.45));

    private static Filter Block =>
        Filter.Body((1150, 9, 1), (1900, 12, 0.8), (2700, 12, 0.7), (3900, 14, 0.5), (5600, 14, 0.25));

    private static Sound Pull(double speed)
    {
        var run = new EngineRun(speed, 4, 0.035, 11);
        var exhaust = Exhaust(corner: 1100, chest: 3);
        return run.Finish(3.5, run.Mix()
            .Add(0, run.Waves(0.42, 0, Way), exhaust)
            .Add(-7, run.Waves(0.16, 0.02, Way), exhaust.LiftAbove(400, 8))
            .Add(-7, run.Waves(0.5, 0.45), Intake)
            .Add(-17, run.Flow(1.2, 0.1, 0.15), Filter.Band(1000, 0.4))
            .Add(-21, run.Ticking(4, 0.3, 0.4), Block));
    }

    private static Sound Free(double speed)
    {
        var run = new EngineRun(speed, 4, 0.07, 11);
        return run.Finish(4, run.Mix()
            .Add(0, run.Waves(0.6, 0, Way), Exhaust(corner: 950, chest: 5))
            .Add(-5, run.Waves(0.4, 0.45), Intake)
            .Add(-13, run.Flow(1.6, 0.1, 0.3), Filter.Band(750, 0.4))
            .Add(-18, run.Ticking(4, 0.3, 0.4), Block));
    }

    private static Filter Exhaust(double corner, double chest) =>
        Filter.Pipe(0.0094, -0.35, 900).Below(corner, 0.5).Lift(300, 0.9, chest).Above(55, 0.6);

    private static (double, double) Way(int cylinder) => (delays[cylinder], shares[cylinder]);
}
