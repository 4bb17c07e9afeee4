namespace Kerbline.Contracts.Rooms;

/// <summary>Stands for a host that could not even be looked for.</summary>
internal sealed class NobodyPeer : ILinkPeer
{
    public int Id => -1;
    public string Address => "";
    public int RoundTrip => 0;
    public object? Owner { get; set; }

    public void Send(ushort message, ReadOnlySpan<byte> content) { }
    public void SendLoosely(ushort message, ReadOnlySpan<byte> content) { }
    public void Close() { }
}
