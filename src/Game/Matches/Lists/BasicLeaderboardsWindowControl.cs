namespace OBRIN;

/// <summary>One ranking of one category, such as the wins in this week's town.</summary>
public class BasicLeaderboardsWindowControl : StandardWindow, IBasicLeaderboardsWindow
{
    public ScrollableList list = null!;
    public Label title = null!;
    public SceneObject? loadingIcon;
    public SceneObject? connectionError;

    /// <summary>Nobody has a score yet.</summary>
    public SceneObject? nobody;

    /// <summary>The player's own row, above the list.</summary>
    public RankingPanel? userPanel;

    /// <summary>In its place while he has none.</summary>
    public SceneObject? noPlace;

    private string category = "";
    private ChallengeRankingFilter filter;
    private Request? question;

    public void Show(string category, string title, ChallengeRankingFilter filter)
    {
        this.category = category;
        this.title.SetTextDirectly(title);
        Turn(filter);
        Show();
    }

    public virtual void Turn(ChallengeRankingFilter to)
    {
        filter = to;
        Refresh();
    }

    [Callable]
    public void Refresh()
    {
        question?.Cancel();
        Present(isWaiting: true, isFailed: false, []);
        if (Client.Instance is not { } client)
        {
            Present(isWaiting: false, isFailed: true, []);
            return;
        }

        var request = question = OBRINRequests.GetRankings(
            answer => Present(isWaiting: false, isFailed: false, answer.rankings, answer.userRanking), new RankingsQuestion { category = category, filter = filter });
        // Who is in no group yet is told so like everybody without a score.
        request.RequestFailed += () => Present(isWaiting: false, isFailed: request.Refusal == null, []);
        client.requestQueue.Add(request);
    }

    protected void Present(bool isWaiting, bool isFailed, Ranking[] rows, Ranking? own = null)
    {
        if (this.Alive() == null)
            return;

        loadingIcon?.Active = isWaiting;
        connectionError?.Active = isFailed;
        nobody?.Active = !isWaiting && !isFailed && rows.Length == 0;
        list.Object.Active = rows.Length > 0;
        userPanel?.DisplayValue(rows.Length > 0 ? own : null);
        noPlace?.Active = rows.Length > 0 && own == null;
        if (rows.Length > 0)
            list.SetValue([.. rows]);
    }
}
