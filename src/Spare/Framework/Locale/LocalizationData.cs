using System.Text.Encodings.Web;
using System.Text.Json;

namespace Velmorin.Localization;

/// <summary>Translated texts as tools gather them from tables.</summary>
public class LocalizationData
{
    private static readonly JsonSerializerOptions options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public List<LocaleLanguageData> languages = [];

    /// <summary>As the configuration holds them. What has no name or key is left out.</summary>
    public string ToJson() => JsonSerializer.Serialize(
        languages.Where(language => language.languageName != "").ToDictionary(
            language => language.languageName.ToLowerInvariant(),
            language => language.records.Where(record => record.key != "").ToDictionary(record => record.key, record => record.value)),
        options);
}

/// <summary>A table of texts, and where it lies.</summary>
public class LocaleDoc
{
    public string localizationDocUrl = "";
    public string localizationDocSheetName = "";
    public List<LocaleLanguageData> languages = [];
}

public class LocaleLanguageData
{
    public string languageName = "";
    public List<LocaleRecord> records = [];
}

public class LocaleRecord
{
    public string key = "";
    public string value = "";
}
