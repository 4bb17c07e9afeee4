namespace VirovovIror.Cameras;

/// <summary>A view that the player can choose.</summary>
public sealed record CameraView(CameraType cameraType, RelativeCameraPosition cameraPosition);
