using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>Coins for places at the end of a week. Rankings show them all week long.</summary>
internal static class Prizes
{
    public const int PlacesThatRise = 3;

    private static readonly int[] world = [500, 300, 200], country = [150, 100, 50];

    /// <param name="rank">From 1.</param>
    public static int InGroup(int league, int rank) => rank is >= 1 and <= PlacesThatRise ? 50 * (league + 1) * (PlacesThatRise + 1 - rank) : 0;

    public static int InWorld(int rank) => world.ElementAtOrDefault(rank - 1);

    public static int InCountry(int rank) => country.ElementAtOrDefault(rank - 1);

    /// <summary>Null for no coins, as rows have it.</summary>
    public static Dictionary<string, int>? Items(int coins) => coins > 0 ? new() { [Reward.Coins] = coins } : null;
}
