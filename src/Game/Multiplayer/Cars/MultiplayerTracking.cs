using System.Diagnostics;

namespace VirovovIror.Multiplayer;

/// <summary>One stay of the local player in a match.</summary>
public sealed class MultiplayerTracking
{
    private readonly Stopwatch watch = Stopwatch.StartNew();

    public int TrophyCollected { get; set; }

    /// <summary>Events whose end he has seen.</summary>
    public int EventCount { get; set; }

    /// <summary>Keeps the one farthest from 0.</summary>
    public int Score
    {
        get;
        set => field = field == 0 || Math.Abs(value) > Math.Abs(field) ? value : field;
    }

    public int GetPlayTimeInSeconds() => (int)watch.Elapsed.TotalSeconds;
}
