namespace Kerbline.Content.Economy;

/// <summary>What a mission pays for three stars, from its time and its difficulty (1 to 10). Longer and harder pays more.</summary>
internal static class MissionPay
{
    private const float CoinsForAny = 20;
    private const float CoinsAMinute = 30;
    private const float ExperienceAMinute = 50;

    /// <summary>For each step of difficulty.</summary>
    private const float MoreAMinute = 9;

    public static int Coins(float seconds, int difficulty) => ToTen(CoinsForAny + seconds / 60 * (CoinsAMinute + MoreAMinute * difficulty));

    public static int Experience(float seconds, int difficulty) => ToTen(seconds / 60 * (ExperienceAMinute + MoreAMinute * difficulty));

    private static int ToTen(float value) => (int)MathF.Round(value / 10) * 10;
}
