namespace PM;

/// <summary>Shops that a build can sell in; the local parameter "shop" names one. All of them are simulated here.</summary>
internal static class ShopClasses
{
    private static readonly IReadOnlyDictionary<string, Func<SceneObject, AndroidStoreKitProvider>> all =
        new Dictionary<string, Func<SceneObject, AndroidStoreKitProvider>>
        {
            ["apple"] = place => place.Add<StoreKitProvider>(),
            ["mac"] = place => place.Add<MacOSStoreKitProvider>(),
            ["amazon"] = place => place.Add<AmazonIAPProvider>(),
            ["facebook"] = place => place.Add<FBStoreProvider>()
        }.AsReadOnly();

    public static AndroidStoreKitProvider Make(string shop, Transform parent)
    {
        var place = new SceneObject("StoreKit", parent);
        return all.TryGetValue(shop, out var make) ? make(place) : place.Add<AndroidStoreKitProvider>();
    }
}
