namespace Kerbline.Engine.Sound;

/// <summary>
/// A machine that was recorded at several speeds. The pitch says which loops are heard and how fast they are read. Where two meet
/// both are read at the same turn of the machine, so that they add up and do not beat.
/// </summary>
internal sealed class MachineClip : SoundClip
{
    private readonly (float Pitch, SoundClip Loop)[] speeds;

    /// <param name="speeds">At least two, the slowest first.</param>
    public MachineClip(string name, IReadOnlyList<(float Pitch, SoundClip Loop)> speeds)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(speeds.Count, 2);
        Name = name;
        this.speeds = [.. speeds];
    }

    public override float Length => speeds[0].Loop.Length;

    public override int Channels => speeds[0].Loop.Channels;

    /// <summary>So a playhead's step is the pitch.</summary>
    public override int Rate => Mixer.Rate;

    internal override bool IsReady => Array.TrueForAll(speeds, speed => speed.Loop.IsReady);

    internal override void Want()
    {
        foreach (var (_, loop) in speeds)
            loop.Want();
    }

    internal override Playhead Open(double seconds) => speeds[0].Loop.Open(seconds);

    internal override int Read(ref Playhead head, Span<float> stereo)
    {
        int fast = Above(head.Step), frames = stereo.Length / 2;
        float share = ShareOf(fast, head.Step), lastShare = ShareOf(fast, head.Step + frames * head.Bend);
        var turn = Turn(ref head, fast, frames);
        var sameTurn = turn;
        int count = speeds[fast - 1].Loop.Read(ref turn, stereo);
        head.Position = turn.Position;

        Span<float> other = stackalloc float[stereo.Length];
        speeds[fast].Loop.Read(ref sameTurn, other);
        float rise = (lastShare - share) / frames;
        for (int i = 0; i < 2 * count; i += 2, share += rise)
        {
            stereo[i] += share * (other[i] - stereo[i]);
            stereo[i + 1] += share * (other[i + 1] - stereo[i + 1]);
        }

        return count;
    }

    internal override bool Skip(ref Playhead head, int frames)
    {
        int fast = Above(head.Step);
        var turn = Turn(ref head, fast, frames);
        bool goesOn = speeds[fast - 1].Loop.Skip(ref turn, frames);
        head.Position = turn.Position;
        return goesOn;
    }

    /// <summary>Of the two loops round a pitch the faster one.</summary>
    private int Above(double pitch)
    {
        int fast = 1;
        while (fast < speeds.Length - 1 && pitch > speeds[fast].Pitch)
            fast++;
        return fast;
    }

    /// <summary>How much is heard of the faster loop.</summary>
    private float ShareOf(int fast, double pitch) => Maths.Share(speeds[fast - 1].Pitch, speeds[fast].Pitch, (float)pitch);

    /// <summary>The way of the machine itself in the next moments; the head's own pitch goes on as wished.</summary>
    private Playhead Turn(ref Playhead head, int fast, int frames)
    {
        double before = head.Step;
        head.Step += frames * head.Bend;
        double pace = PaceAt(fast, before);
        return head with { Step = pace, Bend = (PaceAt(fast, head.Step) - pace) / frames };
    }

    /// <summary>Frames of a loop for each frame of output. Each loop keeps its own pitch; the line between them goes on at both ends.</summary>
    private double PaceAt(int fast, double pitch)
    {
        var (from, to) = (speeds[fast - 1], speeds[fast]);
        double slow = from.Pitch * from.Loop.Rate, quick = to.Pitch * to.Loop.Rate;
        return (slow + (quick - slow) * (pitch - from.Pitch) / (to.Pitch - from.Pitch)) / Mixer.Rate;
    }
}
