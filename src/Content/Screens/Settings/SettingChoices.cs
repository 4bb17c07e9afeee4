using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Bindings;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Settings;

/// <summary>Choices that stand on more than one screen of settings. Each fills the area that it is given.</summary>
internal static class SettingChoices
{
    public static ChoiceGroup SpeedUnits(this Area place) =>
        place.Segments((Caption.Plain("km/h"), null), (Caption.Plain("mph"), null)).Covering()
            .Bind(PropertyKeys.MphSpeedUnit.Key, PropertyKeys.MphSpeedUnit.Default);

    /// <summary>Pads need no choice: the device that is used last steers.</summary>
    public static ChoiceGroup SteeringDevices(this Area place) =>
        place.Segments(("steerKeys", Icons.Keyboard), ("steerMouse", Icons.Mouse)).Covering()
            .Bind(PropertyKeys.SteerWithMouse.Key, PropertyKeys.SteerWithMouse.Default);

    public static ChoiceGroup ReverseViews(this Area place) =>
        place.Segments(("reverseFromBehind", null), ("reverseFromAbove", null), ("reverseFromFront", null)).Covering()
            .With<ChoiceGroup, IntPropertyValueBinding>(
                binding => (binding.prefKey, binding.defaultValue) = (PropertyKeys.ReverseView.Key, PropertyKeys.ReverseView.Default));

    /// <summary>Each under its own name.</summary>
    public static ChoiceGroup Languages(this Area place)
    {
        var known = Core.Locale.GetAllLanguages();
        var languages = place.Segments([.. known.Select(language => (Caption.Plain(language.TranslatedName), (Outline?)null))]).Covering();
        for (int i = 0; i < known.Count; i++)
        {
            languages.choices[i].isOn = false;
            languages.choices[i].Object.Add<LanguageButton>(button => button.language = known[i].Name);
        }

        return languages;
    }

    /// <summary>Two fields, of which the second stands for "true". They also follow a choice on another page, while this one is hidden.</summary>
    public static ChoiceGroup Bind(this ChoiceGroup fields, string key, bool defaultValue) =>
        fields.With<ChoiceGroup, BoolPropertyValueBinding>(binding => (binding.prefKey, binding.defaultValue) = (key, defaultValue));

    public static T Bind<T>(this T toggle, string key, bool defaultValue) where T : Toggle =>
        toggle.With<T, BoolPropertyValueBinding>(binding => (binding.prefKey, binding.defaultValue) = (key, defaultValue));
}
