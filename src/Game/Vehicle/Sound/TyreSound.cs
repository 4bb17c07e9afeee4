using Kerbline.Engine.Sound;

namespace VirovovIror.Vehicles;

/// <summary>Rolling and sliding wheels. Each wheel slides for itself; one voice is enough for all that roll.</summary>
internal sealed class TyreSound
{
    // For each m/s of slip; below the least volume nothing is heard.
    private const float skidShare = 0.00875f;
    private const float leastSkid = 0.01f;

    private const float fastestPitch = 2;

    // A rolling wheel that is pushed up so far within one step, in metres, has met a kerb. m/s from which it rolls, and at which that is loudest.
    private const float kerbStep = 0.015f;
    private const float slowestKerb = 0.5f;
    private const float hardKerb = 8;

    private readonly SoundController sounds;
    private readonly Wheel[] wheels;
    private readonly Speaker?[] skids;
    private readonly Speaker? road;
    private readonly Speaker? rim;
    private readonly Speaker? kerb;
    private readonly float[] compressions;
    private RollingClip? ground;

    public TyreSound(SoundController sounds, Axles axles)
    {
        this.sounds = sounds;
        wheels = axles.allWheels;
        skids = [.. wheels.Select(wheel => sounds.Make(sounds.skid, wheel.Transform.LocalPosition, loop: true))];
        road = sounds.Make(sounds.rolling.Find(kind => kind.clip != null)?.clip, Vector3.Zero, loop: true);
        rim = sounds.Make(sounds.scrapeNoise, Vector3.Zero, loop: true);
        kerb = sounds.Make(sounds.kerb, Vector3.Zero);
        compressions = new float[wheels.Length];
    }

    /// <summary>A flat tyre grinds on its rim.</summary>
    public bool IsRimScraping { get; private set; }

    /// <summary>Every physics step.</summary>
    /// <param name="isDetailed">False: the wheels only roll.</param>
    public void Follow(bool isDetailed)
    {
        float loudness = SoundController.Loudness;
        Roll(loudness);
        IsRimScraping = false;
        float grinding = 0;
        for (int i = 0; i < wheels.Length; i++)
        {
            var wheel = wheels[i];
            float slip = isDetailed ? MathF.Abs(wheel.slipVelo) : 0;
            Slide(skids[i], wheel, slip, loudness);
            Bump(wheel, ref compressions[i], loudness);
            if (!isDetailed || !wheel.rimScraping)
                continue;

            IsRimScraping = true;
            grinding = MathF.Max(grinding, MathF.Abs(wheel.angularVelocity) * 0.01f + slip * 0.035f);
        }

        Play(rim, Math.Clamp(grinding, 0, 1) * sounds.scrapeNoiseVolume * loudness, Clock.Scale);
    }

    private void Slide(Speaker? skid, Wheel wheel, float slip, float loudness)
    {
        if (skid == null)
            return;

        float volume = Math.Clamp(slip * skidShare, 0, sounds.skidVolume);
        if (volume <= leastSkid || !wheel.onGroundDown)
            volume = 0;
        else if (!skid.IsPlaying)
            skid.Clip = wheel.surfaceType == CarDynamics.SurfaceType.track ? sounds.skid : sounds.skidLoose ?? sounds.skid;

        Play(skid, volume * loudness, sounds.skidPitchFactor * Clock.Scale);
    }

    private void Bump(Wheel wheel, ref float before, float loudness)
    {
        float speed = MathF.Abs(wheel.angularVelocity) * wheel.radius;
        bool isKerb = speed > slowestKerb && wheel.compression - before > kerbStep && before > 0;
        before = wheel.compression;
        if (!isKerb || kerb is null or { IsPlaying: true })
            return;

        kerb.Volume = Math.Clamp(speed / hardKerb, 0.3f, 1) * loudness;
        kerb.Play();
    }

    private void Roll(float loudness)
    {
        if (road == null)
            return;

        Wheel? rolling = null;
        foreach (var wheel in wheels)
        {
            if (wheel.onGroundDown)
                rolling = wheel;
        }

        if (rolling == null)
        {
            Play(road, 0, 1);
            return;
        }

        var kind = Find(rolling);
        if (kind != ground && kind != null)
            (ground, road.Clip) = (kind, kind.clip);

        if (ground == null)
            return;

        float share = MathF.Abs(rolling.angularVelocity) * rolling.radius / ground.fullSpeed;
        float pitch = MathF.Min(ground.slowPitch + (ground.fullPitch - ground.slowPitch) * share, fastestPitch);
        Play(road, MathF.Pow(MathF.Min(share, 1), ground.rise) * loudness, pitch * Clock.Scale);
    }

    private RollingClip? Find(Wheel wheel)
    {
        RollingClip? usual = null;
        foreach (var kind in sounds.rolling)
        {
            if (kind.surface != null && kind.surface == wheel.physicMaterial)
                return kind;

            if (kind.surface == null)
                usual = kind;
        }

        return usual;
    }

    /// <summary>A voice that is not heard does not run.</summary>
    private static void Play(Speaker? speaker, float volume, float pitch)
    {
        if (speaker == null)
            return;

        (speaker.Volume, speaker.Pitch) = (volume, pitch);
        if (volume > 0 && !speaker.IsPlaying)
            speaker.Play();
        else if (volume <= 0 && speaker.IsPlaying)
            speaker.Stop();
    }
}
