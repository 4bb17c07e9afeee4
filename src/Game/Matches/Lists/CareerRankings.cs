using Kerbline.Engine;

namespace OBRIN;

/// <summary>The best scores of all time, page by page.</summary>
public sealed class CareerRankings : IAsyncDataContainer
{
    /// <summary>A row that is still on its way.</summary>
    private readonly Ranking dummy = new();

    public void GetData(int from, int to, GetDataHandler Callback, Action FailCallback)
    {
        if (Client.Instance is not { } client)
        {
            MainThread.Post(FailCallback);
            return;
        }

        var request = OBRINRequests.GetRankings(
            answer => Callback(answer.rankings, answer.totalRecordsCount),
            new RankingsQuestion { isAllTime = true, from = from + 1, top = Math.Min(to - from + 1, RankingsQuestion.Most) });
        request.RequestFailed += FailCallback;
        client.requestQueue.Add(request);
    }

    public object GetDummy() => dummy;
}
