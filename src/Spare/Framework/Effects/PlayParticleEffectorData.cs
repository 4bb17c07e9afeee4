namespace Velmorin.Effects.Internal;

public class PlayParticleEffectorData : EffectorData
{
    public SceneObject? ParticleSystemGameObject { get => Slot(objectValues, 0); set => Slot(objectValues, 0) = value; }

    public override Type InstanceType => typeof(PlayParticleEffector);
}
