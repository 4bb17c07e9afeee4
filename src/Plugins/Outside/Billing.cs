namespace Kerbline.Plugins.Outside;

/// <summary>
/// The shop of a platform, as its program part sees it. Its window says that nothing is charged. What is owned lies in a file of its own,
/// so that a purchase survives a program that was killed in the middle of it. Every request is answered once, never inside the call.
/// </summary>
public interface IBilling
{
    /// <param name="answer">Whether there is a shop at all.</param>
    void Open(string publicKey, Action<bool> answer);

    /// <param name="answer">Those that the shop knows, and all purchases that were not used up. Null: it does not answer.</param>
    void Query(IReadOnlyList<string> productIds, Action<BillingStock?> answer);

    void Buy(string productId, Action<BillingAnswer> answer);

    /// <summary>Used up: it can be bought again.</summary>
    void Consume(string productId, Action<BillingAnswer> answer);
}

public sealed record BillingStock(IReadOnlyList<BillingProduct> Products, IReadOnlyList<BillingPurchase> Purchases);

/// <param name="Price">In millionths of the currency.</param>
/// <param name="Currency">Three capitals.</param>
public sealed record BillingProduct(string Id, string Title, string Text, long Price, string Currency);

public sealed record BillingPurchase(string ProductId, string Token);

/// <summary>The numbers of the shop.</summary>
public enum BillingAnswer
{
    Fine = 0,
    Owned = 7,
    BadAnswer = -1002,
    Cancelled = -1005,

    /// <summary>The shop's own program ended. Worth one more try.</summary>
    Gone = -1666,
}
