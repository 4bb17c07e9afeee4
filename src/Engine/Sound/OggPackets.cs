using NVorbis;
using NVorbis.Contracts;
using IPacketProvider = NVorbis.Contracts.IPacketProvider;

namespace Kerbline.Engine.Sound;

/// <summary>
/// Checks the numbers in an Ogg stream before its decoder sees them. It believes them all, so a few wrong bytes would cost it all
/// memory or keep it busy for ever.
/// </summary>
internal sealed class OggPackets(IPacketProvider packets) : IPacketProvider
{
    private const int headers = 3;

    private Header? peeked;
    private int read;

    /// <summary>Frames in the whole song; null until its last packet is read. Kept from the decoder, which never comes back from a wrong one.</summary>
    public long? Frames { get; private set; }

    public bool CanSeek => false;

    public int StreamSerial => packets.StreamSerial;

    public IPacket? PeekNextPacket() => peeked ??= packets.PeekNextPacket() is { } packet ? new Header(packet) : null;

    public IPacket? GetNextPacket()
    {
        var packet = packets.GetNextPacket();
        if (packet == null)
            return null;

        if (read++ < headers)
        {
            var header = peeked ?? new Header(packet);
            peeked = null;
            return header;
        }

        if (packet.IsEndOfStream)
            Frames = packet.GranulePosition;

        ((DataPacket)packet).GranulePosition = null;
        return packet;
    }

    public long SeekTo(long place, int before, GetPacketGranuleCount count) => throw new NotSupportedException();

    public long GetGranuleCount() => throw new NotSupportedException();

    private sealed class Header(IPacket packet) : DataPacket, IPacket
    {
        /// <summary>A book of codes begins with this mark, the count of numbers in an entry and that of its entries.</summary>
        private const ulong bookMark = 0x564342;

        /// <summary>In all books together. Encoders use a sixteenth of it.</summary>
        private const ulong mostNumbers = 1 << 20;

        /// <summary>First bytes of two headers. Each whole number in the one with title and singer is a length.</summary>
        private const ulong sound = 1, remarks = 3;

        /// <summary>Behind the lengths of a short and of a long piece of the sound.</summary>
        private const int afterLengths = 232;

        private ulong? kind;
        private ulong last, lastButOne, numbers;

        protected override int TotalBits => packet.BitsRead + packet.BitsRemaining;

        ulong IPacket.ReadBits(int count)
        {
            ulong value = TryPeekBits(count, out _);
            SkipBits(count);
            kind ??= value;
            if (lastButOne == bookMark)
                numbers += value * Math.Max(last, 1);

            if (numbers > mostNumbers || kind == remarks && count == 32 && value > (ulong)packet.BitsRemaining ||
                kind == sound && BitsRead == afterLengths && value < last)
                throw new InvalidDataException("The sound is damaged.");

            (lastButOne, last) = (last, value);
            return value;
        }

        public override void Done() => packet.Done();

        public override void Reset()
        {
            base.Reset();
            packet.Reset();
        }

        protected override int ReadNextByte() =>
            packet.BitsRemaining > 0 ? (int)packet.ReadBits(8) : throw new InvalidDataException("The sound ends before it begins.");
    }
}
