using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// Between the outside camera's rig and its camera: sets the vehicle into the lower part of the picture with the road ahead in the middle,
/// and lets the player feel speed. The picture widens as the car gets faster, leans in when it pulls away and draws back when it brakes.
/// </summary>
public class SpeedLens : Behaviour
{
    /// <summary>Degrees from top to bottom, at rest and at full speed.</summary>
    public float restView = 50;
    public float fastView = 64;

    /// <summary>m/s at which the view is widest.</summary>
    public float fastSpeed = 45;

    /// <summary>
    /// Degrees that the camera looks over the vehicle, from so many metres. A long vehicle is seen from further off and needs the lower part
    /// of the picture for itself.
    /// </summary>
    public float lift = 8;
    public float liftDistance = 10;

    /// <summary>
    /// Degrees that the camera looks down at most on the road, from the second speed on; m/s. High vehicles are seen more steeply while they creep
    /// and turn, so that their nose is seen; on the road what comes would lie behind points and clock.
    /// </summary>
    public float roadPitch = 20;
    public float turningSpeed = 4;
    public float roadSpeed = 9;

    /// <summary>Metres before a place to stand in from which on it no longer looks flatter: they would hide the frame.</summary>
    public float placeDistance = 40;

    /// <summary>Seconds that the widening lags behind the speed; the lag is what makes a change of speed felt.</summary>
    public float lag = 0.7f;

    /// <summary>Degrees of view and of tilt for each m/s that the car is ahead of it.</summary>
    public float pull = 0.9f;
    public float nod = 0.22f;

    /// <summary>
    /// Degrees that it looks up before a traffic light, from so many metres: the lamps over the road come out from behind points and clock.
    /// </summary>
    public float lightLift = 3;
    public float lightDistance = 22;

    private Camera? camera;
    private CarCameras? rig;
    private Vehicle? vehicle;
    private float speed;
    private float speedChange;
    private float felt;
    private float feltChange;
    private float lights;
    private float lightsChange;
    private Drivetrain? drivetrain;
    private readonly PictureFromAbove above = new();
    private float aboveShare;
    private float aboveChange;
    private float down;

    protected override void Started() => (camera, rig) = (Object.GetInChildren<Camera>(inactiveToo: true), Object.GetInParents<CarCameras>());

    protected override void LateFrame()
    {
        if (camera == null || rig == null)
            return;

        var driven = GameManager.Instance?.Vehicle.Alive();
        if (driven != vehicle)
            (vehicle, drivetrain, speed, speedChange, felt, feltChange) = (driven, driven?.Object.Get<Drivetrain>(), 0, 0, 0, 0); // the last drive is over

        // The car's speed changes in steps, which would be seen as a tremble.
        float present = driven?.Velocity ?? 0;
        speed = Maths.Follow(speed, present, ref speedChange, 0.12f, Clock.Delta);
        felt = Maths.Follow(felt, speed, ref feltChange, lag, Clock.Delta);
        float ahead = Math.Clamp(speed - felt, -6, 6);

        var cameras = CameraSettingsManager.Instance;
        bool isOnCar = cameras.currentPosition == RelativeCameraPosition.Bonnet || rig.IsLookingAside;
        bool isBehind = cameras.currentPosition == RelativeCameraPosition.Back;
        bool isNearPlace = TrafficGPS.Instance?.IsHaltWithin(placeDistance) == true;
        bool isOnRoad = isBehind && !isNearPlace;
        rig.flatter = isOnRoad ? MathF.Max(rig.pitchAngle - roadPitch, 0) * Maths.Share(turningSpeed, roadSpeed, speed) : 0;

        // From above there is no road ahead, and on the bonnet the sensor says where to look.
        float pitch = MathF.Asin(Math.Clamp(rig.Transform.Forward.Y, -1, 1)) * 180 / MathF.PI;
        float flat = 1 - Maths.Share(25, 60, MathF.Abs(pitch));
        float near = MathF.Min(liftDistance / MathF.Max(rig.distance, 1), 1);
        lights = Maths.Follow(lights, LightAhead.Distance < lightDistance ? lightLift : 0, ref lightsChange, 0.6f, Clock.Delta);

        // Whoever backs looks from above for his place, not for speed; and so does who has chosen that view and comes to it forwards.
        bool isInReverse = drivetrain.Alive() is { IsInReverse: true }, isParking = isNearPlace && cameras.currentPosition == RelativeCameraPosition.Center;
        bool isAbove = driven != null && (cameras.IsAbove || isInReverse || isParking);
        if (isAbove)
            above.Follow(rig, driven!, isInReverse, isNew: down < 0.01f);
        aboveShare = Maths.Follow(aboveShare, isAbove ? 1 : 0, ref aboveChange, 0.5f, Clock.Delta);
        down = isOnCar ? 0 : aboveShare * (1 - flat) * (1 - rig.TailShare);
        camera.FieldOfView = Maths.Lerp(Maths.Lerp(restView, fastView, felt / fastSpeed) + ahead * pull, above.View, down);
        float tilt = isOnCar ? 0 : Maths.Lerp(-(lift * near + lights) * flat - ahead * nod, above.Tilt, down);
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, tilt * MathF.PI / 180);
    }
}
