using System.Globalization;
using Kerbline.Engine.Developer;

namespace VirovovIror;

/// <summary>How many pictures the game makes in a second.</summary>
public sealed class HUDFPS() : DeveloperPanel("Frames a second")
{
    private const int mostDecimals = 10;
    private const float good = 30, bad = 10;

    private float accum;
    private int frames;
    private double next;
    private string sFPS = "";
    private Color color = Color.White;

    /// <summary>Shows by colour whether it is enough.</summary>
    public bool updateColor = true;

    /// <summary>Seconds of game time between two measurements.</summary>
    public float frequency = 0.5f;
    public int nbDecimal = 1;

    protected override void Draw(PanelTools tools)
    {
        if (Clock.Delta > 0)
        {
            accum += Clock.Scale / Clock.Delta;
            frames++;
        }

        if (frames > 0 && Clock.Now >= next)
            Measure();

        tools.Text(sFPS + " FPS", updateColor ? color : Color.White);
        tools.Toggle("Colour", ref updateColor);
    }

    private void Measure()
    {
        float fps = accum / frames;
        sFPS = fps.ToString("F" + Math.Clamp(nbDecimal, 0, mostDecimals), CultureInfo.InvariantCulture);
        color = fps >= good ? new Color(0, 1, 0) : fps < bad ? new Color(1, 0, 0) : new Color(1, 0.9215686f, 0.0156863f);
        (accum, frames, next) = (0, 0, Clock.Now + frequency);
    }
}
