namespace PM;

/// <summary>The shop of Apple's phones.</summary>
public sealed class StoreKitProvider : AndroidStoreKitProvider;

/// <summary>The one of its computers knows nothing of consents, and has pages in the web.</summary>
public sealed class MacOSStoreKitProvider : AndroidStoreKitProvider
{
    protected override bool AsksForConsent => false;
}
