using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Lets something swell again and again, for as long as its own object is active.</summary>
public sealed class Pulse : Behaviour
{
    private const float swell = 0.07f; // share of the size
    private const double beats = 2.5; // a second

    public Area pulsing = null!;

    /// <summary>Still at first.</summary>
    public static SceneObject Of(Area pulsing)
    {
        var pulse = pulsing.Add<Area>("Pulse").Object;
        pulse.Active = false;
        pulse.Add<Pulse>(made => made.pulsing = pulsing);
        return pulse;
    }

    protected override void Frame() => Scale(1 + swell * (float)Math.Abs(Math.Sin(Clock.RealNow * beats * Math.PI)));

    protected override void Switched(bool on)
    {
        if (!on)
            Scale(1);
    }

    private void Scale(float size) => pulsing.Alive()?.Transform.LocalScale = new Vector3(size);
}
