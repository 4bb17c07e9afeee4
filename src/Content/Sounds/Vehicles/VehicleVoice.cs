using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Vehicles;

/// <summary>
/// What a vehicle's drive sounds like: two loops for the running engine, its start, its stop and a gear change, at levels that
/// fit each other. The loops are "pull" (pedal down) and "free" (pedal up, also at rest); they turn equally fast for equally long, so
/// that the game can fade between them.
/// </summary>
internal sealed record VehicleVoice
{
    public required string Name { get; init; }

    /// <summary>One loop of the engine; true is the pulling one.</summary>
    public required Func<bool, Sound> Engine { get; init; }

    public required Func<Sound> GearChange { get; init; }

    /// <summary>Of the pulling loop, in LUFS. Without load an engine is 3 dB softer.</summary>
    public required double Loudness { get; init; }

    public required double GearLoudness { get; init; }

    /// <summary>Pitch that the game gives the loops when the engine idles.</summary>
    public required double IdlePitch { get; init; }

    /// <summary>Volume of both loops together then.</summary>
    public required double IdleVolume { get; init; }

    /// <summary>Compressions a second while the starter turns.</summary>
    public required double StarterStrokes { get; init; }

    /// <summary>Pitch of the starter's gear.</summary>
    public required double StarterTone { get; init; }

    /// <summary>Seconds until the engine stands.</summary>
    public required double StopTime { get; init; }

    public SoundRecipe Recipe => new(
        Name,
        [
            new ClipPlan($"Sounds/{Name}_free", EngineRun.Length / 2, 1, Loops: true),
            new ClipPlan($"Sounds/{Name}_pull", EngineRun.Length / 2, 1, Loops: true),
            new ClipPlan($"Sounds/{Name}_start", Sound.Frames(Starter.Seconds), 1, Loops: false),
            new ClipPlan($"Sounds/{Name}_stop", Sound.Frames(StopTime + Starter.ShakeTime), 1, Loops: false),
            new ClipPlan($"Sounds/{Name}_shift", Sound.Frames(0.5), 1, Loops: false)
        ],
        Make);

    private IEnumerable<double[][]> Make()
    {
        double[][] free = Mastering.Bring([Engine(false).Samples], Loudness - 3, loops: true);
        yield return free;
        yield return Mastering.Bring([Engine(true).Samples], Loudness, loops: true);

        // Start and stop are the free loop itself, played as the game plays it: the same voice goes on.
        var starter = new Starter(this, free[0]);
        yield return Mastering.Keep(starter.Start());
        yield return Mastering.Keep(starter.Stop());
        yield return Mastering.Bring([GearChange().Samples], GearLoudness, loops: false);
    }
}
