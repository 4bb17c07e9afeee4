using Velmorin;
using Velmorin.UI;
using VirovovIror;

namespace Kerbline.Content.Screens.Settings;

/// <summary>A toggle beside it fills the screen with the game, and the next start remembers it.</summary>
public sealed class FullScreenSwitch : Behaviour
{
    private Toggle? toggle;
    private SmartProperty<bool>? kept;

    /// <summary>At the program's start.</summary>
    public static void Restore()
    {
        if (PropertyKeys.FullScreen.Value)
            Display.FullScreen = true;
    }

    protected override void Started()
    {
        toggle = Object.Get<Toggle>();
        toggle?.isOn = Display.FullScreen;
        toggle?.ValueChanged += Change;
        kept = PropertyKeys.FullScreen.Property;
        kept.ValueChanged += Follow;
    }

    protected override void Destroyed()
    {
        toggle.Alive()?.ValueChanged -= Change;
        kept?.ValueChanged -= Follow;
    }

    /// <summary>There is a key for it, too.</summary>
    private void Follow(bool isOn) => toggle.Alive()?.isOn = isOn;

    private static void Change(bool isOn) => PropertyKeys.FullScreen.Value = Display.FullScreen = isOn;
}
