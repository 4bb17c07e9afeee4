namespace Velmorin.Networking.Misc;

public sealed class NetworkGameTime(IConnection connection) : INetworkGameTime
{
    /// <summary>Half as much again as the way takes.</summary>
    private const float reserve = 1.5f;

    public float inputDelay { get; private set; }

    public float timestamp => (float)exactTime;

    /// <summary>The difference is taken in whole milliseconds, so the clock may run over.</summary>
    public double exactTime => unchecked(connection.GetServerTime() - startGameTime) / 1000d;

    public int startGameTime { get; private set; }

    public float timeModifier { get; private set; }

    /// <summary>A player alone keeps his delay.</summary>
    public void UpdateTimeModifier()
    {
        float slowest = -1, own = 0;
        foreach (var player in connection.players)
        {
            if (player.actorID == connection.myID)
                own = player.ping;
            else
                slowest = Math.Max(slowest, player.ping);
        }

        if (slowest >= 0)
            inputDelay = Math.Min(Networking.maxInputDelay, (slowest + own) / 1000 * reserve);
    }

    public void GameStart(int startGameTime) => (this.startGameTime, timeModifier) = (startGameTime, 0);
}
