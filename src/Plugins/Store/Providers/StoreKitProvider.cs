namespace PM;

/// <summary>The shop of Apple's phones. What was bought there may be shared between them.</summary>
public sealed class StoreKitProvider : AndroidStoreKitProvider
{
    private protected override BoughtFlags MakeFlags() => new SharedBoughtFlags();
}

/// <summary>The one of its computers knows nothing of consents, and has a page in the web for each program.</summary>
public sealed class MacOSStoreKitProvider : AndroidStoreKitProvider
{
    protected override bool AsksForConsent => false;

    protected override string PageOf(string appId) => Uri.IsWellFormedUriString(appId, UriKind.Absolute) ? appId : "https://example.com/app/id" + appId;
}
