namespace Kerbline.Contracts.Rooms;

/// <summary>The content of one kind of message.</summary>
public interface IWireContent<TSelf> where TSelf : IWireContent<TSelf>
{
    void Write(WireWriter writer);

    /// <summary>Worth something only when the reader is whole afterwards.</summary>
    static abstract TSelf Read(ref WireReader reader);
}
