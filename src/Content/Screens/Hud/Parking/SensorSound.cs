using Velmorin.Audio;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// The parking sensor for the ears: beeps ever faster while the car creeps towards something, and one long tone just before they
/// touch. Lower behind than in front. Silent while the car stands or time rests.
/// </summary>
public sealed class SensorSound : Behaviour
{
    private const string beep = "parking_beep", tone = "parking_solid";

    /// <summary>Metres at which the beeps become a tone. They begin with the first yellow lamp.</summary>
    private const float near = 0.3f;

    /// <summary>Seconds from beep to beep there.</summary>
    private const float slow = 0.5f, fast = 0.14f;

    private const float standing = 0.05f; // m/s
    private const float pitchBehind = 0.84f;

    private ParkingSensor? sensor;
    private ICoreAudioSource? solid;
    private float sinceBeep;

    protected override void Frame()
    {
        sensor = sensor.Alive() ?? World.Find<ParkingSensor>(inactiveToo: true);
        sinceBeep += Clock.Delta;
        float gap = float.PositiveInfinity, far = sensor?.reach ?? 0;
        bool isBehind = false;
        if (sensor != null && Clock.Scale > 0 && GameManager.Instance?.Vehicle is Car car && car.Alive() != null && MathF.Abs(car.Velocity) > standing)
        {
            isBehind = car.Drivetrain.gear == car.Drivetrain.firstReverse;
            gap = isBehind ? sensor.GapBehind : sensor.GapAhead;
        }

        Hold(gap < near, isBehind);
        if (gap < near || gap >= far || sinceBeep < Maths.Lerp(fast, slow, Maths.Share(near, far, gap)))
            return;

        sinceBeep = 0;
        if (Core.Audio.Play(beep) is { } sound)
            sound.Pitch = PitchOf(isBehind);
    }

    protected override void Destroyed() => Hold(false, false);

    private static float PitchOf(bool isBehind) => isBehind ? pitchBehind : 1;

    private void Hold(bool isOn, bool isBehind)
    {
        if (isOn == (solid != null))
            return;

        if (isOn)
        {
            solid = Core.Audio.Play(tone);
            solid?.Pitch = PitchOf(isBehind);
            return;
        }

        solid?.Stop();
        solid = null;
    }
}
