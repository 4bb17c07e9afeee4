using Kerbline.Content.Sounds.Signal;
using Kerbline.Content.Vehicles.Driving;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>
/// Eight cylinders in two rows, each with a pipe of its own. The rows take turns unevenly, and that is the burble.
/// </summary>
internal static class SportsVoice
{
    private const string order = "LRRLRLLR";

    public static VehicleVoice Voice => new()
    {
        Played = EngineVoice.Sports,
        Engine = (speed, isPulling) => isPulling ? Pull(speed) : Free(speed),
        GearChange = GearChanges.SportsCar,
        Loudness = -20,
        GearLoudness = -24,
        IdleVolume = 0.31,
        StarterStrokes = 9.5,
        StarterTone = 520,
        StopTime = 0.55
    };

    private static Filter Intake => Filter.Body((260, 2, 1), (560, 3, 0.9), (1050, 4, 0.5));

    private static Filter Block => Filter.Body((1400, 9, 1), (2300, 12, 0.8), (3400, 12, 0.6), (5200, 14, 0.3));

    private static Sound Pull(double speed)
    {
        var run = new EngineRun(speed, 8, 0.03, 22);
        var (left, right) = (LeftPipe(1700), RightPipe(1500));
        return run.Finish(3.2, run.Mix()
            .Add(0, run.Waves(0.34, 0, Row('L')), left)
            .Add(-3, run.Waves(0.34, 0, Row('R')), right)
            .Add(-6, run.Waves(0.12, 0.02, Row('L')), left.LiftAbove(500, 8))
            .Add(-8, run.Waves(0.12, 0.02, Row('R')), right.LiftAbove(500, 8))
            .Add(-5, run.Waves(0.35, 0.45), Intake)
            .Add(-17, run.Flow(0.8, 0.1, 0.2), Filter.Band(1300, 0.4))
            .Add(-28, run.Ticking(4, 0.3, 0.4), Block));
    }

    private static Sound Free(double speed)
    {
        var run = new EngineRun(speed, 8, 0.08, 22);
        return run.Finish(4, run.Mix()
            .Add(0, run.Waves(0.45, 0, Row('L')), LeftPipe(1200))
            .Add(-3, run.Waves(0.45, 0, Row('R')), RightPipe(1100))
            .Add(-13, run.Waves(0.5, 0.45), Intake)
            .Add(-19, run.Flow(1.1, 0.1, 0.3), Filter.Band(800, 0.4))
            .Add(-27, run.Ticking(4, 0.3, 0.4), Block));
    }

    private static Filter LeftPipe(double corner) =>
        Filter.Pipe(0.0083, -0.45, 1200).Below(corner, 0.5).Lift(130, 1, 3).Lift(420, 1.2, 4).Above(40, 0.6);

    private static Filter RightPipe(double corner) =>
        Filter.Pipe(0.0071, -0.45, 1200).Below(corner, 0.5).Lift(155, 1, 3).Lift(480, 1.2, 4).Above(40, 0.6).Echo(0.0013, 0.3);

    private static Func<int, (double, double)> Row(char side) => cylinder =>
        (0.11 * (cylinder * 3 % 8), order[cylinder] == side ? 1 + 0.05 * Math.Sin(cylinder * 1.9) : 0);
}
