using Kerbline.Engine.Interface;
using Velmorin.Data;
using Velmorin.Localization.Internal;
using Velmorin.Utility;

namespace Velmorin.Localization;

[RequiredModules(typeof(IDataModule))]
[InitializeAfterModules(typeof(ILoggerConfiguratorModule))]
public sealed class Locale : AsyncCoreModule, ILocaleModule
{
    private const string languageKey = "localeLang";
    private const string fallbackLanguage = "English";

    private readonly List<LocalizedLabelController> localizedLabelControllers = [];
    private readonly Dictionary<(Font Font, string Language), bool> checkedFonts = [];
    private LocaleData data = null!;
    private SmartProperty<string> activeLanguageProperty = null!;

    public ILanguage ActiveLanguage { get; private set; } = new Language();

    public event Action<string>? LanguageChanged;

    public string GetString(string key) => GetString(key, ActiveLanguage.Name);

    public string GetString(string key, string language) => data.GetString(key, language);

    public string GetStringFormat(string key, params string[] values) => data.GetStringFormat(key, ActiveLanguage.Name, values);

    public bool TryGetString(string key, out string stringValue) => TryGetString(key, ActiveLanguage.Name, out stringValue);

    public bool TryGetString(string key, string language, out string stringValue) =>
        IsFound(key, GetString(key, language), out stringValue);

    public bool TryGetStringFormat(string key, out string stringValue, params string[] values) =>
        IsFound(key, GetStringFormat(key, values), out stringValue);

    public string ApplyBiDi(string text) => ApplyBiDi(text, ActiveLanguage);

    public string ApplyBiDi(string text, ILanguage language)
    {
        const char rightToLeftMark = '\u200F';
        const char leftToRightMark = '\u200E';
        return NBidi.NBidi.LogicalToVisual((language.RightToLeft ? rightToLeftMark : leftToRightMark) + text);
    }

    public void SetActiveLanguage(string language)
    {
        if (ActiveLanguage.Name.Equals(language, StringComparison.InvariantCultureIgnoreCase))
            return;

        ActiveLanguage = data.Languages
            .FirstOrDefault(known => known.Name.StartsWith(language, StringComparison.InvariantCultureIgnoreCase))
            ?? new Language { name = fallbackLanguage, translatedName = fallbackLanguage };
        activeLanguageProperty.Value = ActiveLanguage.Name;
        foreach (var controller in localizedLabelControllers.ToArray())
            controller.OnLanguageChanged(ActiveLanguage.Name);

        LanguageChanged?.Invoke(ActiveLanguage.Name);
    }

    public List<string> GetAllLanguageNames() => [.. data.Languages.Select(language => language.Name)];

    public List<ILanguage> GetAllLanguages() => [.. data.Languages];

    public string[] GetAllLocales() => GetAllLocales(ActiveLanguage.Name);

    public string[] GetAllLocales(string language) => data.GetAllLocales(language);

    public void RegisterILocalizedLabelController(LocalizedLabelController controller) =>
        localizedLabelControllers.Add(controller);

    public void UnregisterILocalizedLabelController(LocalizedLabelController controller) =>
        localizedLabelControllers.Remove(controller);

    public bool ValidateFont(Font font, string language)
    {
        string[] texts = GetAllLocales(language == "" ? ActiveLanguage.Name : language);
        return !texts.Any(text => TextUtility.FindMissing(text, font.CanShow));
    }

    /// <summary>Each font is looked at once for each language.</summary>
    public Font ValidateFontForCurrentLanguage(Font sourceFont)
    {
        var key = (sourceFont, ActiveLanguage.Name);
        if (!checkedFonts.TryGetValue(key, out bool isGood))
            checkedFonts[key] = isGood = ValidateFont(sourceFont, ActiveLanguage.Name);

        return isGood ? sourceFont : TextUtility.DefaultFont;
    }

    protected override void Initialize(Action<bool> callback)
    {
        data = new LocaleData();
        string systemLanguage = data.Config.overrideSystemLanguage ? data.Config.editorActiveLanguage : Nearest(Device.Language);
        string container = Core.Data.DefaultLocalContainerKey;
        if (container == "")
            Log.Error("Locale module requires you to set 'Core.Data.DefaultLocaleContainerKey'. Check DataConfig.");

        activeLanguageProperty = Core.Data.GetProperty(languageKey, systemLanguage, container);
        SetActiveLanguage(string.IsNullOrEmpty(activeLanguageProperty.Value) ? systemLanguage : activeLanguageProperty.Value);
        callback(true);
    }

    protected override void Deinitialize(Action callback)
    {
        callback();
        for (int i = localizedLabelControllers.Count - 1; i >= 0; i--)
            localizedLabelControllers[i].Deinitialize();
    }

    /// <summary>Whoever reads one way of writing Chinese reads the other one more easily than English.</summary>
    private string Nearest(string language)
    {
        const string chinese = "Chinese";
        return language.StartsWith(chinese, StringComparison.Ordinal) && !data.Languages.Any(known => known.Name == language) ? chinese : language;
    }

    private static bool IsFound(string key, string text, out string stringValue)
    {
        stringValue = text == "" ? key : text;
        return text != "";
    }
}
