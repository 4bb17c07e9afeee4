namespace Velmorin.Effects.Internal;

public class ScaleEffectorData : EffectorData
{
    /// <summary>One factor for all axes.</summary>
    public bool UseUnifiedScale { get => Slot(intValues, 0) != 0; set => Slot(intValues, 0) = value ? 1 : 0; }

    /// <summary>Multiplies the object's own scale; else it takes its place.</summary>
    public bool UseRelativeScale { get => Slot(intValues, 1) != 0; set => Slot(intValues, 1) = value ? 1 : 0; }

    public float UnifiedFrom { get => Slot(floatValues, 0); set => Slot(floatValues, 0) = value; }

    public float UnifiedTo { get => Slot(floatValues, 1); set => Slot(floatValues, 1) = value; }

    public Vector3 CustomFrom { get => Slot(vectorValues, 0); set => Slot(vectorValues, 0) = value; }

    public Vector3 CustomTo { get => Slot(vectorValues, 1); set => Slot(vectorValues, 1) = value; }

    /// <summary>As <see cref="UseUnifiedScale"/> says.</summary>
    public Vector3 ReflectedFrom => UseUnifiedScale ? new Vector3(UnifiedFrom) : CustomFrom;

    public Vector3 ReflectedTo => UseUnifiedScale ? new Vector3(UnifiedTo) : CustomTo;

    public override Type InstanceType => typeof(ScaleEffector);
}
