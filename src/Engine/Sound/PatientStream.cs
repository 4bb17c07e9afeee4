using System.Runtime.CompilerServices;

namespace Kerbline.Engine.Sound;

/// <summary>
/// Reads for decoders that cannot be told to stop: gives up when nothing comes any more, when so much came without a sound that there
/// will be none, or when asked to.
/// </summary>
internal sealed class PatientStream(Stream source, TimeSpan patience, CancellationToken stop) : Stream
{
    /// <summary>Bytes. The longest thing before or between songs is a picture of their cover.</summary>
    private const int mostWithoutSound = 4 << 20;

    private long place, heard;

    public override bool CanRead => true;

    public override bool CanSeek => false;

    public override bool CanWrite => false;

    public override long Length => throw new NotSupportedException();

    /// <summary>Bytes read so far.</summary>
    public override long Position { get => place; set => throw new NotSupportedException(); }

    /// <summary>The decoder has made a sound of what it has read.</summary>
    public void Heard() => heard = place;

    public override int Read(byte[] buffer, int offset, int count)
    {
        if (place - heard > mostWithoutSound)
            throw new InvalidDataException("There is no sound in what comes.");

        RuntimeHelpers.EnsureSufficientExecutionStack(); // some decoders call themselves for each piece that they cannot use

        using var limit = CancellationTokenSource.CreateLinkedTokenSource(stop);
        limit.CancelAfter(patience);
        int read = source.ReadAsync(buffer.AsMemory(offset, count), limit.Token).AsTask().GetAwaiter().GetResult();
        place += read;
        return read;
    }

    public override void Flush() { }

    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException();

    public override void SetLength(long value) => throw new NotSupportedException();

    public override void Write(byte[] buffer, int offset, int count) => throw new NotSupportedException();
}
