using Kerbline.Engine.Animation;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Effects.Internal;

namespace Kerbline.Content.Screens.Ending;

/// <summary>How results come onto the screen. Each piece is invisible until its movement is played.</summary>
internal static class ResultMotions
{
    /// <summary>Comes down from above and stands at once.</summary>
    public static Effect Stamped(this Area piece) => piece.Moving(0.15f, 1.6f, new Curve(new CurveKey(0, 0, 0.4f, 0.4f), new CurveKey(1, 1, 1.8f, 1.8f)));

    /// <summary>Grows a little too large and settles.</summary>
    public static Effect Springing(this Area piece, float seconds = 0.4f) => piece.Moving(
        seconds, 0.7f, new Curve(new CurveKey(0, 0, 3, 3), new CurveKey(0.55f, 1.12f, 0.4f, 0.4f), new CurveKey(1, 1, 0, 0)));

    private static Effect Moving(this Area piece, float seconds, float startSize, Curve way)
    {
        piece.Object.GetOrAdd<ElementGroup>();
        return piece.Object.Add<Effect>(effect =>
        {
            effect.durationTime = seconds;
            effect.data = new EffectData
            {
                mainEffectCurve = way,
                behaviour = [new BehaviourData()],
                effectorData =
                [
                    new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1, spanEnd = 0.5f },
                    new ScaleEffectorData { UseUnifiedScale = true, UseRelativeScale = true, UnifiedFrom = startSize, UnifiedTo = 1 }
                ]
            };
        });
    }
}
