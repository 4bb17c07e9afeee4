using System.Text.Json;

namespace Kerbline.Contracts;

/// <summary>What every service says of itself to anybody: the answer to GET "hello".</summary>
public sealed class Hello
{
    public const string Path = "hello";

    /// <summary>Always this text. Another one: somebody else listens at that address.</summary>
    public const string Name = "Kerbline service";

    /// <summary>Rises when older games can no longer talk to the service.</summary>
    public const int CurrentVersion = 1;

    /// <summary>The year 3000: no clock that works says more.</summary>
    private const long lastMoment = 32_503_680_000;

    public string Service { get; set; } = "";

    public int Version { get; set; }

    /// <summary>UDP port for driving together, on the same computer; 0: there are no rooms.</summary>
    public int RoomPort { get; set; }

    /// <summary>Seconds since 1970, UTC. 0: an older service, which does not tell, or one that does not know.</summary>
    public long Now { get; set; }

    /// <summary>Null when it comes from somebody else, or from a service that this game cannot talk to.</summary>
    public static Hello? Read(byte[] answer)
    {
        try
        {
            if (JsonSerializer.Deserialize(answer, Wire.Default.Hello) is not { Service: Name, Version: CurrentVersion } hello)
                return null;

            if (hello.Now is < 0 or > lastMoment)
                hello.Now = 0;

            return hello;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
