namespace Kerbline.Contracts.Rooms;

/// <summary>How somebody behaves who sends messages here: how many, and how often nobody can read them.</summary>
/// <param name="time">By which a second is counted.</param>
public sealed class SenderConduct(TimeProvider time)
{
    /// <summary>Seconds' worth of messages that may come at once after little was said: much happens when somebody joins.</summary>
    private const double burst = 2;

    /// <summary>The same for a newcomer: else it would pay to be sent away and to come again.</summary>
    private const double trust = 0.25;

    private readonly Allowance messages = new(time, WireLimits.MessagesPerSecond), states = new(time, WireLimits.StatesPerSecond);
    private readonly Allowance bytes = new(time, WireLimits.BytesPerSecond);
    private int mistakes;

    /// <summary>False: send him away, and listen to nothing more of him.</summary>
    public bool IsBearable => mistakes <= WireLimits.Mistakes;

    /// <summary>False: it is too much, drop it. That counts as a mistake, but not for states, of which newer ones come soon.</summary>
    /// <param name="isState">It says where an object is.</param>
    /// <param name="length">Bytes.</param>
    public bool MaySend(bool isState, int length)
    {
        if (isState)
            return states.Take(1);

        bool isFine = messages.Take(1) && bytes.Take(length);
        if (!isFine)
            AddMistake();

        return isFine;
    }

    public void AddMistake() => mistakes++;

    private sealed class Allowance(TimeProvider time, double perSecond)
    {
        private double left = perSecond * trust;
        private long last = time.GetTimestamp();

        public bool Take(int count)
        {
            long now = time.GetTimestamp();
            left = Math.Min(perSecond * burst, left + time.GetElapsedTime(last, now).TotalSeconds * perSecond);
            last = now;
            if (left < count)
                return false;

            left -= count;
            return true;
        }
    }
}
