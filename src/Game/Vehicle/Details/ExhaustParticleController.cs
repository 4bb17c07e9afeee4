using Kerbline.Engine.Drawing;

namespace VirovovIror.Vehicles;

/// <summary>Smoke from an exhaust: more when the engine turns fast, and most while the driver gives gas.</summary>
public class ExhaustParticleController : Behaviour
{
    /// <summary>Particles a second at full work.</summary>
    private const float fullRate = 14;
    private const float leastChange = 0.05f;

    public Particles? particle;
    public Drivetrain? drivetrain;

    /// <summary>How thick the smoke is at full work, 0 to 1.</summary>
    public float thickness = 1;

    /// <summary>0.1 to 1.</summary>
    public float Intensity
    {
        get;
        set
        {
            field = Math.Clamp(value, 0.1f, 1);
            if (particle == null)
                return;

            particle.Rate = field * fullRate;
            particle.StartColor = particle.StartColor.WithAlpha(field * thickness);
        }
    } = 0.2f;

    protected override void Started() => Intensity = 0.1f;

    protected override void Frame()
    {
        if (drivetrain.Alive() is not { } engine || particle == null)
            return;

        bool isRunning = engine.startEngine && engine.rpm > 0;
        if (isRunning != particle.IsPlaying)
        {
            if (isRunning)
                particle.Play();
            else
                particle.Stop();
        }

        float wanted = engine.rpm / engine.maxPowerRPM * 1.2f * (engine.carController.Alive() is { throttleInput: not 0 } ? 2.5f : 1);
        if (MathF.Abs(wanted - Intensity) > leastChange)
            Intensity = wanted;
    }
}
