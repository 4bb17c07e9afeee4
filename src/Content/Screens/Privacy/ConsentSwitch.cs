using PM;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>Lies beside a switch: what the player allows for one purpose, also when he has said it elsewhere.</summary>
public sealed class ConsentSwitch : Behaviour
{
    public ConsentType type;

    private Toggle? toggle;

    protected override void Started()
    {
        toggle = Object.Get<Toggle>();
        Show();
        toggle?.ValueChanged += Change;
        ConsentManager.instance?.ConsentsReadyEvent += Show;
    }

    protected override void Destroyed()
    {
        toggle.Alive()?.ValueChanged -= Change;
        ConsentManager.instance?.ConsentsReadyEvent -= Show;
    }

    private void Show() => toggle.Alive()?.isOn = ConsentManager.instance?.GetConsents()[type] ?? false;

    private void Change(bool isOn) => ConsentManager.instance?.ChangeConsent(type, isOn);
}
