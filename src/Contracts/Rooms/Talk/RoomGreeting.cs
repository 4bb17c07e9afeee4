namespace Kerbline.Contracts.Rooms;

/// <summary>Only players with all three equal meet by chance.</summary>
/// <param name="Application">Of all programs of this game.</param>
/// <param name="Version">Keeps weeks and kinds of computers apart, and after its first comma builds.</param>
/// <param name="Region">"none" where there is one server for all.</param>
public readonly record struct RoomGreeting(string Application, string Version, string Region) : IWireContent<RoomGreeting>
{
    /// <summary>Key of the link between games and room servers.</summary>
    public const string Key = "Kerbline rooms 1";

    private string Build => Version[(Version.IndexOf(',') + 1)..];

    /// <summary>Enough for friends who know the name of a room: one may see a simpler picture, or come when the next week has begun.</summary>
    public bool IsSameBuild(RoomGreeting other) => (Application, Build, Region) == (other.Application, other.Build, other.Region);

    public void Write(WireWriter writer)
    {
        writer.Text(Application);
        writer.Text(Version);
        writer.Text(Region);
    }

    public static RoomGreeting Read(ref WireReader reader) => new(reader.Text(), reader.Text(), reader.Text());
}
