using Velmorin.Events;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>Chooses a language. Not there when the game has no texts in it. A toggle beside it shows whether it is the present one.</summary>
public class LanguageButton : Behaviour
{
    private Toggle? toggle;

    /// <summary>As the game's texts name it.</summary>
    public string language = "";

    [Callable]
    public void ChooseLanguage() => Core.Locale.SetActiveLanguage(language);

    protected override void Created()
    {
        if (!Core.Locale.GetAllLanguageNames().Contains(language))
        {
            Object.Active = false;
            return;
        }

        toggle = Object.Get<Toggle>();
        toggle?.ValueChanged += HandleToggle;
        Core.Locale.LanguageChanged += Show;
        Show(Core.Locale.ActiveLanguage.Name);
    }

    protected override void Destroyed() => Core.Locale?.LanguageChanged -= Show;

    private void HandleToggle(bool isOn)
    {
        if (isOn)
            ChooseLanguage();
    }

    private void Show(string active) => toggle?.isOn = string.Equals(active, language, StringComparison.OrdinalIgnoreCase);
}
