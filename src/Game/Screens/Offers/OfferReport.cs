using ExponeaImplementation;

namespace VirovovIror.UI;

/// <summary>What players do with offers, for the figures.</summary>
internal static class OfferReport
{
    public const string Welcome = "welcome_offer";
    public const string Special = "special_offer";

    /// <param name="interaction">"view", "click" or "buy".</param>
    /// <param name="kind">One of the two above.</param>
    /// <param name="item">Of the store.</param>
    public static void Send(string interaction, string kind, string item) =>
        ExponeaWrapper.ReportSpecialOffer("menu", interaction, kind, item, 0, 0, 0, is_free: false, last_chance: false);
}
