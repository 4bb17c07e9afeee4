using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Levels;

namespace VirovovIror.Cameras;

/// <summary>
/// A part of the scenery with a low ceiling: while the vehicle or its camera is in it, the outside camera keeps to the zone's limits.
/// Afterwards the player has his own view back.
/// </summary>
public class CameraSettingsCollider : NestedLevelElement
{
    private const float delay = 0.5f; // seconds that the camera may stay in or out without a change

    /// <summary>Kept for the levels; nothing uses it.</summary>
    public float heightMax;
    public float pitchAngleMin;
    public float pitchAngleMax = 90;
    public float distanceMax = 100;

    private readonly Visitors visitors;
    private GameManager? level;
    private int vehicleLayer;
    private int cameraLayer;
    private Saved? saved;

    public CameraSettingsCollider() => visitors = new Visitors(this);

    public void SaveSettings()
    {
        var cameras = CameraSettingsManager.Instance;
        if (cameras.CarCamera.Alive() is not { } camera)
            return;

        cameras.BlockTopView = true;
        camera.FreeLimits();
        saved = new Saved(camera, cameras.currentPosition);
        if (cameras.currentPosition == RelativeCameraPosition.Center)
            cameras.SetCameraPosition(RelativeCameraPosition.Back);

        (camera.pitchAngleMin, camera.pitchAngleMax, camera.distanceMax) = (pitchAngleMin, pitchAngleMax, distanceMax);
    }

    public void RestoreToSavedSettings()
    {
        var cameras = CameraSettingsManager.Instance;
        cameras.BlockTopView = false;
        if (saved?.Position == RelativeCameraPosition.Center && cameras.currentPosition != RelativeCameraPosition.Bonnet) // or he has chosen that since
            cameras.SetCameraPosition(RelativeCameraPosition.Center);

        if (cameras.CarCamera.Alive() is { } camera)
        {
            camera.FreeLimits();
            saved?.GiveBack(camera);
        }

        // He came in backwards and drives out forwards, or the other way.
        if (cameras.currentPosition is RelativeCameraPosition.Back or RelativeCameraPosition.Front && cameras.currentPosition != saved?.Position)
            cameras.SetCameraPosition(cameras.currentPosition);

        saved = null;
    }

    protected override void Created()
    {
        base.Created();
        (vehicleLayer, cameraLayer) = (Layers.Number(LayerNames.Vehicle), Layers.Number(LayerNames.Camera));
        GameManager.InstanceInit += Bind;
        Bind();
    }

    protected override void Destroyed()
    {
        GameManager.InstanceInit -= Bind;
        Unbind();
        base.Destroyed();
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        int layer = other.Object.Layer;
        if (layer != vehicleLayer && layer != cameraLayer)
            return;

        visitors.Enter(other);
        if (saved != null)
            return;

        if (layer == vehicleLayer)
            SaveSettings();
        else
            RunTask(SaveLater());
    }

    protected override void VolumeLeft(Collider own, Collider other)
    {
        visitors.Leave(other);
        if (visitors.Any || saved == null)
            return;

        if (other.Object.Layer == vehicleLayer)
            RestoreToSavedSettings();
        else
            RunTask(RestoreLater());
    }

    protected override void ElementParametersSaving()
    {
        elementParameters ??= [];
        elementParameters["heightMax"] = heightMax;
        elementParameters["pitchAngleMin"] = pitchAngleMin;
        elementParameters["pitchAngleMax"] = pitchAngleMax;
        elementParameters["distanceMax"] = distanceMax;
    }

    protected override void ElementParametersLoaded()
    {
        if (elementParameters == null)
            return;

        heightMax = elementParameters.Require<float>("heightMax");
        pitchAngleMin = elementParameters.Require<float>("pitchAngleMin");
        pitchAngleMax = elementParameters.Require<float>("pitchAngleMax");
        distanceMax = elementParameters.Require<float>("distanceMax");
    }

    private IEnumerator<Wait> SaveLater()
    {
        yield return Wait.Seconds(delay);
        if (visitors.Any && saved == null)
            SaveSettings();
    }

    private IEnumerator<Wait> RestoreLater()
    {
        yield return Wait.Seconds(delay);
        if (!visitors.Any && saved != null)
            RestoreToSavedSettings();
    }

    private void Bind()
    {
        Unbind();
        level = GameManager.Instance;
        if (level == null)
            return;

        level.GameFinished += End;
        level.GameRestart += End;
        level.LevelLoaded += visitors.Clear;
    }

    private void Unbind()
    {
        if (level.Alive() is not { } known)
            return;

        known.GameFinished -= End;
        known.GameRestart -= End;
        known.LevelLoaded -= visitors.Clear;
    }

    private void End()
    {
        StopAllTasks();
        if (saved != null)
            RestoreToSavedSettings();
    }

    private sealed class Saved(CarCameras camera, RelativeCameraPosition position)
    {
        private readonly float distance = camera.distance, distanceMin = camera.distanceMin, distanceMax = camera.distanceMax;
        private readonly float pitch = camera.pitchAngle, pitchMin = camera.pitchAngleMin, pitchMax = camera.pitchAngleMax;

        public RelativeCameraPosition Position => position;

        public void GiveBack(CarCameras camera)
        {
            (camera.distanceMin, camera.distanceMax, camera.distance) = (distanceMin, distanceMax, distance);
            (camera.pitchAngleMin, camera.pitchAngleMax, camera.pitchAngle) = (pitchMin, pitchMax, pitch);
        }
    }
}
