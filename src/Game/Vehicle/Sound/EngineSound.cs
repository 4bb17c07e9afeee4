using Kerbline.Engine.Sound;

namespace VirovovIror.Vehicles;

/// <summary>
/// The running engine: two loops that fade into each other with the throttle and rise with the speed of the engine. They read the same
/// place of their clips, or they would cancel each other out.
/// </summary>
internal sealed class EngineSound
{
    /// <summary>Seconds in which the ear follows the pedal.</summary>
    private const float pedalTime = 0.06f;

    /// <summary>The same for the speed of the engine: when a gear grips it jumps to and fro, which would be heard as a yelp.</summary>
    private const float flywheelTime = 0.05f;

    /// <summary>Of the loop with throttle, also without any.</summary>
    private const float leastPull = 0.2f;

    private readonly SoundController sounds;
    private readonly Drivetrain drivetrain;
    private readonly Speaker? pull;
    private readonly Speaker? free;
    private readonly Speaker? gears;
    private float throttle;
    private float throttleSpeed;

    /// <summary>Share of its highest speed.</summary>
    private float turns;
    private float turnsSpeed;

    public EngineSound(SoundController sounds, Drivetrain drivetrain, Vector3 place)
    {
        this.sounds = sounds;
        this.drivetrain = drivetrain;
        pull = sounds.Make(sounds.engineThrottle, place, loop: true);
        free = sounds.Make(sounds.engineNoThrottle, place, loop: true);
        free?.InStepWith = pull;
        gears = sounds.Make(sounds.shiftTrigger, Vector3.Zero);
    }

    public bool IsRunning { get; private set; }

    public void Start()
    {
        IsRunning = true;
        (turns, turnsSpeed) = (drivetrain.rpm / drivetrain.maxRPM, 0);
        Hush();
        pull?.Play();
        free?.Play();
    }

    public void Stop()
    {
        IsRunning = false;
        pull?.Stop();
        free?.Stop();
    }

    public void Hush()
    {
        pull?.Volume = 0;
        free?.Volume = 0;
    }

    /// <summary>Every physics step.</summary>
    public void Follow()
    {
        if (drivetrain.shiftTriggered)
        {
            gears?.Volume = sounds.shiftTriggerVolume * SoundController.Loudness;
            gears?.Play();
            (drivetrain.shiftTriggered, drivetrain.soundPlayed) = (false, true);
        }

        if (!IsRunning)
            return;

        turns = Maths.Follow(turns, drivetrain.rpm / drivetrain.maxRPM, ref turnsSpeed, flywheelTime, Clock.Delta);
        float heard = turns * Clock.Scale, loudness = SoundController.Loudness;
        throttle = Maths.Follow(throttle, Math.Clamp(drivetrain.throttle, 0, 1), ref throttleSpeed, pedalTime, Clock.Delta);
        pull?.Volume = Math.Clamp(heard * (throttle + leastPull) * sounds.engineThrottleVolume, 0, 1) * loudness;
        pull?.Pitch = heard * sounds.engineThrottlePitchFactor + SoundController.LowestEnginePitch;
        free?.Volume = Math.Clamp(heard * (1 - throttle) * sounds.engineNoThrottleVolume, 0, 1) * loudness;
        free?.Pitch = heard * sounds.engineNoThrottlePitchFactor + SoundController.LowestEnginePitch;
    }
}
