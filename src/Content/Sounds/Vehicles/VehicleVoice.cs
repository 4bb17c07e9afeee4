using Kerbline.Content.Sounds.Signal;
using Kerbline.Content.Vehicles.Driving;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>
/// What a vehicle's drive sounds like: loops of the running engine, its start, its stop and a gear change, at levels that fit each
/// other. For each of some speeds there is a loop "pull" (pedal down) and one "free" (pedal up, also at rest). All of them turn equally
/// often, so that the game can fade between any two.
/// </summary>
internal sealed record VehicleVoice
{
    // Decibels on top of the loudness, by speed. The game's volumes reach their ceiling at half the speed; from there on these tell the
    // ear whether the engine works. Pulling away it turns hardly faster than at rest, so there the loop itself has to be louder.
    private static readonly double[] pullGains = [3, 1.5, 0, 0.5, 2], freeGains = [3, 1, -2, -5, -7];

    /// <summary>How the game plays it.</summary>
    public required EngineVoice Played { get; init; }

    /// <summary>One loop of the engine at a speed in turns a minute; true is the pulling one.</summary>
    public required Func<double, bool, Sound> Engine { get; init; }

    public required Func<Sound> GearChange { get; init; }

    /// <summary>Of the pulling loops, in LUFS. Without load an engine is 3 dB softer.</summary>
    public required double Loudness { get; init; }

    public required double GearLoudness { get; init; }

    /// <summary>Volume that the game gives both loops together when the engine idles.</summary>
    public required double IdleVolume { get; init; }

    /// <summary>Compressions a second while the starter turns.</summary>
    public required double StarterStrokes { get; init; }

    /// <summary>Pitch of the starter's gear.</summary>
    public required double StarterTone { get; init; }

    /// <summary>Seconds until the engine stands.</summary>
    public required double StopTime { get; init; }

    /// <summary>The engine at rest comes first, with all that a short drive needs.</summary>
    public IEnumerable<SoundRecipe> Recipes =>
    [
        new(
            Played.Name,
            [
                .. LoopsAt(0),
                new ClipPlan($"Sounds/{Played.Name}_start", Sound.Frames(Starter.Seconds), 1, Loops: false),
                new ClipPlan($"Sounds/{Played.Name}_stop", Sound.Frames(StopTime + Starter.ShakeTime), 1, Loops: false),
                new ClipPlan($"Sounds/{Played.Name}_shift", Sound.Frames(0.5), 1, Loops: false)
            ],
            MakeFirst),
        .. Enumerable.Range(1, EngineVoice.Speeds - 1)
            .Select(speed => new SoundRecipe(Played.Name + speed, LoopsAt(speed), () => MakeLoops(speed)))
    ];

    private ClipPlan[] LoopsAt(int speed)
    {
        int rate = EngineRun.RateAt(Played.RecordedAt(speed));
        return
        [
            new(Played.PathOf("free", speed), EngineRun.Frames, 1, Loops: true, rate),
            new(Played.PathOf("pull", speed), EngineRun.Frames, 1, Loops: true, rate)
        ];
    }

    private IEnumerable<double[][]> MakeLoops(int speed)
    {
        yield return Loop(false, Loudness - 3 + freeGains[speed]);
        yield return Loop(true, Loudness + pullGains[speed]);

        double[][] Loop(bool isPulling, double loudness)
        {
            double turns = Played.RecordedAt(speed);
            return Mastering.Bring([Engine(turns, isPulling).Samples], loudness, loops: true, rate: EngineRun.RateAt(turns));
        }
    }

    private IEnumerable<double[][]> MakeFirst()
    {
        double[][][] loops = [.. MakeLoops(0)];

        // Start and stop are the free loop itself, played as the game plays it: the same voice goes on.
        var starter = new Starter(this, loops[0][0]);
        return
        [
            .. loops,
            Mastering.Keep(starter.Start()),
            Mastering.Keep(starter.Stop()),
            Mastering.Bring([GearChange().Samples], GearLoudness, loops: false)
        ];
    }
}
