using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// One to three bars across the way of the car, bent round its corner: whatever comes nearer adds one towards the car, and makes the third
/// one thicker. So nobody needs their colour.
/// </summary>
public sealed class SensorLamp : Sign
{
    private const int most = 3;

    // Of the bars, and from one to the next.
    private const float thin = 5, thick = 17, pitch = 16;

    /// <summary>Metres at which the third bar makes its next step.</summary>
    private static readonly float[] steps = [0.4f, 0.25f, 0.1f];

    public ParkingSensor sensor = null!;

    /// <summary>In the order of the sensor.</summary>
    public int index;

    /// <summary>-1 at the left corner, 1 at the right one, 0 between them.</summary>
    public int Bend { get; set => Change(ref field, value); }

    public bool IsFront { get; set => Change(ref field, value); }

    private int Bars { get; set => Change(ref field, value); } = 1;

    /// <summary>Of the third bar; 1: the car all but touches it.</summary>
    private float Closeness { get; set => Change(ref field, value); }

    protected override void Frame()
    {
        float gap = sensor.GapAt(index);
        int step = 0;
        while (step < steps.Length && gap < steps[step])
            step++;

        (Bars, Closeness) = (1 + (int)sensor.indicators[index].stateOfIndicator, step / (float)steps.Length);
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        float drop = Bend == 0 ? 0 : 9;
        float away = IsFront ? 1 : -1;
        for (int bar = 0; bar < Bars; bar++)
        {
            float middle = size.Y / 2 + away * (1 - bar) * pitch;
            var left = new Vector2(thick / 2, middle + away * drop * Bend);
            var right = new Vector2(size.X - thick / 2, middle - away * drop * Bend);
            painter.Line(left, right, Color.White, bar == most - 1 ? Maths.Lerp(thin, thick, Closeness) : thin);
        }
    }
}
