namespace Kerbline.Content.Screens.Together;

/// <summary>
/// Keeps signs over the road apart: the nearest stay over their things, what lies behind one rises above it, and what would rise too far is left out.
/// It sees them where they were a frame ago.
/// </summary>
public sealed class SignOrder : Behaviour
{
    /// <summary>Between two signs, in heights of one. One that has risen needs more room to come down: else it would jump up and down.</summary>
    private const float gap = 0.1f, riseGap = 0.5f;

    /// <summary>In heights of a sign: higher up nobody could tell what it belongs to.</summary>
    private const float highest = 2.5f;

    /// <summary>The nearest first.</summary>
    private readonly List<RoadSign> signs = [];

    internal void Add(RoadSign sign) => signs.Add(sign);

    internal void Remove(RoadSign sign) => signs.Remove(sign);

    protected override void LateFrame()
    {
        for (int i = 0; i < signs.Count; i++)
        {
            var sign = signs[i];
            sign.Measure();
            int place = i;
            for (; place > 0 && signs[place - 1].Distance > sign.Distance; place--)
                signs[place] = signs[place - 1];

            signs[place] = sign;
        }

        for (int i = 0; i < signs.Count; i++)
            Place(i);
    }

    private void Place(int number)
    {
        var sign = signs[number];
        float height = sign.High.Y - sign.Low.Y, rise = 0, aside = height * (sign.WantedLift > 0 ? riseGap : gap), above = height * gap;
        for (int i = 0; i < number; i++)
        {
            var other = signs[i];
            float top = other.High.Y + other.WantedLift + above, foot = other.Low.Y + other.WantedLift - above;
            if (other.IsLeftOut || other.Low.X > sign.High.X + aside || other.High.X < sign.Low.X - aside
                || sign.Low.Y + rise >= top || sign.High.Y + rise <= foot)
                continue;

            rise = top - sign.Low.Y + 1;
            i = -1; // there may be another one
        }

        (sign.WantedLift, sign.IsLeftOut) = (rise, rise > height * highest);
    }
}
