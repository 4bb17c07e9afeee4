using System.Diagnostics;
using System.Globalization;
using NewGarage;

namespace VirovovIror.Multiplayer;

/// <summary>One stay of the local player in a match, told for statistics in coarse steps.</summary>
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

    /// <summary>The stay is over.</summary>
    public Dictionary<string, string> GetTrackingData()
    {
        watch.Stop();
        return new Dictionary<string, string>
        {
            ["PlayTime"] = Text(TimeStep(GetPlayTimeInSeconds())),
            ["TrophyCollected"] = Text(CountStep(TrophyCollected)),
            ["Score"] = Text(ScoreStep(Score)),
            ["RentedIndex"] = Text(RentCar.CarIsRented() ? RentCar.GetCarIndex() : -1)
        };
    }

    internal static int TimeStep(int seconds) => seconds switch
    {
        < 20 => Down(seconds, 5),
        < 60 => Down(seconds, 20),
        < 240 => Down(seconds, 30),
        < 600 => Down(seconds, 60),
        < 2000 => Down(seconds, 180),
        < 7200 => Down(seconds, 600),
        _ => 7200
    };

    internal static int CountStep(int count) => count switch
    {
        < 6 => count,
        < 12 => Down(count, 2),
        < 22 => Down(count, 3),
        < 50 => Down(count, 5),
        _ => 50
    };

    internal static int ScoreStep(int score) => Math.Sign(score) * Math.Abs(score) switch
    {
        < 50 => Down(Math.Abs(score), 20),
        < 200 => Down(Math.Abs(score), 50),
        < 1000 => Down(Math.Abs(score), 200),
        < 5000 => Down(Math.Abs(score), 1000),
        < 20000 => Down(Math.Abs(score), 5000),
        _ => 20000
    };

    private static int Down(int value, int step) => value / step * step;

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
