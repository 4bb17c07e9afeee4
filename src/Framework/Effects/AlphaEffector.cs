using Velmorin.Effects.Internal;

namespace Velmorin.Effects;

public class AlphaEffector : RendererEffector
{
    public AlphaEffectorData Data => Record<AlphaEffectorData>();

    public override void ProcessPlayForward(float t, bool transition) => Show(Maths.Lerp(Data.StartAlpha, Data.EndAlpha, t));

    public override void ProcessPlayReversed(float t, bool transition) => ProcessPlayForward(1 - t, transition);

    public override void Reset() => Show(Data.StartAlpha);

    private void Show(float alpha) => Renderer?.Alpha = alpha;
}
