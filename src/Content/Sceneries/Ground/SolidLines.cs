using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>Centre lines that nobody may cross: all along avenues, but for gaps at car parks, and before stop lines.</summary>
internal static class SolidLines
{
    private const float StopLine = 7.4f, BeforeStop = 25;

    /// <summary>As distances along the road.</summary>
    public static IEnumerable<(float From, float To)> Of(City city, Road road)
    {
        if (road.Form.IsOneWay)
            yield break;

        float start = road.Begin + (road.From.Crossing >= 0 ? StopLine : 0),
            end = road.End - (road.To.Crossing >= 0 ? StopLine : 0);
        if (road.Form.Forward + road.Form.Backward > 2)
        {
            float from = start;
            foreach (var (open, close) in Gaps(city, road))
            {
                yield return (from, open);
                from = close;
            }

            yield return (from, end);
            yield break;
        }

        float middle = (start + end) / 2;
        if (road.From.Crossing >= 0)
            yield return (start, MathF.Min(start + BeforeStop, middle));
        if (road.To.Crossing >= 0)
            yield return (MathF.Max(end - BeforeStop, middle), end);
    }

    private static IEnumerable<(float Open, float Close)> Gaps(City city, Road road) => city.Entries
        .Where(entry => entry.Side.Road == road)
        .Select(entry => (Middle: entry.Side.Backward ? road.End - entry.Way : road.Begin + entry.Way, Width: entry.Width + 3))
        .Select(gap => (gap.Middle - gap.Width / 2, gap.Middle + gap.Width / 2))
        .Order();
}
