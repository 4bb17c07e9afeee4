using System.Text;
using System.Xml;
using System.Xml.Linq;
using Kerbline.Contracts;

namespace Kerbline.Service.Documents;

/// <summary>
/// Tells all who play for which feast towns are decorated, by the calendar of the service. It stands in the game's configuration; what its
/// owner has written there himself counts.
/// </summary>
internal sealed class Seasons(DocumentFiles documents, TimeProvider clock) : ISubject
{
    /// <summary>What every game reads.</summary>
    private const string document = "outside/player.xml";

    private const string parameter = "SEASON_DECORATIONS";

    // As the game counts them.
    private const int everyDay = 0, halloween = 1, christmas = 2, easter = 3;

    public void Open(Roads roads) => roads.Get("documents/" + document, _ =>
        Reply.Bytes(AddTo(documents.Read(document) ?? throw new RefusedException(Refusal.NotFound, 404)), "application/xml"));

    /// <summary>Towns decorate two weeks before the day, and clear up soon after it.</summary>
    public static int On(DateTime day)
    {
        const int before = 14, after = 2;
        if (day.Month == 12 || day is { Month: 1, Day: <= 6 })
            return christmas;

        if (IsAround(new DateTime(day.Year, 10, 31)))
            return halloween;

        return IsAround(Easter(day.Year)) ? easter : everyDay;

        bool IsAround(DateTime feast) => day >= feast.AddDays(-before) && day <= feast.AddDays(after);
    }

    private byte[] AddTo(byte[] content)
    {
        try
        {
            var config = XElement.Load(new MemoryStream(content), LoadOptions.PreserveWhitespace);
            if (config.Element(parameter) != null)
                return content;

            config.Add(new XElement(parameter, On(clock.GetLocalNow().Date)));
            return Encoding.UTF8.GetBytes(config.ToString(SaveOptions.DisableFormatting));
        }
        catch (XmlException)
        {
            return content; // the games say what is wrong with it, and keep their own
        }
    }

    /// <summary>The first Sunday after the first full moon of spring, by the rule of the Gregorian calendar.</summary>
    private static DateTime Easter(int year)
    {
        int golden = year % 19, century = year / 100, rest = year % 100;
        int moon = (19 * golden + century - century / 4 - (century - (century + 8) / 25 + 1) / 3 + 15) % 30;
        int weekday = (32 + 2 * (century % 4) + 2 * (rest / 4) - moon - rest % 4) % 7;
        int shift = (golden + 11 * moon + 22 * weekday) / 451;
        int place = moon + weekday - 7 * shift + 114;
        return new DateTime(year, place / 31, place % 31 + 1);
    }
}
