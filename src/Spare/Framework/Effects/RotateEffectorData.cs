namespace Velmorin.Effects.Internal;

/// <summary>Turns by pitch, yaw and roll in degrees, on top of the object's own rotation. Whole circles count.</summary>
public class RotateEffectorData : EffectorData
{
    public Vector3 StartRotation { get => Slot(vectorValues, 0); set => Slot(vectorValues, 0) = value; }

    public Vector3 TargetRotation { get => Slot(vectorValues, 1); set => Slot(vectorValues, 1) = value; }

    public override Type InstanceType => typeof(RotateEffector);
}
