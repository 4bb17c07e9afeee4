using Kerbline.Engine.Drawing;

namespace VirovovIror.Weather;

/// <summary>A drop on the picture: slides outwards with the wind of the drive, and down, while it fades.</summary>
public class ScreenDrop : Behaviour
{
    /// <summary>Units of the picture's plane a second.</summary>
    private const float fall = 0.6f;

    /// <summary>Set it in the template.</summary>
    public Model Renderer = null!;

    /// <summary>Shapes of drops; each has one of them for good.</summary>
    public Mesh[] frames = [];

    /// <summary>Of a fresh drop.</summary>
    public Color screenDropColor = Color.White;

    private float age, life, pace;

    protected RainDrops Rain { get; private set; } = null!; // from Initialize on

    protected Chance Chance { get; private set; } = null!;

    /// <summary>Where the wind pushes it; length 1.</summary>
    protected Vector3 Direction { get; set; }

    public void Initialize(RainDrops rain, Chance chance)
    {
        (Rain, Chance) = (rain, chance);
        Renderer.Mesh = frames[chance.Range(0, frames.Length)];
    }

    /// <param name="position">In the metres of its parent.</param>
    /// <param name="outwards">Away from who looks through the glass; length 1.</param>
    public virtual void Spawn(Vector3 position, Vector3 outwards)
    {
        (age, pace) = (0, Chance.Range(0.5f, 1.2f));
        life = LifeTime * Chance.Range(0.5f, 1.5f);
        var (least, most) = Scales;
        Transform.LocalPosition = position;
        Transform.LocalScale = new Vector3(Chance.Range(least, most));
        Direction = Maths.Normalized(new Vector3(3 * position.X, MathF.Max(0, position.Y), 0));
        Renderer.Enabled = true;
        Renderer.Set(ValueName.Color, screenDropColor);
    }

    /// <summary>Once a frame while it is shown.</summary>
    /// <param name="speed">Of the vehicle, m/s.</param>
    public void UpdateDrop(float speed)
    {
        age += Clock.Delta / life;
        if (age >= 1)
        {
            DisableDrop();
            return;
        }

        // Fades at the end only: water does not get thinner.
        Renderer.Set(ValueName.Color, screenDropColor with { A = screenDropColor.A * Math.Min(1, 2 - 2 * age) });
        SlipDrop(speed * pace * Clock.Delta);
    }

    public void DisableDrop()
    {
        Renderer.Enabled = false;
        Rain.Return(this);
    }

    protected virtual float LifeTime => Rain.screenDropLifeTime;

    protected virtual (float Least, float Most) Scales => (Rain.screenDropMinScale, Rain.screenDropMaxScale);

    /// <param name="way">Metres that the vehicle has driven meanwhile, a little more or less for each drop.</param>
    protected virtual void SlipDrop(float way) =>
        Transform.LocalPosition += Direction * (Rain.screenDropSlip * way) - new Vector3(0, fall * Clock.Delta * pace, 0);
}
