using System.Net.Http;
using Kerbline.Engine.Hosting;
using NLayer;

namespace Kerbline.Engine.Sound;

/// <summary>
/// A sound that comes over the network while it plays, without an end: MP3 or Ogg, by http or https only. All waiting happens on a thread
/// of its own, so that a slow network is heard as silence and never seen.
/// </summary>
public sealed class WebSound
{
    /// <summary>Seconds that are kept ahead, and that must be there before the first one is played.</summary>
    private const int ahead = 12, first = 2;

    /// <summary>Seconds without a single byte after which the station counts as gone.</summary>
    private const int patience = 12;

    private const int piece = 4096;

    private readonly CancellationTokenSource stop = new();
    private readonly string address;
    private volatile Ring? ring;
    private volatile string? problem;

    /// <summary>Begins to connect.</summary>
    /// <exception cref="ArgumentException">This is no web address, see <see cref="Accepts"/>.</exception>
    public WebSound(string address)
    {
        if (!Accepts(address))
            throw new ArgumentException($"\"{address}\" is no address of the web.");

        this.address = address;
        Host.Here.Ended += Stop;
        new Thread(Listen) { IsBackground = true, Name = "Web sound", Priority = ThreadPriority.BelowNormal }.Start();
    }

    /// <summary>Null until enough has arrived to begin. For one speaker.</summary>
    public SoundClip? Clip => field ??= ring is { IsReady: true } ready ? SoundClip.FromStream(address, ready) : null;

    /// <summary>Why there is nothing more to hear; null while all is well.</summary>
    public string? Problem => problem;

    /// <summary>Other kinds of address are never opened: they would reach into this computer.</summary>
    public static bool Accepts(string address) =>
        Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps);

    /// <summary>Ends the connection. May be called again.</summary>
    public void Stop()
    {
        stop.Cancel();
        if (Host.Current is { } host)
            host.Ended -= Stop;
    }

    private void Listen()
    {
        string end;
        try
        {
            using var client = new HttpClient { Timeout = TimeSpan.FromSeconds(patience) };
            using var request = new HttpRequestMessage(HttpMethod.Get, address);
            using var response = client.Send(request, HttpCompletionOption.ResponseHeadersRead, stop.Token);
            response.EnsureSuccessStatusCode();
            using var body = new PatientStream(response.Content.ReadAsStream(stop.Token), TimeSpan.FromSeconds(patience), stop.Token);
            Decode(body, response.Content.Headers.ContentType?.MediaType ?? "");
            end = "The station has ended its programme.";
        }
        catch (Exception error)
        {
            end = error.Message;
        }

        ring?.End();
        problem = end; // last, so that whoever reads it finds the last of the sound
    }

    private void Decode(PatientStream body, string kind)
    {
        if (kind.Contains("ogg", StringComparison.OrdinalIgnoreCase))
        {
            using var ogg = new OggSound(body);
            while (ogg.Next())
                Fill(body, ogg.Channels, ogg.Rate, ogg.Read);
        }
        else if (kind is "" or "audio/mpeg" or "audio/mp3" or "application/octet-stream")
        {
            using var mp3 = new MpegFile(body);
            Fill(body, mp3.Channels, mp3.SampleRate, buffer => mp3.ReadSamples(buffer, 0, buffer.Length));
        }
        else
        {
            throw new InvalidDataException($"This program cannot play {kind}.");
        }
    }

    private void Fill(PatientStream body, int channels, int rate, Func<float[], int> read)
    {
        if (channels is < 1 or > 2 || rate is < 8000 or > 96000)
            throw new InvalidDataException("This is no sound for a radio.");

        var target = ring ??= new Ring(rate, ahead * rate, first * rate);
        if (target.Rate != rate)
            throw new InvalidDataException("The station has changed its kind of sound.");

        float[] buffer = new float[piece];
        for (int count = read(buffer); count > 0; count = read(buffer))
        {
            body.Heard();
            for (int i = 0; i + channels <= count; i += channels)
            {
                while (target.IsFull)
                    stop.Token.WaitHandle.WaitOne(50);

                stop.Token.ThrowIfCancellationRequested();
                target.Add(buffer[i], buffer[i + channels - 1]);
            }
        }
    }

    /// <summary>Filled by one thread and read by the sound thread, which never waits.</summary>
    /// <param name="rate">Frames a second.</param>
    /// <param name="room">Frames.</param>
    /// <param name="enough">Frames with which it may begin, at the start and after it has run dry.</param>
    private sealed class Ring(int rate, int room, int enough) : SoundStream
    {
        private readonly float[] samples = new float[2 * room];
        private long written, read;
        private volatile bool isOver;
        private bool isThirsty = true;

        public override int Rate => rate;

        public bool IsFull => Volatile.Read(ref written) - Volatile.Read(ref read) >= room;

        public bool IsReady => isOver || Volatile.Read(ref written) >= enough;

        public void End() => isOver = true;

        public void Add(float left, float right)
        {
            long place = written % room;
            (samples[2 * place], samples[2 * place + 1]) = (left, right);
            Volatile.Write(ref written, written + 1);
        }

        public override int Read(Span<float> wanted)
        {
            int frames = wanted.Length / 2;
            long there = Volatile.Read(ref written) - read;
            isThirsty = there < (isThirsty ? enough : frames);
            if (isThirsty && isOver)
                frames = (int)Math.Min(there, frames); // the last of it
            else if (isThirsty)
            {
                wanted.Clear();
                return wanted.Length;
            }

            for (int i = 0; i < frames; i++)
            {
                long place = (read + i) % room;
                (wanted[2 * i], wanted[2 * i + 1]) = (samples[2 * place], samples[2 * place + 1]);
            }

            Volatile.Write(ref read, read + frames);
            return 2 * frames;
        }
    }
}
