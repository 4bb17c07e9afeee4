namespace Kerbline.Plugins.Outside;

/// <summary>
/// The shop of a platform, as its program part sees it. What is owned lies with the shop, so that a purchase survives a program that was
/// killed in the middle of it. Answers never come inside the call; a bad shop may never answer.
/// </summary>
public interface IBilling
{
    /// <summary>The shop's own window has the player: he may take his time.</summary>
    bool IsAsking { get; }

    /// <param name="publicKey">The maker's, by which the shop knows this program.</param>
    /// <param name="answer">Whether there is a shop at all.</param>
    void Open(string publicKey, Action<bool> answer);

    /// <param name="answer">Those that the shop knows, and all purchases that were not used up. Null: it has failed.</param>
    void Query(IReadOnlyList<string> productIds, Action<BillingStock?> answer);

    /// <param name="answer">With the purchase when it is fine.</param>
    void Buy(string productId, Action<BillingAnswer, BillingPurchase?> answer);

    /// <summary>Used up: the product can be bought again. Once for each purchase.</summary>
    void Consume(BillingPurchase purchase, Action<BillingAnswer> answer);
}

public sealed record BillingStock(IReadOnlyList<InappProduct> Products, IReadOnlyList<BillingPurchase> Purchases);

/// <param name="Price">In millionths of the currency.</param>
/// <param name="Currency">Three capitals.</param>
/// <param name="PriceText">As the shop writes it.</param>
public sealed record InappProduct(string Id, string Title, string Text, long Price, string Currency, string PriceText);

/// <param name="Token">Tells this purchase from all others, for ever.</param>
public sealed record BillingPurchase(string ProductId, string Token);

/// <summary>The numbers of the shop.</summary>
public enum BillingAnswer
{
    Fine = 0,
    Refused = 6,
    Owned = 7,
    BadAnswer = -1002,
    Cancelled = -1005,

    /// <summary>The shop's own program ended. Worth one more try.</summary>
    Gone = -1666,
}
