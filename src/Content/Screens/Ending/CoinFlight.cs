using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>A handful of coins on their way to the player's purse, or of something else that he has earned.</summary>
internal static class CoinFlight
{
    private const int most = 8;
    private const int coinsForOne = 5;
    private const float size = 40;

    // Seconds: of the first, and how much longer each further one takes.
    private const float shortest = 0.45f;
    private const float step = 0.07f;

    /// <param name="layer">The window in which they are drawn.</param>
    /// <param name="from">Where they come from.</param>
    /// <param name="to">Where they go.</param>
    /// <param name="coins">How much they stand for.</param>
    public static void Start(Area layer, Area from, Area to, int coins)
        => Send<Coin>(layer, from, to, Math.Clamp(coins / coinsForOne, 1, most), size);

    /// <param name="count">So many fly, one after the other.</param>
    /// <param name="size">Units across.</param>
    public static void Send<T>(Area layer, Area from, Area to, int count, float size) where T : Widget, new()
    {
        for (int i = 0; i < count; i++)
        {
            var thing = layer.Add<T>("Flying").At(0, 0, size, size);
            thing.Object.Add<CashAnimator>(flight => (flight.movedRect, flight.image) = (thing.Area, thing))
                .Init(from, to, shortest + i * step, i);
        }
    }
}
