namespace PM;

/// <summary>Purchases inside a social network, which has asked for consent itself.</summary>
public sealed class FBStoreProvider : AndroidStoreKitProvider
{
    protected override bool AsksForConsent => false;
}
