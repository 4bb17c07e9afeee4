using VirovovIror.Controls;

namespace VirovovIror.Cameras;

/// <summary>Goes round the views that a driver chooses from, by key or by a button on the screen.</summary>
public class ToggleView : Behaviour
{
    public CameraView[] views =
    [
        new(CameraType.Outside, RelativeCameraPosition.Back),
        new(CameraType.Outside, RelativeCameraPosition.Center), // hints promise it at the first press
        new(CameraType.Outside, RelativeCameraPosition.Bonnet),
        new(CameraType.Cabin, RelativeCameraPosition.Back)
    ];

    /// <summary>The present one.</summary>
    public int counter;

    private readonly DriverKey key = new(DriverActions.Camera);

    /// <summary>The next view; after the player has turned the camera himself, first the present one again.</summary>
    public void SwitchCamera()
    {
        var cameras = CameraSettingsManager.Instance;
        bool isTurned = cameras is { currentType: CameraType.Outside, currentPosition: RelativeCameraPosition.Free };
        if (!isTurned || views[counter].cameraType != CameraType.Outside)
            counter = (counter + 1) % views.Length;

        if (views[counter] == new CameraView(CameraType.Outside, RelativeCameraPosition.Center) && cameras.BlockTopView)
            counter = (counter + 1) % views.Length;

        Apply(views[counter]);
    }

    protected override void Created() => CameraSettingsManager.Instance.CameraPositionChanged += Follow;

    protected override void Destroyed() => CameraSettingsManager.Instance.CameraPositionChanged -= Follow;

    protected override void Frame()
    {
        if (key.WentDown)
            SwitchCamera();
    }

    private static void Apply(CameraView view)
    {
        var cameras = CameraSettingsManager.Instance;
        bool isOutside = view.cameraType == CameraType.Outside;
        if (isOutside)
            cameras.SetCameraPosition(view.cameraPosition);

        cameras.ChangeCameraType(view.cameraType);
        if (CameraFreeMove.Instance is { } drags)
            drags.freezeCabCameraSwipe = isOutside;
    }

    /// <summary>Each new vehicle is seen from behind again.</summary>
    private void Follow(RelativeCameraPosition position, CameraType type)
    {
        bool isBehind = type == CameraType.Outside && CameraSettingsManager.Instance.currentPosition == RelativeCameraPosition.Back;
        if (type != views[counter].cameraType || isBehind)
            counter = Math.Max(0, Array.FindIndex(views, view => view.cameraType == type));
    }
}
