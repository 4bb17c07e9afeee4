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
            if (Files.ReadText(file) is { Length: 64 } known)
                return known;

            string fresh = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
            Files.WriteText(file, fresh);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(Path.Combine(Files.UserFolder, file), UnixFileMode.UserRead | UnixFileMode.UserWrite);

            return fresh;
        }
    }
}
