using Velmorin.Audio;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>What both settings windows show: sound, language, and the choices between two ways. What a layout lacks is passed over.</summary>
public sealed class SettingsControls
{
    public Label? currentLanguage;

    // Marks that are there while it is on, and while it is off.
    public SceneObject? musicToggle;
    public SceneObject? musicOff;
    public SceneObject? sfxToggle;
    public SceneObject? sfxOff;

    // In pairs, each in a group of its own.
    public Toggle? rightHand;
    public Toggle? leftHand;
    public Toggle? rightSide;
    public Toggle? leftSide;
    public Toggle? mhp;
    public Toggle? kmh;

    public void ToggleMusic()
    {
        Flip(AudioType.Music);
        UpdateSound();
    }

    public void ToggleSounds()
    {
        Flip(AudioType.Sfx);
        UpdateSound();
    }

    public void Update()
    {
        UpdateSound();
        UpdateLanguageName();
        Show(rightHand, leftHand, !PropertyKeys.CarSteeringHand.Value);
        Show(rightSide, leftSide, !PropertyKeys.InvertCamera.Value);
        Show(mhp, kmh, PropertyKeys.MphSpeedUnit.Value);
    }

    public void UpdateLanguageName() => currentLanguage?.SetTextDirectly(Core.Locale.ActiveLanguage.TranslatedName);

    private static void Flip(AudioType type) => Core.Audio.SetMute(!Core.Audio.IsMuted(type), type);

    private static void Show(Toggle? first, Toggle? second, bool isFirst)
    {
        if (first?.group is not { } pair || second == null)
            return;

        pair.allowSwitchOff = true;
        first.isOn = isFirst;
        second.isOn = !isFirst;
        pair.allowSwitchOff = false;
    }

    private void UpdateSound()
    {
        bool hasMusic = !Core.Audio.IsMuted(AudioType.Music), hasSounds = !Core.Audio.IsMuted(AudioType.Sfx);
        musicToggle?.Active = hasMusic;
        musicOff?.Active = !hasMusic;
        sfxToggle?.Active = hasSounds;
        sfxOff?.Active = !hasSounds;
    }
}
