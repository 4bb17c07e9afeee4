using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>Steers by how far the pointer is from the middle of the window. Lies on the surface that shows the free view.</summary>
public sealed class MouseSteer : InputControll
{
    /// <summary>Shares of half the window's width: nothing happens up to the first, full lock from the second on.</summary>
    private const float Rest = 0.03f;
    private const float Full = 0.7f;

    private readonly CurveReach reach = new();
    private MouseHold mouse = null!; // from Started on

    public MouseSteer() => name = ControlNames.Steer;

    protected override void Started() => mouse = new MouseHold(Object);

    protected override void Frame()
    {
        if (!mouse.IsOn)
        {
            Value = 0;
            return;
        }

        if (Mouse.Movement.X != 0)
            Register();

        float aside = 2 * Mouse.Position.X / Display.Width - 1;
        float share = Maths.Share(Rest, Full, MathF.Abs(aside));

        // Fine in the middle, and never more than the car can follow.
        Value = MathF.CopySign(MathF.Pow(share, 1.5f) * reach.Now, aside);
    }
}
