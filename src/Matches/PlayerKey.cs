using System.Security.Cryptography;
using System.Text;

namespace OBRIN;

/// <summary>
/// Proves to a service that it is the same player as ever. Follows from a secret that is made at the first sign-in and never leaves
/// this computer, and from the service's host: one service cannot sign in at another with what it hears.
/// </summary>
internal static class PlayerKey
{
    private const string file = "player.key", copy = "player.good.key";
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
            if (Read(file) is { } known)
            {
                if (Read(copy) != known)
                    Write(copy, known);

                return known;
            }

            string secret = Read(copy) ?? fresh.Value;
            foreach (string place in (string[])[file, copy])
            {
                if (!Files.Exists(place)) // one that only cannot be opened now keeps what it holds
                    Write(place, secret);
            }

            return secret;
        }
    }

    /// <summary>Null when there is none, or none that can be read. A damaged one is kept aside.</summary>
    private static string? Read(string place)
    {
        try
        {
            string? known = Files.ReadText(place);
            if (known == null || known.Length == 2 * bytes && known.All(char.IsAsciiHexDigit))
                return known;

            Log.WarningFormat("{0} was damaged and is kept as {1}.", place, Files.SetAside(place));
        }
        catch (IOException error)
        {
            Log.WarningFormat("{0} cannot be read: {1}", place, error.Message);
        }

        return null;
    }

    private static void Write(string place, string secret)
    {
        try
        {
            Files.WriteText(place, secret);
            if (!OperatingSystem.IsWindows())
                File.SetUnixFileMode(Path.Combine(Files.UserFolder, place), UnixFileMode.UserRead | UnixFileMode.UserWrite);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) // some disks know no rights
        {
            Log.WarningFormat("The next start may be another player for services: {0}", error.Message);
        }
    }

    /// <summary>For this run, and for all others as soon as it can be kept.</summary>
    private static readonly PerRun<string> fresh = new(() => Convert.ToHexString(RandomNumberGenerator.GetBytes(bytes)));
}
