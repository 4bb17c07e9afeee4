using VirovovIror.Controls;

namespace VirovovIror.Cameras;

/// <summary>A look to the sides or back, as long as its key is held.</summary>
public class Glance : Behaviour
{
    /// <summary>How fast the outside view turns then, and how long it stays so fast after the key was let go.</summary>
    private const float haste = 11;
    private const float backTime = 0.5f;

    /// <summary>Degrees that a driver turns his head; further back he sees only the seat.</summary>
    private const float headAside = 62;
    private const float headBack = 148;

    private readonly DriverKey left = new(DriverActions.LookLeft);
    private readonly DriverKey right = new(DriverActions.LookRight);
    private readonly DriverKey back = new(DriverActions.LookBack);
    private float usualSpeed;
    private float angle;
    private float sinceLook = float.MaxValue;

    /// <summary>The player looks aside or back.</summary>
    public bool IsLooking => angle != 0;

    protected override void Frame()
    {
        float wanted = back.IsDown ? 180 : (right.IsDown ? 90 : 0) - (left.IsDown ? 90 : 0);
        if (PlayerInput.Instance.ReverseSteering.Value)
            wanted = -wanted;

        if (wanted != angle)
            Look(wanted);

        if (CameraSettingsManager.Instance.CarCamera.Alive() is not { } rig)
            return;

        if (angle != 0)
            sinceLook = 0;
        else if (sinceLook < backTime && (sinceLook += Clock.RealDelta) >= backTime)
            (rig.rotationDampening, rig.isHurried) = (usualSpeed, false);
    }

    private void Look(float wanted)
    {
        angle = wanted;
        var cameras = CameraSettingsManager.Instance;
        if (cameras.CarCamera.Alive() is { } rig)
        {
            if (sinceLook >= backTime)
                usualSpeed = rig.rotationDampening;

            rig.glance = angle;
            (rig.rotationDampening, rig.isHurried) = (haste, true);
        }

        if (cameras.CabCamera.Alive()?.Object.GetInParents<CabinCamera>(inactiveToo: true) is not { } head)
            return;

        head.LookAhead();
        head.angleY += MathF.Abs(angle) == 180 ? headBack : MathF.CopySign(MathF.Min(MathF.Abs(angle), headAside), angle);
    }
}
