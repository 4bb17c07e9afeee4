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
        var plan = JsonSerializer.Deserialize(documents.Read("weeks.json"), Wire.Default.MatchesNewsArray)
            ?? throw new InvalidDataException("The document weeks.json is empty.");
        var news = plan[weeks.Current % plan.Length];
        (news.week, news.remainingLeagueTime) = (weeks.Current, weeks.SecondsLeft);
        return news;
    }
}
