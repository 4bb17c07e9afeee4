using System.Runtime.CompilerServices;

namespace Kerbline.Engine.Sound;

/// <summary>A clip whose samples lie in memory, as float or with 16 bits.</summary>
internal sealed class Recording<T> : SoundClip where T : unmanaged, INumber<T>
{
    private readonly float unit;
    private readonly int frames;
    private T[] samples;
    private Func<T[]>? make;
    private bool isReady;

    /// <param name="unit">What one step of a sample is worth.</param>
    public Recording(string name, T[] samples, float unit, int channels, int rate)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(channels, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(rate, 1);
        Name = name;
        Channels = channels;
        Rate = rate;
        this.samples = samples;
        this.unit = unit;
        frames = samples.Length / channels;
        isReady = true;
    }

    /// <param name="make">Brings the samples when they are wanted.</param>
    public Recording(string name, int frames, Func<T[]> make, float unit, int channels, int rate)
        : this(name, [], unit, channels, rate)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(frames, 1);
        this.frames = frames;
        this.make = make;
        isReady = false;
    }

    public override float Length => frames / (float)Rate;

    public override int Channels { get; }

    public override int Rate { get; }

    internal override bool IsReady => Volatile.Read(ref isReady);

    internal override void Want()
    {
        if (make is { } maker)
            Fetch(maker);
    }

    internal override Playhead Open(double seconds) =>
        new() { Position = Math.Clamp(seconds * Rate, 0, Math.Max(0, frames - 1)) };

    internal override int Read(ref Playhead head, Span<float> stereo)
    {
        int count = stereo.Length / 2;
        int right = Channels > 1 ? 1 : 0;
        for (int i = 0; i < count; i++)
        {
            if (!Wrap(ref head))
                return i;

            int frame = (int)head.Position;
            float fraction = (float)(head.Position - frame);
            int at = frame * Channels;
            if (fraction == 0)
            {
                stereo[2 * i] = Sample(at);
                stereo[2 * i + 1] = Sample(at + right);
            }
            else if (frame > 0 && frame + 2 < frames)
            {
                stereo[2 * i] = Between(at - Channels, at, at + Channels, at + 2 * Channels, fraction);
                stereo[2 * i + 1] = right == 0 ? stereo[2 * i] :
                    Between(at - Channels + 1, at + 1, at + Channels + 1, at + 2 * Channels + 1, fraction);
            }
            else
            {
                stereo[2 * i] = AcrossTheEnd(frame, 0, fraction, head.Loop);
                stereo[2 * i + 1] = AcrossTheEnd(frame, right, fraction, head.Loop);
            }

            head.Position += head.Step;
            head.Step += head.Bend;
        }

        return count;
    }

    internal override bool Skip(ref Playhead head, int count)
    {
        head.Position += count * (head.Step + head.Bend * (count - 1) / 2);
        head.Step += head.Bend * count;
        return Wrap(ref head);
    }

    private void Fetch(Func<T[]> maker)
    {
        make = null;
        Background.Run(_ =>
        {
            try
            {
                T[] made = maker();
                if (made.Length != frames * Channels)
                    throw new InvalidDataException($"\"{Name}\" has {made.Length} samples in place of {frames * Channels}.");

                samples = made;
            }
            finally
            {
                // A failure is in the journal; the sound is silence then, and ends in time.
                if (samples.Length == 0)
                    samples = new T[frames * Channels];
                Volatile.Write(ref isReady, true);
            }

            return true;
        });
    }

    /// <summary>Back into the clip when it loops. False when it is over.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private bool Wrap(ref Playhead head)
    {
        if (head.Position >= 0 && head.Position < frames)
            return true;

        if (!head.Loop || frames == 0)
            return false;

        head.Position -= Math.Floor(head.Position / frames) * frames;
        if (head.Position >= frames)
            head.Position = 0;
        return true;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private float Sample(int index) => float.CreateTruncating(samples[index]) * unit;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private float Between(int before, int from, int to, int after, float fraction) =>
        Between(Sample(before), Sample(from), Sample(to), Sample(after), fraction);

    /// <summary>A loop goes on with its other end, anything else with silence.</summary>
    private float AcrossTheEnd(int frame, int channel, float fraction, bool loop)
    {
        return Between(At(frame - 1), At(frame), At(frame + 1), At(frame + 2), fraction);

        float At(int place)
        {
            if (loop)
                place = (place + frames) % frames;
            return place < 0 || place >= frames ? 0 : Sample(place * Channels + channel);
        }
    }
}
