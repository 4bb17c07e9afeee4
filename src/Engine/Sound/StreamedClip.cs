namespace Kerbline.Engine.Sound;

/// <summary>Plays a <see cref="SoundStream"/>. It reads a few milliseconds ahead.</summary>
internal sealed class StreamedClip : SoundClip
{
    private const int ahead = 512;
    private const int kept = 4;

    private readonly SoundStream stream;

    /// <summary>The part of the stream round the playhead, left and right in turn.</summary>
    private readonly float[] window = new float[2 * (kept + ahead)];
    private int filled;

    /// <summary>Frames of the stream before the window.</summary>
    private long start;

    /// <summary>Where the last reader stopped, in frames of the stream.</summary>
    private double place;
    private bool isOver;
    private int ticket;

    public StreamedClip(string name, SoundStream stream)
    {
        Name = name;
        this.stream = stream;
    }

    public override float Length => 0;

    public override int Channels => 2;

    public override int Rate => stream.Rate;

    /// <summary>A stream cannot go back: a new reader goes on where the one before stopped.</summary>
    internal override Playhead Open(double seconds) => new() { Ticket = Interlocked.Increment(ref ticket) };

    internal override int Read(ref Playhead head, Span<float> stereo)
    {
        if (head.Ticket != Volatile.Read(ref ticket))
            return 0;

        int count = stereo.Length / 2;
        for (int i = 0; i < count; i++)
        {
            while ((long)place - start + 2 >= filled && !isOver)
                Fill();

            int frame = (int)((long)place - start);
            if (frame >= filled)
                return i;

            float fraction = (float)(place - Math.Floor(place));
            stereo[2 * i] = Between(At(frame - 1, 0), At(frame, 0), At(frame + 1, 0), At(frame + 2, 0), fraction);
            stereo[2 * i + 1] = Between(At(frame - 1, 1), At(frame, 1), At(frame + 1, 1), At(frame + 2, 1), fraction);
            place += Math.Max(0, head.Step);
            head.Step += head.Bend;
        }

        head.Position = place;
        return count;
    }

    internal override bool Skip(ref Playhead head, int frames)
    {
        Span<float> unheard = stackalloc float[512];
        for (int left = frames; left > 0; left -= unheard.Length / 2)
        {
            var piece = unheard[..Math.Min(unheard.Length, left * 2)];
            if (Read(ref head, piece) < piece.Length / 2)
                return false;
        }

        return true;
    }

    private float At(int frame, int channel) => frame < 0 || frame >= filled ? 0 : window[2 * frame + channel];

    private void Fill()
    {
        int rest = Math.Min(filled, kept);
        window.AsSpan(2 * (filled - rest), 2 * rest).CopyTo(window);
        start += filled - rest;

        int read = Math.Clamp(stream.Read(window.AsSpan(2 * rest, 2 * ahead)) / 2, 0, ahead);
        filled = rest + read;
        isOver = read < ahead;
    }
}
