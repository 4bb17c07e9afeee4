namespace Velmorin.Effects.Internal;

public class ShakeEffectorData : EffectorData
{
    /// <summary>Farthest way from rest at the start, in the parent's axes.</summary>
    public Vector3 PositionAmplitude { get => Slot(vectorValues, 0); set => Slot(vectorValues, 0) = value; }

    /// <summary>Pitch, yaw and roll in degrees.</summary>
    public Vector3 RotationAmplitude { get => Slot(vectorValues, 1); set => Slot(vectorValues, 1) = value; }

    /// <summary>Jolts in one play.</summary>
    public int OctaveCount { get => Slot(intValues, 0); set => Slot(intValues, 0) = value; }

    public override Type InstanceType => typeof(ShakeEffector);
}
