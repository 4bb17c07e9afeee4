using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Garage;

/// <summary>One thing that a vehicle is more or less good at; a white line marks the player's own one.</summary>
public sealed class MarkBar : Behaviour
{
    private const float width = 440;
    private const float speed = 1.6f; // of the bar, a second

    private float goal;

    public ProgressBar bar = null!;
    public Label value = null!;

    internal static MarkBar Make(Area part, Caption name, Outline icon, float top)
    {
        var line = part.Add<Area>("Mark").At(Style.SideMargin, top, width, 50);
        line.Icon(icon, Palette.SoftText).At(0, 10, 32, 32);
        line.Text(name, Style.Body with { Size = 26 }).FromLeft(52, 14, 290);
        return line.Object.Add<MarkBar>(made =>
        {
            made.value = line.Text(Caption.Plain("0"), Style.Value with { Size = 29 }).FromRight(width, 14, 90);
            made.bar = line.Add<ProgressBar>("Bar").At(52, 34, width - 52, 10);
        });
    }

    /// <param name="mark">0 to 100.</param>
    /// <param name="own">Of the player's own vehicle.</param>
    public void Show(float mark, float own)
    {
        goal = mark / 100;
        value.SetTextDirectly($"{mark:0}");
        (bar.Needed, bar.Filling) = (own / 100, mark >= 50 ? Palette.Go : Palette.Main);
    }

    protected override void Frame() => bar.Share = Maths.MoveTowards(bar.Share, goal, speed * Clock.RealDelta);
}
