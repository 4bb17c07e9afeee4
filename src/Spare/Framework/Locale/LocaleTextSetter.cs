namespace Velmorin.Localization;

/// <summary>Hands the text of a key to whoever shows it, and again when the language changes.</summary>
public sealed class LocaleTextSetter : Behaviour
{
    public string localeKey = "";

    public event Action<string>? TextChanged;

    public void SetText(string newLocaleKey)
    {
        if (localeKey == newLocaleKey)
            return;

        localeKey = newLocaleKey;
        Apply("");
    }

    protected override void Started()
    {
        if (Core.Locale == null)
            return;

        Apply("");
        Core.Locale.LanguageChanged += Apply;
    }

    protected override void Destroyed()
    {
        if (Core.Locale != null)
            Core.Locale.LanguageChanged -= Apply;
    }

    private void Apply(string language) => TextChanged?.Invoke(Core.Locale?.GetString(localeKey) ?? "");
}
