using Kerbline.Engine.Input;

namespace VirovovIror.Cameras;

/// <summary>Flies through a scene with mouse and WASD, for looking at sceneries.</summary>
public class FlyThrough : Behaviour
{
    /// <summary>Degrees for a hundred pixels of the mouse, and metres a second.</summary>
    public float lookSpeed = 15;
    public float moveSpeed = 15;

    private Vector2 look;

    protected override void Started() => look = new Vector2(Maths.WrapAngle(Transform.LocalAngles.X), Transform.LocalAngles.Y);

    protected override void Frame()
    {
        var way = Mouse.Movement * (lookSpeed / 100);
        look = new Vector2(Math.Clamp(look.X - way.Y, -90, 90), look.Y + way.X);
        Transform.LocalAngles = new Vector3(look, 0);
        float step = moveSpeed * Clock.RealDelta;
        Transform.Position += Transform.Forward * (Pressed(Keys.W, Keys.S) * step) + Transform.Right * (Pressed(Keys.D, Keys.A) * step);
    }

    private static int Pressed(Keys forwards, Keys backwards) => (Keyboard.IsDown(forwards) ? 1 : 0) - (Keyboard.IsDown(backwards) ? 1 : 0);
}
