using NVorbis;
using NVorbis.Ogg;
using IPacketProvider = NVorbis.Contracts.IPacketProvider;

namespace Kerbline.Engine.Sound;

/// <summary>
/// Ogg Vorbis from anybody. A station begins a stream of its own with each song; they are decoded one after another, and nothing is
/// kept of those that are over or that hold no sound.
/// </summary>
internal sealed class OggSound : IDisposable
{
    private readonly ContainerReader streams;
    private OggPackets? packets;
    private StreamDecoder? song;
    private long place;

    /// <param name="source">Must not be able to seek: else all places in it are remembered.</param>
    public OggSound(Stream source) => streams = new ContainerReader(source, closeOnDispose: false) { NewStreamCallback = Begin };

    public int Channels => song!.Channels;

    /// <summary>Frames a second.</summary>
    public int Rate => song!.SampleRate;

    /// <summary>Goes to the next song when the one before has been read to its end. False at the end of all.</summary>
    public bool Next()
    {
        (packets, song, place) = (null, null, 0);
        while (song == null && streams.FindNextStream())
        {
        }

        return song != null;
    }

    /// <returns>Count of samples; 0 at the end of the song.</returns>
    public int Read(float[] buffer)
    {
        int frames = song!.Read(buffer, 0, buffer.Length / Channels * Channels) / Channels;
        if (packets!.Frames is { } end && end >= place && end < place + frames)
            frames = (int)(end - place); // the last packet is filled up with silence

        place += frames;
        return frames * Channels;
    }

    public void Dispose() => streams.Dispose();

    /// <summary>False: the stream is passed over.</summary>
    private bool Begin(IPacketProvider stream)
    {
        if (packets != null)
            return false;

        packets = new OggPackets(stream);
        try
        {
            song = new StreamDecoder(packets);
        }
        catch (ArgumentException) // it holds something else, such as a film
        {
            packets = null;
        }

        return packets != null;
    }
}
