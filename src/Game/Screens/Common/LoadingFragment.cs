using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>One mark of the ring.</summary>
public class LoadingFragment : Behaviour
{
    private float fragmentPercent;
    private Color baseColor;

    public Widget img = null!;

    /// <param name="fragmentPercent">Its place, as a share of a turn.</param>
    /// <param name="radius">Of the ring.</param>
    public void Init(float fragmentPercent, float radius)
    {
        this.fragmentPercent = fragmentPercent;
        var (sine, cosine) = MathF.SinCos(fragmentPercent * MathF.Tau);
        img.Area.Position = new Vector2(cosine, sine) * radius;
    }

    /// <summary>Brightest at the end of the arc, and nothing outside of it.</summary>
    public void RefreshImage(float maxPercent, float minPercent, float disparity)
    {
        float toHead = Wrap(maxPercent - fragmentPercent), toTail = Wrap(minPercent - fragmentPercent);
        img.Color = baseColor.WithAlpha(toTail > toHead ? toHead / disparity : 0);
    }

    /// <summary>By one turn at most.</summary>
    internal static float Wrap(float share) => share > 1 ? share - 1 : share < 0 ? share + 1 : share;

    protected override void Created() => baseColor = img.Color;
}
