namespace Kerbline.Service.Leagues;

/// <summary>Weeks as all services count them. They end on Monday at midnight, UTC.</summary>
public sealed class Weeks(TimeProvider clock, TimeSpan length)
{
    private static readonly DateTimeOffset first = new(2024, 1, 1, 0, 0, 0, TimeSpan.Zero); // a Monday

    public int Current => (int)(Passed / length);

    public int SecondsLeft => (int)Math.Ceiling((length - TimeSpan.FromTicks(Passed.Ticks % length.Ticks)).TotalSeconds);

    /// <summary>Of a whole week.</summary>
    public int Seconds => (int)length.TotalSeconds;

    /// <summary>Seconds, about five minutes of a real week: so long games may still tell what happened before its end.</summary>
    public int Grace => Seconds / 2000;

    /// <summary>0 at the beginning of the week, 1 at its end.</summary>
    public double ShareOver => Passed.Ticks % length.Ticks / (double)length.Ticks;

    /// <summary>A seventh of a week, counted like weeks.</summary>
    public int Day => (int)(Passed / (length / 7));

    /// <summary>Seconds since 1970, as they stand in the database.</summary>
    public long Now => clock.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Seconds. Where weeks are shorter than real ones, as in trials, all who drive are as much faster.</summary>
    public double Since(long moment) => (Now - moment) * (TimeSpan.FromDays(7) / length);

    /// <summary>A computer whose clock has lost its time is in the first week until somebody sets it.</summary>
    private TimeSpan Passed => clock.GetUtcNow() is var now && now > first ? now - first : TimeSpan.Zero;
}
