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
        var plan = JsonSerializer.Deserialize(documents.Read("weeks.json"), Wire.Default.MatchesNewsArray)
            ?? throw new InvalidDataException("The document weeks.json is empty.");
        var news = plan[week % plan.Length];
        news.week = week;
        return news;
    }
}
