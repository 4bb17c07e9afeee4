using Kerbline.Engine.Input;

namespace VirovovIror.Controls;

/// <summary>
/// Steers by how far the pointer is from the middle of the window, while it is over the road. After a menu, or when something else has
/// steered, it rests until the player moves it. Lies on the surface that shows the free view.
/// </summary>
public sealed class MouseSteer : InputControll
{
    /// <summary>Shares of half the window's width: nothing happens up to the first, full lock from the second on.</summary>
    private const float Rest = 0.03f;
    private const float Full = 0.7f;

    /// <summary>Width by height. In a wider window the hand has no longer ways than in this one.</summary>
    private const float Widest = 16 / 9f;

    /// <summary>Shares of the window's height: the buttons lie at the top, and who goes up to them steers less and less.</summary>
    private const float Leaves = 0.6f;
    private const float Left = 0.8f;

    /// <summary>Share of the window's width that a resting pointer has to move: a knock at the table is no steering.</summary>
    private const float Wake = 0.003f;

    private readonly CurveReach reach = new();
    private MouseHold mouse = null!; // from Started on

    /// <summary>Where the pointer rests; null while it steers.</summary>
    private Vector2? rest;

    public MouseSteer() => name = ControlNames.Steer;

    protected override void Started() => mouse = new MouseHold(Object);

    protected override void Frame()
    {
        if (!mouse.IsOn || rest == null && !PlayerInput.Instance.Follows(this))
            rest = Mouse.Position;

        if (mouse.IsOn && !Mouse.HasLeft && rest is { } place && Vector2.Distance(place, Mouse.Position) > Wake * Display.Width)
        {
            rest = null;
            Register();
        }

        if (rest != null)
            Value = 0;
        else if (!Mouse.HasLeft) // who slips over the edge of the window in a turn holds the wheel as it was
            Value = mouse.IsOverRoad ? Wanted : 0;
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        rest = Mouse.Position;
    }

    /// <summary>Fine in the middle, and never more than the car can follow.</summary>
    private float Wanted
    {
        get
        {
            float aside = (2 * Mouse.Position.X - Display.Width) / MathF.Min(Display.Width, Widest * Display.Height);
            float share = Maths.Share(Rest, Full, MathF.Abs(aside));
            float held = 1 - Maths.Share(Leaves, Left, Mouse.Position.Y / Display.Height);
            return MathF.CopySign(MathF.Pow(share, 1.5f) * held * reach.Now, aside);
        }
    }
}
