using Kerbline.Engine.Drawing;
using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

/// <summary>Starts particles as soon as its part of the play begins.</summary>
public class PlayParticleEffector : TriggerEffector
{
    private Particles? particleSystem;

    public PlayParticleEffectorData Data => Record<PlayParticleEffectorData>();

    public override void Reset()
    {
        base.Reset();
        particleSystem.Alive()?.Stop();
        particleSystem.Alive()?.Clear();
    }

    protected override bool Play()
    {
        if (Data.ParticleSystemGameObject.Alive() is not { } item)
        {
            Log.Error("Particle system object is null");
            return false;
        }

        particleSystem = item.Get<Particles>();
        if (particleSystem == null)
        {
            Log.Error("Particle system not found in object");
            return false;
        }

        particleSystem.Play();
        return true;
    }
}
