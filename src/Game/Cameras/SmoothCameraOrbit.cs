using Kerbline.Engine.Input;

namespace VirovovIror.Cameras;

/// <summary>
/// Turns round a thing with the left mouse button, moves it with the middle one, nears it with the wheel, and goes on turning slowly by itself.
/// For looking at single things.
/// </summary>
public class SmoothCameraOrbit : Behaviour
{
    /// <summary>Null: a point ahead of the camera.</summary>
    public Transform? target;
    public float distance = 5;
    public float maxDistance = 20;
    public float minDistance = 0.6f;

    /// <summary>Degrees for a thousand pixels.</summary>
    public float xSpeed = 200;
    public float ySpeed = 200;
    public float yMinLimit = -80;
    public float yMaxLimit = 80;

    /// <summary>With 40 a notch of the wheel takes a tenth of the distance.</summary>
    public float zoomRate = 40;

    /// <summary>Metres for a hundred pixels, from one metre away.</summary>
    public float panSpeed = 0.3f;

    /// <summary>Share of the way that is made up in a second.</summary>
    public float zoomDampening = 5;

    /// <summary>Degrees a frame of a sixtieth second when nobody touches it.</summary>
    public float autoRotate = 1;
    public float autoRotateSpeed = 0.1f;

    private Vector2 angles;
    private float shownDistance;

    protected override void Started()
    {
        if (target.Alive() == null)
        {
            target = new SceneObject("Cam Target").Transform;
            target.Position = Transform.Position + Transform.Forward * distance;
        }

        shownDistance = distance;
        angles = new Vector2(Maths.WrapAngle(Transform.Angles.X), Transform.Angles.Y);
    }

    protected override void LateFrame()
    {
        if (target.Alive() is not { } centre)
            return;

        var way = Mouse.Movement;
        if (Mouse.IsDown(MouseButton.Left))
            angles += new Vector2(-way.Y * ySpeed, way.X * xSpeed) / 1000;
        else if (Mouse.IsDown(MouseButton.Middle))
            centre.Position -= (Transform.Right * way.X + Transform.Up * way.Y) * (panSpeed * distance / 100);
        else
            angles.Y += autoRotate * autoRotateSpeed * Clock.RealDelta * 60;

        angles = new Vector2(Math.Clamp(angles.X, yMinLimit, yMaxLimit), Maths.WrapAngle(angles.Y));
        distance = Math.Clamp(distance * (1 - Mouse.Wheel.Y * zoomRate / 400), minDistance, maxDistance);

        float share = 1 - MathF.Exp(-zoomDampening * Clock.RealDelta);
        shownDistance = Maths.Lerp(shownDistance, distance, share);
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, Maths.FromAngles(new Vector3(angles, 0)), share);
        Transform.Position = centre.Position - Transform.Forward * shownDistance;
    }
}
