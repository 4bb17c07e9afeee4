using PM;

/// <summary>Addresses with a question in them, whatever they had before.</summary>
internal static class AddressWith
{
    /// <summary>So that a server can answer in the player's language. Files need none.</summary>
    public static string Language(string address) =>
        address.StartsWith("file", StringComparison.OrdinalIgnoreCase) ? address : Value(address, "lang", PluginManager.GetDeviceLanguage());

    public static string Value(string address, string key, string value) =>
        $"{address}{(address.Contains('?') ? '&' : '?')}{key}={Uri.EscapeDataString(value)}";
}
