using System.Text.Json;
using Kerbline.Contracts;
using Kerbline.Service.Documents;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>What each week brings, one after another and then from the first again: the document "weeks.json".</summary>
public sealed class WeekPlan(DocumentFiles documents, Weeks weeks)
{
    /// <summary>Everything but the numbers of players.</summary>
    public MatchesNews Now()
    {
        var news = For(weeks.Current);
        news.remainingLeagueTime = weeks.SecondsLeft;
        return news;
    }

    /// <summary>"pack/mission" that all drove for the league in that week.</summary>
    public string MissionOf(int week) => For(week).leagueMission;

    /// <summary>Scenery in which all drive together in that week.</summary>
    public string ModeOf(int week) => For(week).weekMode;

    private MatchesNews For(int week)
    {
        var plan = documents.Read("weeks.json", ReadPlan)!;
        var news = plan[week % plan.Length];
        news.week = week;
        return news;
    }

    private static MatchesNews[] ReadPlan(byte[] content) =>
        JsonSerializer.Deserialize(content, Wire.Default.MatchesNewsArray) is { Length: > 0 } plan ? plan : throw new JsonException("It has no week.");
}
