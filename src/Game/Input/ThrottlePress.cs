using VirovovIror.Cameras;
using VirovovIror.Scoring;

namespace VirovovIror.Controls;

/// <summary>What happens when the player steps on the throttle, whatever the device.</summary>
internal static class ThrottlePress
{
    /// <summary>Brings the usual view back when a lesson wants it, and scores a driver who has forgotten to start the engine.</summary>
    public static void Tell()
    {
        var cameras = CameraSettingsManager.Instance;
        if (cameras.resetOnMove)
        {
            cameras.SetCameraPosition(cameras.currentType == CameraType.Cabin ? RelativeCameraPosition.Back : cameras.lastRelativePosition);
            cameras.ChangeCameraType(CameraType.Outside);
        }

        if (Core.Data == null || PropertyKeys.CanDrive.Value || ComfortPoints.Instance is not { } points)
            return;

        if (points.EnginePenalityGranted)
        {
            PointsSign.Shake(points.engineSign.button); // points are lost only once
            return;
        }

        points.SetStateEvent(ComfortPointsType.Engine, 1);
        points.DecreasePoints(ComfortPointsType.Engine);
    }
}
