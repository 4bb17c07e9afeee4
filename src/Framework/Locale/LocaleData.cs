using Velmorin.Data;

namespace Velmorin.Localization;

/// <summary>Languages and texts as the configuration holds them.</summary>
internal sealed class LocaleData
{
    private readonly Container? localizationContainer;

    public LocaleData()
    {
        Config = Core.Config.GetDeserializedContainer<LocaleConfigNode>(LocaleConfigNode.ConfigKey);
        localizationContainer = Core.Config.GetContainer(LocaleConfigNode.ConfigKey)?
            .GetContainer(LocaleConfigNode.LocalizationKey);
    }

    public LocaleConfigNode Config { get; }

    public IReadOnlyList<Language> Languages => Config.languages;

    /// <summary>Empty, and a warning, for a key without text. An empty key means no text.</summary>
    public string GetString(string key, string language)
    {
        if (string.IsNullOrEmpty(key))
            return "";

        if (Texts(language)?.Properties.GetValueOrDefault(key) is { } text)
            return text.Value;

        Log.WarningFormat("Key '{0}' not found in localization data for '{1}'", key, language);
        return "";
    }

    /// <exception cref="FormatException">The text wants more values than there are.</exception>
    public string GetStringFormat(string key, string language, string[] values) =>
        string.Format(GetString(key, language), values);

    public string[] GetAllLocales(string language) => [.. Texts(language)?.Properties.Values.Select(text => text.Value) ?? []];

    /// <summary>Those of the first language.</summary>
    public string[] GetAllLocaleKeys() => [.. localizationContainer?.Containers.Values.FirstOrDefault()?.Properties.Keys ?? Enumerable.Empty<string>()];

    private Container? Texts(string language) => localizationContainer?.Containers.GetValueOrDefault(language.ToLowerInvariant());
}
