using System.Globalization;

namespace PM;

/// <summary>Small helpers of the outside layer.</summary>
public static class PMUtils
{
    private const string Signs = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789";

    /// <summary>The shorter side has more than 768 pixels.</summary>
    public static bool IsHDScreen => Math.Min(Display.Width, Display.Height) > 768;

    public static bool IsLandscape => Display.Width > Display.Height;

    public static string PersistentDataPath => Files.UserFolder;

    public static string TemporaryCachePath => Files.CacheFolder;

    public static string DirSeparator => Path.DirectorySeparatorChar.ToString();

    /// <summary>Letters and digits. Nothing secret: anybody could guess it.</summary>
    public static string RandomString(int length) =>
        string.Create(Math.Max(length, 0), 0, static (text, _) => System.Random.Shared.GetItems(Signs, text));

    /// <summary>The same on every computer, whatever its language.</summary>
    public static void PlayerPrefsSetDate(string key, DateTime date) => Prefs.Set(key, date.ToString("s", CultureInfo.InvariantCulture));

    public static DateTime PlayerPrefsGetDate(string key, DateTime defaultDate) =>
        DateTime.TryParse(Prefs.GetText(key), CultureInfo.InvariantCulture, out var date) ? date : defaultDate;

    public static IEnumerator<Wait> WaitForFrames(int waitFrames)
    {
        for (; waitFrames > 0; waitFrames--)
            yield return Wait.EndOfFrame;
    }

    /// <summary>Halves go to the even neighbour.</summary>
    public static float RoundFloat(float number, int decimalPlaces)
    {
        float scale = MathF.Pow(10, Math.Max(decimalPlaces, 0));
        return MathF.Round(number * scale) / scale;
    }

    /// <summary>Only a folder below the player's own, with all that is in it.</summary>
    public static bool RemoveDirectory(string fullPathToDir, bool recursive)
    {
        string own = Path.GetFullPath(Files.UserFolder) + Path.DirectorySeparatorChar, full = Path.GetFullPath(fullPathToDir);
        if (!full.StartsWith(own, StringComparison.Ordinal) || !Directory.Exists(full))
        {
            Log.Warning($"Directory doesn't exist! {fullPathToDir}");
            return false;
        }

        Directory.Delete(full, recursive);
        return true;
    }
}
