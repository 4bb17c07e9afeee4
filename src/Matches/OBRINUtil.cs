using Velmorin.Hosting;

namespace OBRIN;

public static class OBRINUtil
{
    /// <summary>Pictures of social accounts come through the service: no player's address goes to others.</summary>
    public static string GetPictureURL(string facebookId) =>
        $"{ServiceAddress.Current}documents/faces/{Uri.EscapeDataString(facebookId)}.png";

    public static string CreateGuestName() => "Guest_" + Chance.Game.Range(1000, 10000);

    /// <summary>Whole days from one day on, else hours, minutes and seconds.</summary>
    public static string SecondsToTimeString(int seconds)
    {
        const int day = 24 * 3600;
        return seconds >= day
            ? $"{seconds / day} {Core.Locale.GetString(seconds < 2 * day ? "dayText" : "daysText")}"
            : TimeSpan.FromSeconds(Math.Max(0, seconds)).ToString(@"hh\:mm\:ss");
    }
}

public static class NameGenerator
{
    private static readonly IReadOnlyList<string> first =
        Array.AsReadOnly(["Kim", "Robin", "Sascha", "Nico", "Alex", "Toni", "Charlie", "Sam", "Jo", "Mika"]);

    /// <summary>For practice partners whom the service does not know.</summary>
    public static string GetName() => first[Chance.Game.Range(0, first.Count)] + " " + (char)Chance.Game.Range(0x41, 0x5B) + ".";
}
