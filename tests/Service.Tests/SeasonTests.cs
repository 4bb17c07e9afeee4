using System.Globalization;
using System.Xml.Linq;
using Kerbline.Service.Documents;

namespace Kerbline.Service.Tests;

public class SeasonTests
{
    [Theory]
    [InlineData("2026-10-20", 1)]
    [InlineData("2026-12-24", 2)]
    [InlineData("2027-01-07", 0)]
    [InlineData("2027-03-28", 3)]
    [InlineData("2024-03-31", 3)]
    [InlineData("2025-04-23", 0)]
    public void TheCalendarNamesTheSeason(string day, int season) =>
        Assert.Equal(season, Seasons.On(DateTime.Parse(day, CultureInfo.InvariantCulture)));

    [Fact]
    public void EveryGameIsToldUnlessTheOwnerSaysSomethingElse()
    {
        using var run = new ServiceRun();
        Assert.Equal(("0", "FALSE"), Read());
        run.Pass(new DateTime(2026, 12, 24) - new DateTime(2026, 5, 4));
        Assert.Equal(("2", "FALSE"), Read());

        string own = Path.Combine(Path.GetDirectoryName(run.File)!, "documents", "outside");
        Directory.CreateDirectory(own);
        File.WriteAllText(Path.Combine(own, "player.xml"), "<config><SEASON_DECORATIONS>3</SEASON_DECORATIONS></config>");
        Assert.Equal(("3", null), Read());
        File.WriteAllText(Path.Combine(own, "player.xml"), "<config><SEASON_DECORATIONS>3</SEASON_DECORATION></config>");
        Assert.Equal(("2", "FALSE"), Read());

        (string?, string?) Read()
        {
            var reply = run.Service.Answer(new Call("GET", "documents/outside/player.xml")).GetAwaiter().GetResult();
            var config = XElement.Load(new MemoryStream(reply.Body));
            return (config.Element("SEASON_DECORATIONS")?.Value, config.Element("PM_CP_START_ON")?.Value);
        }
    }
}
