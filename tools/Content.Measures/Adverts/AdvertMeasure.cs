using System.Globalization;

namespace Kerbline.Content.Measures.Adverts;

/// <summary>Whether adverts leave the game as it was, whatever their networks do.</summary>
internal static class AdvertMeasure
{
    /// <param name="what">"table", or a number: so many at random moments of a drive. Anything else is the tag of one provider.</param>
    [Example("table", "each advert network, each action, each bad habit of a service: one result, and the game runs on")]
    [Example("VU", "the same for one of them")]
    [Example("1000", "adverts at random moments while missions are driven; none may leave the game stuck")]
    public static IEnumerable<Figure> Measure(string what)
    {
        if (int.TryParse(what, NumberStyles.None, CultureInfo.InvariantCulture, out int count))
            return AdvertStorm.Measure(count);

        return MeasureTable(what is "table" or "showroom" ? null : what);
    }

    private static IEnumerable<Figure> MeasureTable(string? provider)
    {
        using var table = new AdvertTable();
        int faults = 0;
        foreach (var line in table.Make(provider))
        {
            faults += line.Fault == null ? 0 : 1;
            yield return new Figure($"{line.Provider}.{line.Action}.{line.Behaviour}", line.Results,
                line.Fault == null ? line.Outcome : $"{line.Outcome}  FAULT: {line.Fault}");
        }

        yield return new Figure("adverts.faults", faults, "");
    }
}
