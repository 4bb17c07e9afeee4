using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

public class ScaleEffector : TransformEffector
{
    public ScaleEffectorData Data => Record<ScaleEffectorData>();

    /// <summary>An overshooting ease may go beyond both ends.</summary>
    public override void ProcessPlayForward(float t, bool transition)
    {
        var scale = Data.ReflectedFrom + (Data.ReflectedTo - Data.ReflectedFrom) * t;
        var controller = EffectorTransform;
        if (Data.UseRelativeScale)
            controller.UpdateRelativeScale(TransformationId, scale);
        else
            controller.SetAbsoluteScale(TransformationId, scale);
    }

    public override void ProcessPlayReversed(float t, bool transition) => ProcessPlayForward(1 - t, transition);

    public override void Reset() => ProcessPlayForward(0, transition: false);
}
