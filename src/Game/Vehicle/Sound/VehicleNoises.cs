using Kerbline.Engine.Sound;

namespace VirovovIror.Vehicles;

/// <summary>Brakes that rub, air that leaves them, and the warning of heavy vehicles that drive backwards.</summary>
internal sealed class VehicleNoises(SoundController sounds, Car car, Drivetrain drivetrain, Axles axles)
{
    // m/s: nearly at rest.
    private const float slow = 0.5f;
    private const float standing = 0.05f;

    private readonly Speaker? rubbing = sounds.Make(sounds.brakeNoise, Vector3.Zero, loop: true);
    private readonly Speaker? sigh = sounds.Make(sounds.pressure, Vector3.Zero);
    private readonly Speaker? beeper = sounds.Make(sounds.reverseSound, Vector3.Zero, loop: true);
    private bool hasSighed;

    /// <summary>Every frame.</summary>
    public void Follow()
    {
        float loudness = SoundController.Loudness, brake = car.Driver is { brakeKey: true } driver ? driver.brake : 0;
        Play(rubbing, Math.Clamp(brake * TyreSpeed() * 0.1f, 0, 1) * sounds.brakeNoiseVolume * Clock.Scale * loudness);

        // Once for each stop.
        float speed = MathF.Abs(car.Velocity);
        if (speed > slow)
            hasSighed = false;
        else if (!hasSighed && speed > standing && car.Driver is { brakeKey: true })
        {
            hasSighed = true;
            sigh?.Volume = sounds.startEngineVolume * loudness;
            sigh?.Play();
        }

        bool isReversing = drivetrain.gear == 0 && drivetrain.rpm > drivetrain.engageRPM && car.CanDriveProperty.Value;
        Play(beeper, isReversing ? loudness : 0);
    }

    private float TyreSpeed()
    {
        float sum = 0;
        foreach (var wheel in axles.allWheels)
            sum += wheel.angularVelocity * wheel.radius;

        return axles.allWheels.Length == 0 ? 0 : MathF.Abs(sum / axles.allWheels.Length);
    }

    private static void Play(Speaker? speaker, float volume)
    {
        if (speaker == null)
            return;

        speaker.Volume = volume;
        if (volume > 0.005f && !speaker.IsPlaying)
            speaker.Play();
        else if (volume <= 0.005f && speaker.IsPlaying)
            speaker.Stop();
    }
}
