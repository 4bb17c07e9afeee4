using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NLayer;

namespace Kerbline.Engine.Sound;

/// <summary>Turns the bytes of a sound file into a clip. On any thread.</summary>
internal static class SoundFile
{
    private const int piece = 1 << 16;

    /// <exception cref="InvalidDataException">Of no known kind, or damaged.</exception>
    public static SoundClip Decode(string name, byte[] file, CancellationToken cancel)
    {
        if (file.AsSpan().StartsWith("RIFF"u8))
            return Wave(name, file);

        if (file.AsSpan().StartsWith("FORM"u8))
            return Aiff(name, file);

        try
        {
            return file.AsSpan().StartsWith("OggS"u8) ? Ogg(name, file, cancel)
                : TrackerMusic.Is(file) ? Tracker(name, file, cancel) : Mp3(name, file, cancel);
        }
        catch (Exception error) when (error is not (OperationCanceledException or InvalidDataException))
        {
            throw new InvalidDataException($"The sound \"{name}\" cannot be read.", error);
        }
    }

    private static SoundClip Ogg(string name, byte[] file, CancellationToken cancel)
    {
        using var stream = new PatientStream(new MemoryStream(file), Timeout.InfiniteTimeSpan, cancel);
        using var ogg = new OggSound(stream);
        return ogg.Next() ? Collect(name, ogg.Channels, ogg.Rate, cancel, ogg.Read)
            : throw new InvalidDataException($"There is no sound in \"{name}\".");
    }

    private static SoundClip Tracker(string name, byte[] file, CancellationToken cancel)
    {
        using var music = new TrackerMusic(name, file);
        return Collect(name, TrackerMusic.Channels, Mixer.Rate, cancel, music.Read);
    }

    private static SoundClip Mp3(string name, byte[] file, CancellationToken cancel)
    {
        using var reader = new MpegFile(new MemoryStream(file));
        return Collect(name, reader.Channels, reader.SampleRate, cancel, buffer => reader.ReadSamples(buffer, 0, buffer.Length));
    }

    private static SoundClip Collect(string name, int channels, int rate, CancellationToken cancel, Func<float[], int> read)
    {
        if (channels < 1 || rate < 1)
            throw new InvalidDataException($"The sound \"{name}\" is of no known kind.");

        var samples = new List<short>();
        float[] buffer = new float[piece / channels * channels];
        for (int count = read(buffer); count > 0; count = read(buffer))
        {
            cancel.ThrowIfCancellationRequested();
            foreach (float sample in buffer.AsSpan(0, count))
                samples.Add((short)MathF.Round(Math.Clamp(sample, -1, 1) * short.MaxValue));
        }

        return SoundClip.FromSamples(name, samples.ToArray(), channels, rate);
    }

    private static SoundClip Wave(string name, ReadOnlySpan<byte> file)
    {
        var format = Chunk(file, "fmt "u8, isBigEndian: false);
        if (format.Length < 16)
            throw new InvalidDataException($"The sound \"{name}\" has no description of its format.");

        int kind = BinaryPrimitives.ReadUInt16LittleEndian(format);
        int channels = BinaryPrimitives.ReadUInt16LittleEndian(format[2..]);
        int rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);
        int bits = BinaryPrimitives.ReadUInt16LittleEndian(format[14..]);
        if (kind == 0xFFFE && format.Length >= 26)
            kind = BinaryPrimitives.ReadUInt16LittleEndian(format[24..]); // the extended form names the kind further behind

        if (channels is < 1 or > 8 || rate < 1 || (kind, bits) is not ((1, 8) or (1, 16) or (1, 24) or (1, 32) or (3, 32)))
            throw new InvalidDataException($"The sound \"{name}\" has an unknown format ({kind}, {bits} bits).");

        return SoundClip.FromSamples(name, Samples(Chunk(file, "data"u8, isBigEndian: false), kind == 3, bits / 8), channels, rate);
    }

    /// <summary>What Macs write: the same in the other order of bytes, or in the usual one where it says "sowt".</summary>
    private static SoundClip Aiff(string name, ReadOnlySpan<byte> file)
    {
        const int plain = 18; // bytes of the description; behind them may stand how the samples are packed
        var format = Chunk(file, "COMM"u8, isBigEndian: true);
        var data = Chunk(file, "SSND"u8, isBigEndian: true);
        if (format.Length < plain || data.Length < 8)
            throw new InvalidDataException($"The sound \"{name}\" has no description of its format, or no samples.");

        int channels = BinaryPrimitives.ReadInt16BigEndian(format);
        int size = (BinaryPrimitives.ReadInt16BigEndian(format[6..]) + 7) / 8;
        int power = (BinaryPrimitives.ReadUInt16BigEndian(format[8..]) & 0x7FFF) - 0x3FFF - 63; // the rate is a number of 80 bits
        double rate = Math.ScaleB(BinaryPrimitives.ReadUInt64BigEndian(format[10..]), power);
        var packing = format[plain..];
        bool isLittleEndian = packing.StartsWith("sowt"u8);
        if (channels is < 1 or > 8 || rate is not (>= 1 and < 1_000_000) || size is < 1 or > 4
            || !isLittleEndian && packing.Length >= 4 && !packing.StartsWith("NONE"u8))
            throw new InvalidDataException($"The sound \"{name}\" has an unknown format.");

        data = data[(int)Math.Min(8 + (long)BinaryPrimitives.ReadUInt32BigEndian(data), data.Length)..];
        short[] samples = new short[data.Length / size];
        for (int i = 0; i < samples.Length; i++)
        {
            var sample = data.Slice(i * size, size);
            samples[i] = size == 1 ? (short)(sample[0] << 8)
                : isLittleEndian ? BinaryPrimitives.ReadInt16LittleEndian(sample[(size - 2)..])
                : BinaryPrimitives.ReadInt16BigEndian(sample);
        }

        return SoundClip.FromSamples(name, samples, channels, (int)Math.Round(rate));
    }

    /// <summary>Content of the first part of that name; empty when there is none.</summary>
    private static ReadOnlySpan<byte> Chunk(ReadOnlySpan<byte> file, ReadOnlySpan<byte> name, bool isBigEndian)
    {
        for (var rest = file[Math.Min(12, file.Length)..]; rest.Length >= 8;)
        {
            // The length is not trusted: recorders that were cut off write 0 or too much.
            long length = isBigEndian ? BinaryPrimitives.ReadUInt32BigEndian(rest[4..]) : BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]);
            if (rest.StartsWith(name))
                return rest.Slice(8, (int)Math.Min(length, rest.Length - 8));

            rest = rest[(int)Math.Min(8 + length + (length & 1), rest.Length)..];
        }

        return default;
    }

    private static short[] Samples(ReadOnlySpan<byte> data, bool isFloat, int size)
    {
        short[] samples = new short[data.Length / size];
        for (int i = 0; i < samples.Length; i++)
        {
            var sample = data.Slice(i * size, size);
            samples[i] = size switch
            {
                1 => (short)((sample[0] - 128) << 8),
                _ when isFloat => (short)MathF.Round(Math.Clamp(MemoryMarshal.Read<float>(sample), -1, 1) * short.MaxValue),
                _ => BinaryPrimitives.ReadInt16LittleEndian(sample[(size - 2)..]) // the upper 16 bits
            };
        }

        return samples;
    }
}
