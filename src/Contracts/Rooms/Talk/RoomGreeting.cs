namespace Kerbline.Contracts.Rooms;

/// <summary>Only players with all three equal see each other's rooms.</summary>
/// <param name="Application">Of all programs of this game.</param>
/// <param name="Version">Keeps builds, weeks and kinds of computers apart.</param>
/// <param name="Region">"none" where there is one server for all.</param>
public readonly record struct RoomGreeting(string Application, string Version, string Region) : IWireContent<RoomGreeting>
{
    /// <summary>Key of the link between games and room servers.</summary>
    public const string Key = "Kerbline rooms 1";

    public void Write(WireWriter writer)
    {
        writer.Text(Application);
        writer.Text(Version);
        writer.Text(Region);
    }

    public static RoomGreeting Read(ref WireReader reader) => new(reader.Text(), reader.Text(), reader.Text());
}
