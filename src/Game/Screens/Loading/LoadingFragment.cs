using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

/// <summary>One mark of a <see cref="LoadingHandler"/>.</summary>
public class LoadingFragment : Element
{
    private Widget? img;
    private Color baseColor;
    private float fragmentPercent;

    /// <summary>Into one turn, from 0 to 1.</summary>
    public static float NormalizePercent(float percent) => percent - MathF.Floor(percent);

    /// <param name="fragmentPercent">Place on the circle, 0 to 1.</param>
    /// <param name="radius">Of the circle.</param>
    public void Init(float fragmentPercent, float radius)
    {
        this.fragmentPercent = fragmentPercent;
        img = Object.Get<Widget>();
        baseColor = img?.Color ?? Color.White;
        var (up, aside) = MathF.SinCos(2 * MathF.PI * fragmentPercent);
        Area.Position = new Vector2(aside, up) * radius;
    }

    /// <summary>The farther the head of the arc has gone on, the brighter, up to its end.</summary>
    public void RefreshImage(float maxPercent, float minPercent, float disparity)
    {
        float toHead = NormalizePercent(maxPercent - fragmentPercent), toTail = NormalizePercent(minPercent - fragmentPercent);
        img?.Color = baseColor.WithAlpha(toTail > toHead ? toHead / disparity : 0);
    }
}
