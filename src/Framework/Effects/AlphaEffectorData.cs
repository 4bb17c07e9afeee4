namespace Velmorin.Effects.Internal;

/// <summary>Fades a group of widgets, a widget or a model; 0 to 1.</summary>
public class AlphaEffectorData : EffectorData
{
    public float StartAlpha { get => Slot(floatValues, 0); set => Slot(floatValues, 0) = value; }

    public float EndAlpha { get => Slot(floatValues, 1); set => Slot(floatValues, 1) = value; }

    public override Type InstanceType => typeof(AlphaEffector);
}
