namespace PM;

/// <summary>
/// Where the configuration comes from. The packaged documents hold at once, so that nothing waits for a network. A service that offers
/// documents of the same names may change and add to what they say later.
/// </summary>
public static class ConfigurationDocuments
{
    private const string Folder = "PluginManager/";

    /// <summary>Documents of this run, the first one counts most. Missing ones are left out.</summary>
    public static IReadOnlyList<IReadOnlyDictionary<string, string>> Packaged =>
    [
        .. from name in OutsideChoice.Current.Documents
           select ReadPackaged(name) into document
           where document != null
           select document
    ];

    /// <summary>Null when there is none of that name.</summary>
    public static IReadOnlyDictionary<string, string>? ReadPackaged(string name) =>
        Assets.Text(Folder + name) is { } text ? ConfigurationText.Read(text, name) : null;

    /// <summary>Asks a service for newer documents, now and whenever the player returns after a while.</summary>
    /// <param name="address">Of the service, with "/" at its end. Null: there is none.</param>
    public static void UseService(string? address)
    {
        PlatformPluginManager.ServiceFolder = address == null ? "" : address + "documents/outside/";
        if (address != null)
            PluginManager.RefreshConfig();
    }
}
