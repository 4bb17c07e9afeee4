using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// A bar across the way of the car, bent round its corner. Whatever comes nearer moves it towards the car and makes it thicker, so that
/// nobody needs its colour.
/// </summary>
public sealed class SensorLamp : Sign
{
    private const float thin = 5, thick = 17;

    /// <summary>Metres at which the bar makes its next step.</summary>
    private static readonly float[] steps = [5, 2.5f, 1.2f, 0.5f];

    public ParkingSensor sensor = null!;

    /// <summary>In the order of the sensor.</summary>
    public int index;

    /// <summary>-1 at the left corner, 1 at the right one, 0 between them.</summary>
    public int Bend { get; set => Change(ref field, value); }

    public bool IsFront { get; set => Change(ref field, value); }

    /// <summary>0: nothing is near, 1: the car all but touches it.</summary>
    private float Closeness { get; set => Change(ref field, value); }

    protected override void Frame()
    {
        float gap = sensor.GapAt(index);
        int step = 0;
        while (step < steps.Length && gap < steps[step])
            step++;

        Closeness = step / (float)steps.Length;
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        float width = Maths.Lerp(thin, thick, Closeness);
        float drop = Bend == 0 ? 0 : 9;
        float away = IsFront ? 1 : -1;
        float room = size.Y / 2 - drop - thick / 2;
        float middle = size.Y / 2 + away * Maths.Lerp(room, -room, Closeness);
        var left = new Vector2(thick / 2, middle + away * drop * Bend);
        var right = new Vector2(size.X - thick / 2, middle - away * drop * Bend);
        painter.Line(left, right, Color.White, width);
    }
}
