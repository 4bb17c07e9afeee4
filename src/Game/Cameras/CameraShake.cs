using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>Shakes the camera on this object when the player's vehicle hits something, the harder the hit, the wider.</summary>
public class CameraShake : Behaviour
{
    private const float maxAngle = 10; // degrees of tilt at full share

    /// <summary>Of a strong hit.</summary>
    public ShakeProperties defaultProperties = new(90, 0.25f, 8, 1, 0.6f, 0.3f, 0.3f, 0.2f);

    private Camera? cam;
    private GameManager? level;
    private Vehicle? vehicle;
    private FrameTask? currentShakeCoroutine;
    private Vector3 restPosition;
    private Quaternion restRotation = Quaternion.Identity;

    /// <summary>In place of a running one. Not while this camera is off, nor while time is wound back.</summary>
    public void StartShake(ShakeProperties properties)
    {
        if (cam is { Enabled: false } || GameStateRecorder.Instance?.State == GameStateRecorder.RecorderState.Rewinding)
            return;

        StopShake();
        currentShakeCoroutine = RunTask(Shake(properties));
    }

    /// <summary>The camera stays where it is.</summary>
    public void StopShake() => currentShakeCoroutine?.Stop();

    /// <summary>How much of the shake is left.</summary>
    /// <param name="x">Share of its time.</param>
    /// <param name="dampingPercent">See <see cref="ShakeProperties"/>.</param>
    public static float DampingCurve(float x, float dampingPercent)
    {
        float left = 1 - MathF.Pow(Math.Clamp(x, 0, 1), Maths.Lerp(2, 0.25f, dampingPercent));
        return left * left * left;
    }

    protected override void Created()
    {
        cam = Object.Get<Camera>();
        GameManager.InstanceInit += Bind;
        Bind();
    }

    protected override void Destroyed()
    {
        GameManager.InstanceInit -= Bind;
        Leave();
        if (level.Alive() is not { } known)
            return;

        known.VehicleLoaded -= HandleVehicleLoaded;
        known.EndGameAnimationStarted -= StopShake;
    }

    private void Bind()
    {
        if (level.Alive() != null || GameManager.Instance is not { } present)
            return;

        level = present;
        level.VehicleLoaded += HandleVehicleLoaded;
        level.EndGameAnimationStarted += StopShake;
    }

    private void HandleVehicleLoaded()
    {
        Leave();
        StopShake();
        vehicle = level!.Vehicle;
        vehicle!.VehicleCollision += HandleCollision;
        bool isCabin = cam != null && cam == CameraSettingsManager.Instance.CabCamera;
        var eyes = VehicleSettingsManager.Instance.CurrentVehicleSettings?.CameraSettings.CabCameraPlacement.CabSensorOffset;
        restPosition = isCabin && eyes != null ? eyes.Position : Vector3.Zero;
        restRotation = isCabin && eyes != null ? Maths.FromAngles(eyes.Rotation) : Quaternion.Identity;
        (Transform.LocalPosition, Transform.LocalRotation) = (restPosition, restRotation);
    }

    private void Leave()
    {
        if (vehicle.Alive() is { } last)
            last.VehicleCollision -= HandleCollision;
    }

    private void HandleCollision(in Contact collision)
    {
        const float weak = 5; // m/s
        if (collision.Other.Object.Tag == TagNames.Movable)
            return;

        float speed = collision.RelativeVelocity.Length();
        if (speed >= weak)
        {
            StartShake(defaultProperties.GetWithModifier(1 + Maths.Share(10, 30, speed)));
            return;
        }

        StartShake(defaultProperties with
        {
            strength = defaultProperties.strength / 10,
            rotationPercent = Maths.Lerp(0, 0.08f, speed / weak)
        });
    }

    private IEnumerator<Wait> Shake(ShakeProperties shake)
    {
        float completion = 0;
        float direction = shake.angle * MathF.PI / 180 - MathF.PI;
        while (true)
        {
            // One swing to a point on the other side.
            float left = DampingCurve(completion, shake.dampingPercent);
            direction += (Chance.Looks.Range(0f, 1f) - 0.5f) * MathF.PI * Math.Clamp(shake.noisePercent, 0, 1) + MathF.PI;
            var way = new Vector3(MathF.Cos(direction), MathF.Sin(direction), 0) * (shake.strength * left);
            var tilt = Maths.Normalized(new Vector3(way.Y, way.X, 0)) * (Math.Clamp(shake.rotationPercent, 0, 1) * left * maxAngle);
            var (from, to) = (Transform.LocalPosition, restPosition + way);
            var (turnedFrom, turnedTo) = (Transform.LocalRotation, Maths.FromAngles(tilt) * restRotation);
            float distance = Vector3.Distance(from, to);
            if (distance <= 0.00001f)
                break;

            float speed = Maths.Lerp(shake.minSpeed, shake.maxSpeed, left);
            for (float moved = 0; moved < 1;)
            {
                completion += Clock.Delta / shake.duration;
                moved += Clock.Delta * speed / distance;
                float share = Math.Clamp(moved, 0, 1);
                Transform.LocalPosition = Vector3.Lerp(from, to, share);
                Transform.LocalRotation = Quaternion.Slerp(turnedFrom, turnedTo, share);
                yield return Wait.EndOfFrame;
            }
        }

        (Transform.LocalPosition, Transform.LocalRotation) = (restPosition, restRotation);
    }
}
