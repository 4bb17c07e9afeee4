namespace VirovovIror.Cameras;

/// <summary>One view of the vehicle from outside.</summary>
public class OutsideCameraSetting
{
    public OutsideCameraSetting() { }

    /// <summary>The usual view from there.</summary>
    public OutsideCameraSetting(RelativeCameraPosition position)
    {
        RelativePosition = position;
        if (position == RelativeCameraPosition.Center)
            PitchAngle = 90;
        else
            YawAngle = GenerateYawAngle(position);
    }

    /// <summary>The same view, for no place in particular.</summary>
    public OutsideCameraSetting(OutsideCameraSetting other) =>
        (RelativePosition, YawAngle, Distance, PitchAngle, Target) = (default, other.YawAngle, other.Distance, other.PitchAngle, other.Target);

    public RelativeCameraPosition RelativePosition { get; set; } = RelativeCameraPosition.Back;

    /// <summary>Degrees.</summary>
    public float YawAngle { get; set; }

    /// <summary>Metres.</summary>
    public float Distance { get; set; } = 20;

    public float PitchAngle { get; set; } = 30;

    public CameraTarget Target { get; set; } = CameraTarget.SensorCenter;

    /// <summary>Sides may be combined: back and left lie between the two.</summary>
    public static float GenerateYawAngle(RelativeCameraPosition position)
    {
        float aside = position.HasFlag(RelativeCameraPosition.Back) ? 45 : 90;
        float yaw = 0;
        if (position.HasFlag(RelativeCameraPosition.Front))
            (yaw, aside) = (180, -aside / 2);

        if (position.HasFlag(RelativeCameraPosition.Left))
            yaw += aside;

        if (position.HasFlag(RelativeCameraPosition.Right))
            yaw -= aside;

        return yaw;
    }
}
