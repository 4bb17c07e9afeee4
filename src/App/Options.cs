using Kerbline.Content;
using Kerbline.Engine.Hosting;
using Kerbline.Service;

namespace Kerbline.App;

/// <summary>What stands behind the program's name on the command line.</summary>
public sealed record Options
{
    public const string Help = """
        Kerbline, a driving and parking game

          --mission PACK/MISSION   go straight into a level
          --match                  go straight into this week's match: alone, or with those at --service
          --match-shadow           the same, with your own shadow as another player
          --scene NAME             open one scene without menus
          --language CODE          two letters, such as en or zh
          --size WIDTHxHEIGHT      of the window, such as 1600x900
          --full-screen            fill the whole screen
          --no-sound               start silent
          --user-folder FOLDER     keep saves and settings there
          --service ADDRESS        meet friends at this service
          --serve                  no game, but such a service; prints its addresses
          --port NUMBER            of that service, 27500 without it
          --database TEXT          keeps its data on a PostgreSQL server: "Host=...;Username=...;Database=..."
          --trial                  simulate shops, adverts and networks, for developers
          --bare                   nothing outside the game at all, for developers
          --edition channel        the edition for app stores
          --help                   show this text
        """;

    /// <summary>Of a service for others.</summary>
    public const int UsualPort = 27500;

    public StartChoice Start { get; private init; } = new();

    public HostOptions Host { get; private init; } = new();

    public bool WantsHelp { get; private init; }

    /// <summary>Null: as the player has chosen in the game.</summary>
    public string? ServiceAddress { get; private init; }

    /// <summary>Only the service runs.</summary>
    public bool Serves { get; private init; }

    public ServiceSettings Service { get; private init; } = new() { Folder = "", IsOpen = true, Port = UsualPort };

    /// <summary>Null when something is wrong with them; the problem is one sentence for the player.</summary>
    public static Options? Read(IReadOnlyList<string> words, out string problem)
    {
        problem = "";
        var options = new Options();
        for (int index = 0; index < words.Count; index++)
        {
            string name = words[index];
            if (options.With(name) is { } switched)
            {
                options = switched;
                continue;
            }

            string value = ++index < words.Count ? words[index] : "";
            if (options.With(name, value) is { } changed)
            {
                options = changed;
                continue;
            }

            problem = $"Kerbline does not understand \"{$"{name} {value}".Trim()}\": start it with --help to see what it does.";
            return null;
        }

        return options;
    }

    private Options? With(string name) => name switch
    {
        "--help" or "-h" => this with { WantsHelp = true },
        "--serve" => this with { Serves = true },
        "--full-screen" => this with { Host = Host with { FullScreen = true } },
        "--match" => this with { Start = Start with { Match = true } },
        "--match-shadow" => this with { Start = Start with { Match = true, Shadow = true } },
        "--trial" => this with { Start = Start with { IsTrial = true } },
        "--bare" => this with { Start = Start with { IsBare = true } },
        "--no-sound" => this with { Host = Host with { Sound = false } },
        _ => null
    };

    private Options? With(string name, string value) => name switch
    {
        "--scene" when value != "" => this with { Start = Start with { Scene = value } },
        "--mission" when value.Split('/') is [not "", not ""] => this with { Start = Start with { Mission = value } },
        "--language" when value.Length == 2 => this with { Start = Start with { Language = value.ToLowerInvariant() } },
        "--edition" when value != "" => this with { Start = Start with { Edition = value.ToLowerInvariant() } },
        "--user-folder" when value != "" => this with { Host = Host with { UserFolder = value } },
        "--service" when value != "" => this with { ServiceAddress = value, Start = Start with { Company = 1 } },
        "--port" when ushort.TryParse(value, out ushort port) => this with { Service = Service with { Port = port } },
        "--database" when value != "" => this with { Service = Service with { Database = value } },
        "--size" when SizeIn(value) is var (width, height) => this with { Host = Host with { Width = width, Height = height } },
        _ => null
    };

    private static (int Width, int Height)? SizeIn(string text)
    {
        string[] parts = text.Split('x');
        if (parts.Length != 2 || !int.TryParse(parts[0], out int width) || !int.TryParse(parts[1], out int height))
            return null;

        return width is >= 320 and <= 16384 && height is >= 200 and <= 16384 ? (width, height) : null;
    }
}
