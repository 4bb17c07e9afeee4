using TarvoStore;
using Velmorin.Networking.LAN;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Tests.Matches;

/// <summary>Trophy events with players whose programs say whatever they like.</summary>
public sealed class EventsOfStrangers : IDisposable
{
    private readonly GameRun run = new();

    public void Dispose() => run.Dispose();

    /// <summary>Who wins against one other player gets what their ranks bring, whether the other one, or the master, tells the truth or not.</summary>
    [Theory]
    [InlineData(5, 5, 9, 21)]
    [InlineData(1, 1, 230, 162)]
    [InlineData(500, 500, 500, 662)]
    [InlineData(1, 1, 21_474_000, 305)]
    [InlineData(1, int.MaxValue, int.MaxValue, 305)]
    public void ABoastBringsNobodyRanks(int rank, int toldOfHim, int toldOfOther, float experience)
    {
        Core.Store.SetCurrencyCount(StoreKeys.Rank, rank);
        var (own, other) = (new LANPlayer(null!, 1), new LANPlayer(null!, 2));
        own.Take(MultiplayerModule.PlayerRankPropertyKey, toldOfHim);
        other.Take(MultiplayerModule.PlayerRankPropertyKey, toldOfOther);
        Assert.Equal(experience, MultiplayerLeaderboard.GetRewards([(own, 20), (other, 10)], own)[0], 1f);
    }

    [Fact]
    public void NoMasterCoversTheRoadWithResults()
    {
        var events = MultiplayerTrophyManager.Instance!;
        events.SynchronizeTime(0.02f, 400);
        events.SynchronizeTime(300, 300.02f);
        Assert.Equal(360, Cycle);
        events.SynchronizeTime(20, 40);
        Assert.Equal(40, Cycle);
        events.SynchronizeTime(30, 50); // an event would end as often as he changes his mind
        Assert.Equal(40, Cycle);
        run.Host.StepSeconds(11);
        events.SynchronizeTime(30, 50);
        Assert.Equal(50, Cycle);
    }

    private static float Cycle => MultiplayerTrophyManager.UntilNextEvent(0);
}
