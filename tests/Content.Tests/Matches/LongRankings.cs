using Kerbline.Content.Screens;
using Kerbline.Engine.Hosting;
using OBRIN;
using Velmorin.UI;

namespace Kerbline.Content.Tests.Matches;

public sealed class LongRankings : IDisposable, IAsyncDataContainer
{
    private const int rows = 5000;

    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
    private readonly List<(int From, int To)> asked = [];
    private bool isSilent;

    public void Dispose() => game.Dispose();

    [Fact]
    public void OnlyWhatThePlayerLooksAtIsFetched()
    {
        var list = Show();
        list.SetValue(this);
        game.StepSeconds(3);
        Assert.Single(asked);

        // Flung through to the middle: what flies past is left out.
        list.Scroller.Velocity = new Vector2(0, 60_000);
        game.StepSeconds(4);
        list.ScrollTo(2500, 0, animate: false);
        game.StepSeconds(3);
        Assert.IsType<Ranking>(list.GetEntryAtSlot(3));
        list.ScrollTo(rows - 5, 4, animate: false);
        game.StepSeconds(3);
        Assert.Equal("row 4999", ((Ranking)list.GetEntryAtIndex(rows - 1)!).nickname);
        Assert.InRange(asked.Count, 3, 5);
        Assert.All(asked, range => Assert.InRange(range.To - range.From, 1, 100));
        Assert.Empty(game.Errors);
    }

    /// <summary>Whoever comes back to the page has its rows still, and can go on in them.</summary>
    [Fact]
    public void AFailureOnTheWayBackLeavesNoGaps()
    {
        var list = Show();
        list.SetValue(this);
        game.StepSeconds(1);
        isSilent = true;
        list.SetValue(this);
        game.StepSeconds(1);
        isSilent = false;
        list.ScrollTo(2500, 0, animate: false);
        game.StepSeconds(3);
        Assert.Equal("row 2503", ((Ranking)list.GetEntryAtSlot(3)!).nickname);
        Assert.Empty(game.Errors);
    }

    private AsyncScrollableList Show()
    {
        var showing = FrameTasks.Run(ScreenStand.Show(ScreenList.All.First(plan => plan.Name == "Boards")));
        Assert.True(game.StepUntil(() => showing.IsDone, limit: 10));
        var list = Core.UI.GetWindow<Window>("LeaderboardsWindow")!.Object.GetInChildren<AsyncScrollableList>(inactiveToo: true)!;
        list.Object.Active = true;
        return list;
    }

    void IAsyncDataContainer.GetData(int from, int to, GetDataHandler Callback, Action FailCallback)
    {
        if (isSilent)
        {
            MainThread.Post(FailCallback);
            return;
        }

        asked.Add((from, to));
        object[] data = [.. Enumerable.Range(from, Math.Min(to, rows - 1) - from + 1).Select(i => new Ranking { id = $"{i}", nickname = $"row {i}", rank = i + 1 })];
        MainThread.Post(() => Callback(data, rows));
    }

    /// <summary>Each time another one, as each visit to the page has a source of its own.</summary>
    object IAsyncDataContainer.GetDummy() => new Ranking();
}
