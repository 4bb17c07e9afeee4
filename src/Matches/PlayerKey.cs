using System.Security.Cryptography;
using System.Text;

namespace OBRIN;

/// <summary>
/// Proves to a service that it is the same player as ever. Follows from a secret that is made at the first sign-in and never leaves
/// this computer, and from the service's host: one service cannot sign in at another with what it hears.
/// </summary>
internal static class PlayerKey
{
    private const string file = "player.key";
    private const int bytes = 32;

    /// <param name="address">Of the service. The game's own one has another port at each start, so ports do not count.</param>
    public static string For(string address)
    {
        var host = new Uri(address);
        string name = host.IsLoopback ? "" : host.IdnHost.ToLowerInvariant();
        return Convert.ToHexString(HMACSHA256.HashData(Convert.FromHexString(Secret), Encoding.UTF8.GetBytes(name)));
    }

    private static string Secret
    {
        get
        {
            try
            {
                if (Files.ReadText(file) is { } known)
                {
                    if (known.Length == 2 * bytes && known.All(char.IsAsciiHexDigit))
                        return known;

                    Log.WarningFormat("Services take the player for a new one: his key was damaged and is kept as {0}.", Files.SetAside(file));
                }

                Files.WriteText(file, fresh.Value);
                if (!OperatingSystem.IsWindows())
                    File.SetUnixFileMode(Path.Combine(Files.UserFolder, file), UnixFileMode.UserRead | UnixFileMode.UserWrite);
            }
            catch (IOException error)
            {
                Log.WarningFormat("The next start will be another player for services: {0}", error.Message);
            }

            return fresh.Value;
        }
    }

    /// <summary>For this run, and for all others as soon as it can be kept.</summary>
    private static readonly PerRun<string> fresh = new(() => Convert.ToHexString(RandomNumberGenerator.GetBytes(bytes)));
}
