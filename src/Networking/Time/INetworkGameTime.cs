namespace Velmorin.Networking;

/// <summary>The clock of a running game.</summary>
public interface INetworkGameTime
{
    /// <summary>Seconds from an input to its effect, on all peers.</summary>
    float inputDelay { get; }

    /// <summary>Seconds since the game began, the same for all.</summary>
    float timestamp { get; }

    /// <summary>The same, for what moves: after a day the steps of a float are longer than a frame.</summary>
    double exactTime { get; }

    /// <summary>Milliseconds of the connection's clock.</summary>
    int startGameTime { get; }

    float timeModifier { get; }

    void UpdateTimeModifier();

    void GameStart(int startGameTime);
}
