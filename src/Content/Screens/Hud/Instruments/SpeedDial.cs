using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>The ground of the speedometer: scale, forbidden part and unit.</summary>
public sealed class SpeedDial : Sign
{
    // Degrees from the top, clockwise.
    public const float From = -132;
    public const float Sweep = 264;

    public const float RingRadius = 136;
    public const float RingWidth = 12;

    /// <summary>Inside the other: the engine's speed, from 0 to 7000 turns a minute.</summary>
    public const float EngineRadius = 125;
    public const float EngineWidth = 6;

    private static readonly TextStyle letters = TextStyles.Value(28);

    private SmartProperty<bool> isInMiles = new(false);

    public SpeedMeter meter = null!;

    /// <summary>In the unit that is shown; 0: nobody watches it here.</summary>
    private float Limit { get; set => Change(ref field, value); }

    private bool Miles { get; set => Change(ref field, value); }

    private float Fastest => Miles ? 90 : 140;

    protected override void Started() => isInMiles = PropertyKeys.MphSpeedUnit.Property;

    protected override void Frame()
    {
        Miles = isInMiles.Value;
        meter.maxSpeedOnMeter = Fastest;
        Limit = LimitHere.Limit;
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        var centre = size / 2;
        painter.Plate(new Rect(0, 0, size.X, size.Y), Palette.HudPlate(size.X / 2));
        float free = Sweep * (Limit > 0 ? Math.Min(Limit / Fastest, 1) : 1);
        painter.Arc(centre, RingRadius, From, free, Palette.Edge, RingWidth);
        if (free < Sweep)
            painter.Arc(centre, RingRadius, From + free, Sweep - free, Palette.Stop.WithAlpha(0.62f), RingWidth);

        painter.Arc(centre, EngineRadius, From, Sweep, Palette.Edge.WithAlpha(0.5f), EngineWidth);
        int step = Miles ? 10 : 20;
        for (int speed = 0; speed <= Fastest; speed += step)
        {
            painter.Move(centre, From + Sweep * speed / Fastest);
            painter.Line(new Vector2(0, 109), new Vector2(0, 117), Color.Hex(0x8193B5), 3);
            painter.Back();
        }

        painter.Text(Miles ? "mph" : "km/h", letters, centre + new Vector2(0, -63), Palette.SoftText, TextAlign.Centre);
    }
}
