namespace Kerbline.Engine.Interface;

/// <summary>Widgets whose cover is on its way to another value.</summary>
internal static class Fades
{
    private static readonly PerRun<List<Fade>> running = new(() => []);

    public static void Start(Widget widget, float opacity, float seconds)
    {
        running.Value.RemoveAll(fade => fade.Widget == widget);
        if (seconds <= 0)
            widget.Color = widget.Color.WithAlpha(opacity);
        else
            running.Value.Add(new Fade(widget, widget.Color.A, opacity, seconds, 0));
    }

    public static void Advance(float seconds)
    {
        var fades = running.Value;
        for (int i = fades.Count - 1; i >= 0; i--)
        {
            var fade = fades[i] with { Time = fades[i].Time + seconds };
            fades[i] = fade;
            if (fade.Widget.IsAlive)
                fade.Widget.Color = fade.Widget.Color.WithAlpha(fade.Now);

            if (!fade.Widget.IsAlive || fade.Time >= fade.Seconds)
                fades.RemoveAt(i);
        }
    }

    private readonly record struct Fade(Widget Widget, float From, float To, float Seconds, float Time)
    {
        public float Now => From + (To - From) * MathF.Min(1, Time / Seconds);
    }
}
