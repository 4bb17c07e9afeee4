using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Levels.Elements;

/// <summary>While its particles play, it bursts again and again, each time elsewhere in the sky.</summary>
internal sealed class Rocket : Behaviour
{
    private const int Sparks = 110;

    /// <summary>Seconds between two bursts.</summary>
    private const float Pause = 2.2f;

    private readonly Chance chance = new(11);
    private Particles sparks = null!; // from Created on
    private float left;

    /// <summary>Several take turns.</summary>
    public int number;

    protected override void Created() => sparks = Object.Get<Particles>()!;

    protected override void Frame()
    {
        if (!sparks.IsPlaying)
        {
            left = 0.3f + number * Pause / 4;
            return;
        }

        left -= Clock.Delta;
        if (left > 0)
            return;

        left = Pause * chance.Range(0.8f, 1.2f);
        Transform.LocalPosition = new Vector3(chance.Range(-22f, 22f), chance.Range(15f, 25f), chance.Range(38f, 55f));
        sparks.Burst(Sparks);
    }
}
