using Kerbline.Engine.Physics;
using VirovovIror.Levels;

namespace VirovovIror.Cameras;

/// <summary>
/// Where a stunt begins to be watched, or where that ends: the name of its object says which. It holds the places where the camera may
/// stand.
/// </summary>
public class ActionCameraTriggerController : LevelElement
{
    public const string InName = "Trials_ActionCamInTrigger";
    public const string OutName = "Trials_ActionCamOutTrigger";

    private readonly Visitors inside;
    private readonly List<SceneObject> spawnedCameraPositionObjects = [];
    private int vehicleLayer;

    /// <summary>In the world.</summary>
    public Vector3[] camPositions = [];
    public int camerasAmount;

    public ActionCameraTriggerController() => inside = new Visitors(this);

    protected override void Created()
    {
        base.Created();
        vehicleLayer = Layers.Number(LayerNames.Vehicle);
    }

    protected override void Started()
    {
        base.Started();
        if (Name == InName && spawnedCameraPositionObjects.Count == 0)
            ReadSpots();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        DestroyMarkers();
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        ReadSpots();
        elementParameters!["vectorFloats"] = camPositions.Select(place => new[] { place.X, place.Y, place.Z }).ToArray();
        elementParameters["cameraAmount"] = camerasAmount;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        float[][] spots = elementParameters.Read<float[][]>("vectorFloats", []);
        camPositions = [.. spots.Select(spot => new Vector3(spot[0], spot[1], spot[2]))];
        camerasAmount = Math.Min(elementParameters.Read("cameraAmount", camPositions.Length), camPositions.Length);
        PlaceMarkers();
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Object.Layer != vehicleLayer)
            return;

        bool isFirst = !inside.Any;
        inside.Enter(other);
        if (!isFirst || ActionCameraController.Instance is not { } action)
            return;

        if (Name == OutName)
        {
            action.DisactivateActionCam(false);
            return;
        }

        if (Name != InName || other.Object.GetInParents<Body>() is not { } body || body.Velocity.Length() <= action.minSpeedForActionCamTrigger)
            return;

        if (camerasAmount > 0)
            action.Transform.Position = camPositions[Chance.Looks.Range(0, camerasAmount)];

        action.ActivateActionCam();
    }

    protected override void VolumeLeft(Collider own, Collider other)
    {
        if (other.Object.Layer == vehicleLayer)
            inside.Leave(other);
    }

    /// <summary>Whoever builds a level moves the markers below the trigger.</summary>
    private void ReadSpots()
    {
        camPositions = new Vector3[Transform.ChildCount];
        camerasAmount = camPositions.Length;
        for (int i = 0; i < camPositions.Length; i++)
            camPositions[i] = Transform.Child(i).Position;
    }

    private void PlaceMarkers()
    {
        DestroyMarkers();
        foreach (var place in camPositions)
        {
            var marker = new SceneObject("Camera Position", Transform);
            marker.Transform.Position = place;
            spawnedCameraPositionObjects.Add(marker);
        }
    }

    private void DestroyMarkers()
    {
        foreach (var marker in spawnedCameraPositionObjects)
            World.DestroyNow(marker);

        spawnedCameraPositionObjects.Clear();
    }
}
