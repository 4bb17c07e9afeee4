namespace PM;

/// <summary>How a movement gains and loses speed. Each family can do so at its beginning, its end, both, or in the middle.</summary>
public enum EasePMGUI
{
    Linear = 0,
    EaseInQuad, EaseOutQuad, EaseInOutQuad, EaseOutInQuad,
    EaseInCubic, EaseOutCubic, EaseInOutCubic, EaseOutInCubic,
    EaseInQuart, EaseOutQuart, EaseInOutQuart, EaseOutInQuart,
    EaseInQuint, EaseOutQuint, EaseInOutQuint, EaseOutInQuint,
    EaseInSine, EaseOutSine, EaseInOutSine, EaseOutInSine,
    EaseInExpo, EaseOutExpo, EaseInOutExpo, EaseOutInExpo,
    EaseInCirc, EaseOutCirc, EaseInOutCirc, EaseOutInCirc,
    EaseInElastic, EaseOutElastic, EaseInOutElastic, EaseOutInElastic,
    EaseInBack, EaseOutBack, EaseInOutBack, EaseOutInBack,
    EaseInBounce, EaseOutBounce, EaseInOutBounce, EaseOutInBounce,
}

/// <summary>The values of a movement between its ends.</summary>
public static partial class EquationsPMGUI
{
    private const int Kinds = 4;
    private const float Overshoot = 1.70158f, BothOvershoot = Overshoot * 1.525f;

    private enum Family { Quad, Cubic, Quart, Quint, Sine, Expo, Circ, Elastic, Back, Bounce }

    /// <param name="t">Passed, in any unit.</param>
    /// <param name="b">Value at the beginning.</param>
    /// <param name="c">By how much it changes.</param>
    /// <param name="d">How long that takes.</param>
    /// <param name="ease">An unknown one gives 0.</param>
    public static float ChangeFloat(float t, float b, float c, float d, EasePMGUI ease) => Enum.IsDefined(ease) ? b + c * Share(t / d, ease) : 0;

    public static Vector3 ChangeVector(float t, Vector3 b, Vector3 c, float d, EasePMGUI ease) =>
        Enum.IsDefined(ease) ? b + c * Share(t / d, ease) : Vector3.Zero;

    /// <param name="t">As above.</param>
    /// <param name="c1">At the beginning.</param>
    /// <param name="c2">The change of each channel, not the last colour.</param>
    /// <param name="d">As above.</param>
    /// <param name="ease">As above.</param>
    public static Color ChangeColor(float t, Color c1, Color c2, float d, EasePMGUI ease)
    {
        if (!Enum.IsDefined(ease))
            return new Color(0, 0, 0, 0);

        float share = Share(t / d, ease);
        return new Color(c1.R + c2.R * share, c1.G + c2.G * share, c1.B + c2.B * share, c1.A + c2.A * share);
    }

    private static float Share(float x, EasePMGUI ease)
    {
        if (ease == EasePMGUI.Linear)
            return x;

        var (family, kind) = ((Family)(((int)ease - 1) / Kinds), ((int)ease - 1) % Kinds);
        return kind switch
        {
            0 => In(family, x),
            1 => Out(family, x),
            2 => InOut(family, x),
            _ => x < 0.5f ? Out(family, 2 * x) / 2 : 0.5f + In(family, 2 * x - 1) / 2
        };
    }

    private static float In(Family family, float x) => family switch
    {
        Family.Sine => 1 - MathF.Cos(x * MathF.PI / 2),
        Family.Expo => x == 0 ? 0 : MathF.Pow(2, 10 * (x - 1)) - 0.001f,
        Family.Circ => 1 - MathF.Sqrt(1 - x * x),
        Family.Elastic => x is 0 or 1 ? x : -MathF.Pow(2, 10 * (x - 1)) * Swing(x - 1, 0.3f),
        Family.Back => x * x * ((Overshoot + 1) * x - Overshoot),
        Family.Bounce => 1 - Out(Family.Bounce, 1 - x),
        _ => MathF.Pow(x, PowerOf(family))
    };

    private static float Out(Family family, float x) => family switch
    {
        Family.Expo => x == 1 ? 1 : 1.001f * (1 - MathF.Pow(2, -10 * x)),
        Family.Elastic => x is 0 or 1 ? x : MathF.Pow(2, -10 * x) * Swing(x, 0.3f) + 1,
        Family.Bounce => Bounce(x),
        _ => 1 - In(family, 1 - x)
    };

    private static float InOut(Family family, float x)
    {
        float u = 2 * x, v = u - 1;
        return family switch
        {
            Family.Sine => (1 - MathF.Cos(MathF.PI * x)) / 2,
            Family.Expo => x is 0 or 1 ? x : u < 1 ? MathF.Pow(2, 10 * v) / 2 - 0.0005f : 1.0005f * (2 - MathF.Pow(2, -10 * v)) / 2,
            Family.Elastic => x is 0 or 1 ? x : u < 1 ? -MathF.Pow(2, 10 * v) * Swing(v, 0.45f) / 2 : MathF.Pow(2, -10 * v) * Swing(v, 0.45f) / 2 + 1,
            Family.Back => u < 1 ? u * u * ((BothOvershoot + 1) * u - BothOvershoot) / 2 : ((u - 2) * (u - 2) * ((BothOvershoot + 1) * (u - 2) + BothOvershoot) + 2) / 2,
            _ => u < 1 ? In(family, u) / 2 : 0.5f + Out(family, v) / 2
        };
    }

    private static int PowerOf(Family family) => (int)family + 2;

    /// <summary>With a quarter of a period before its beginning.</summary>
    private static float Swing(float x, float period) => MathF.Sin((x - period / 4) * 2 * MathF.PI / period);

    private static float Bounce(float x)
    {
        const float height = 7.5625f, step = 2.75f;
        var (middle, floor) = x < 1 / step ? (0, 0) : x < 2 / step ? (1.5f, 0.75f) : x < 2.5f / step ? (2.25f, 0.9375f) : (2.625f, 0.984375f);
        return height * (x - middle / step) * (x - middle / step) + floor;
    }
}
