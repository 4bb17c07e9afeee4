using System.Globalization;
using Kerbline.Plugins.Outside;

/// <summary>Orders to the program that plays promotional videos. Its news reach the two receivers by their names.</summary>
public static class CrossPromoAdsBinding
{
    public const string PlayerClass = "com.tarvo.cpads.CPVideoPlayerPlugin";

    /// <param name="source">Address of the video.</param>
    /// <param name="duration">Seconds.</param>
    /// <param name="exitTime">Seconds after which the player may leave.</param>
    /// <param name="loop">As the document has it.</param>
    /// <param name="type">The player is not told; it matters for who hears the news.</param>
    public static void LoadStream(string source, int duration, int exitTime, string loop, CPVideoType type) =>
        Player?.Call("LoadStream", source, Text(duration), Text(exitTime), loop);

    public static void ShowVideo(CPVideoType type)
    {
        PromotionPlayer.Listener = type;
        Player?.Call("StartVideo", "activity");
    }

    private static IForeignClass? Player => player.Value;

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static readonly PerRun<IForeignClass?> player = new(() => ForeignClasses.Make(PlayerClass));
}

public enum CPVideoType
{
    interstitial = 0,

    /// <summary>One that pays.</summary>
    video = 1,
}
