using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;
using Performance;
using Velmorin.Audio;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace VirovovIror.Vehicles;

/// <summary>
/// All sounds of a vehicle: engine, gears, brakes, tyres, blows and horn. Follows the player's volumes, and rests with the game. Clips
/// that are not set are left out.
/// </summary>
public class SoundController : Behaviour
{
    /// <summary>Pitch of an engine that stands.</summary>
    public const float LowestEnginePitch = 0.5f;

    /// <summary>Seconds from the first turn of the starter to the running engine.</summary>
    private const float startTime = 1;

    private readonly List<Speaker> sources = [];
    private EngineSound? engine;
    private TyreSound? tyres;
    private ImpactSound? impacts;
    private VehicleNoises? noises;
    private Car? car;
    private Speaker? ignition;
    private EndGameAnimation? endAnimation;
    private FrameTask? starting;
    private bool isFinished;
    private bool isSilent;

    /// <summary>Below this object.</summary>
    public Transform? enginePosition;

    // Two loops of one engine, with and without throttle. Both have the same length and turn equally fast.
    public SoundClip? engineThrottle;
    public SoundClip? engineNoThrottle;

    /// <summary>May be above 1: it lifts the engine at rest, and the loud end is cut off.</summary>
    public float engineThrottleVolume = 0.35f;
    public float engineNoThrottleVolume = 0.35f;
    public float engineThrottlePitchFactor = 1;
    public float engineNoThrottlePitchFactor = 1;

    public SoundClip? startEngine;
    public float startEngineVolume = 1;
    public float startEnginePitch = 1;
    public SoundClip? engineStop;
    public SoundClip? shiftTrigger;
    public float shiftTriggerVolume = 1;
    public SoundClip? carHorn;

    // Only heavy vehicles: the sigh of the brakes when they come to rest, and the warning while they drive backwards.
    public SoundClip? pressure;
    public SoundClip? reverseSound;

    public SoundClip? brakeNoise;
    public float brakeNoiseVolume = 0.2f;

    public SoundClip? skid;

    /// <summary>On gravel, grass and sand.</summary>
    public SoundClip? skidLoose;
    public float skidVolume = 1;
    public float skidPitchFactor = 1;

    /// <summary>A wheel climbs a kerb.</summary>
    public SoundClip? kerb;

    /// <summary>What each ground sounds like under the wheels.</summary>
    public List<RollingClip> rolling = [];

    public SoundClip? crashHiSpeed;
    public float crashHighVolume = 0.75f;
    public SoundClip? crashMiddle;
    public SoundClip? crashLowSpeed;
    public float crashLowVolume = 0.7f;
    public SoundClip? scrapeNoise;
    public float scrapeNoiseVolume = 1;

    public virtual Speaker? CarHornSource { get; internal set; }

    public virtual Speaker? StartEngineSource => ignition;

    /// <summary>Everything of it that can be heard.</summary>
    public IReadOnlyList<Speaker> Sources => sources;

    public virtual Speaker CreateAudioSource(SoundClip clip, bool loop, bool playImmediately, Vector3 position)
    {
        var place = new SceneObject("audio", Transform);
        place.Transform.LocalPosition = position;
        var source = place.Add<Speaker>(speaker =>
        {
            (speaker.Clip, speaker.Loop, speaker.NearDistance, speaker.Muted) = (clip, loop, 10, isSilent);
            speaker.Volume = loop ? 0 : 1;
        });
        sources.Add(source);
        if (playImmediately)
            source.Play();

        return source;
    }

    /// <summary>The starter turns, and a moment later the engine runs.</summary>
    public virtual void StartEngine()
    {
        if (isFinished || ignition == null || starting is { IsDone: false } || engine is { IsRunning: true })
            return;

        (ignition.Clip, ignition.Volume) = (startEngine, startEngineVolume * Loudness);
        ignition.Play();
        starting = RunTask(WaitForEngineStart(startTime));
    }

    /// <summary>The engine dies; silent from then on.</summary>
    public virtual void Finish()
    {
        if (isFinished)
            return;

        isFinished = true;
        bool wasRunning = engine is { IsRunning: true };
        StopAll();
        if (wasRunning)
            PlayStop();
    }

    /// <summary>After a rewind: no crash goes on sounding, and an engine that ran then runs already.</summary>
    public virtual void ClearAudio()
    {
        impacts?.Clear();
        ignition?.Stop();
        engine?.Hush();
        if (engine is not { IsRunning: false } || !car!.CanDriveProperty.Value)
            return;

        StopAllTasks();
        engine.Start();
    }

    public void StopAll()
    {
        StopAllTasks();
        engine?.Stop();
        foreach (var source in sources)
            source.Stop();
    }

    protected override void Started()
    {
        car = Object.Get<Car>();
        if (car == null || Object.Get<Drivetrain>() is not { } drivetrain || Object.Get<Axles>() is not { } axles)
            return;

        var enginePlace = enginePosition?.LocalPosition ?? Vector3.Zero;
        engine = new EngineSound(this, drivetrain, enginePlace);
        ignition = Make(startEngine, enginePlace);
        ignition?.Pitch = startEnginePitch;
        CarHornSource = Make(carHorn, Vector3.Zero);
        noises = new VehicleNoises(this, car, drivetrain, axles);
        tyres = new TyreSound(this, axles);
        impacts = new ImpactSound(this);

        car.CanDriveProperty.ValueChanged += FollowIgnition;
        endAnimation = GameManager.Instance?.EndGameAnimation;
        if (endAnimation != null)
            endAnimation.AnimationFinished += Finish;

        FollowIgnition(car.CanDriveProperty.Value);
    }

    protected override void Destroyed()
    {
        car?.CanDriveProperty.ValueChanged -= FollowIgnition;
        endAnimation.Alive()?.AnimationFinished -= Finish;
    }

    protected override void Frame()
    {
        SetSilent(Clock.Scale == 0 || Loudness == 0);
        if (!isSilent && !isFinished)
            noises?.Follow();
    }

    protected override void PhysicsStep()
    {
        if (isSilent || isFinished)
            return;

        engine?.Follow();
        tyres?.Follow(HearsTyres);
        impacts?.IsRimScraping = tyres?.IsRimScraping == true;
    }

    protected override void ContactBegan(in Contact contact) => Hear(contact);

    /// <summary>A blow, also one that only another program has felt.</summary>
    internal void Hear(in Contact contact)
    {
        if (!isSilent && !isFinished)
            impacts?.Begin(contact);
    }

    protected override void ContactLasted(in Contact contact)
    {
        if (!isSilent && !isFinished)
            impacts?.Last(contact);
    }

    protected override void ContactEnded(in Contact contact) => impacts?.End();

    /// <summary>What the player has set for effects, 0 to 1; 0 when they are switched off.</summary>
    internal static float Loudness => Core.Audio is not { } audio ? 1
        : audio.IsMuted() || audio.IsMuted(AudioType.Sfx) ? 0 : audio.GetVolume(AudioType.Sfx);

    /// <summary>Null without a clip.</summary>
    internal Speaker? Make(SoundClip? clip, Vector3 place, bool loop = false) =>
        clip == null ? null : CreateAudioSource(clip, loop, playImmediately: false, place);

    /// <summary>Slow machines leave out what each wheel does.</summary>
    private static bool HearsTyres => !DevicePerformance.Instance.IsInitialized
        || !DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Medium_Fast);

    private IEnumerator<Wait> WaitForEngineStart(float time)
    {
        yield return Wait.Seconds(time);
        engine?.Start();
    }

    /// <summary>The key was turned, whoever did it.</summary>
    private void FollowIgnition(bool isOn)
    {
        if (isOn)
        {
            StartEngine();
            return;
        }

        bool wasRunning = engine is { IsRunning: true };
        StopAllTasks();
        engine?.Stop();
        ignition?.Stop();
        if (wasRunning && !isFinished)
            PlayStop();
    }

    private void PlayStop()
    {
        if (ignition == null || engineStop == null)
            return;

        (ignition.Clip, ignition.Volume) = (engineStop, startEngineVolume * Loudness);
        ignition.Play();
    }

    private void SetSilent(bool silent)
    {
        if (isSilent == silent)
            return;

        isSilent = silent;
        foreach (var source in sources)
            source.Muted = silent;
    }
}
