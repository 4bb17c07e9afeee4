namespace Kerbline.Content.Measures.Matches;

/// <summary>A clock that goes on only when it is told to.</summary>
public sealed class FastTime : TimeProvider
{
    private long now = System.GetTimestamp();

    public override long GetTimestamp() => now;

    public void Advance(float seconds) => now += (long)(seconds * TimestampFrequency);
}
