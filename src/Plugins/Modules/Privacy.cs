using Velmorin.Hosting;
using Velmorin.Plugins.Privacy;
using Wanted = Velmorin.Plugins.Privacy.ConsentType;

namespace PM.CoreModule;

/// <summary>Before there is a manager nobody has agreed to anything.</summary>
internal sealed class Privacy : IPrivacy
{
    public bool ConsentsReady => ConsentManager.instance?.ConsentsReady ?? false;

    public event Action<bool>? ConsentForMultiplayerEvent;

    public event Action? ConsentsReadyEvent;

    public void Initialize()
    {
        if (PluginManager.Instance == null || ConsentManager.instance is not { } manager)
            return;

        manager.ConsentsReadyEvent += OnConsentsReady;
        manager.ConsentForMultiplayerEvent += OnConsentForMultiplayer;
    }

    public void Deinitialize()
    {
        if (ConsentManager.instance is not { } manager)
            return;

        manager.ConsentsReadyEvent -= OnConsentsReady;
        manager.ConsentForMultiplayerEvent -= OnConsentForMultiplayer;
    }

    public bool HasConsent(Wanted consentType) => ConsentManager.instance?.HasConsent((ConsentType)consentType) ?? false;

    public void ShowConsent(Wanted consentType) => ConsentManager.instance?.ShowConsent((ConsentType)consentType);

    private void OnConsentsReady() => EachHandler.Call(ConsentsReadyEvent);

    private void OnConsentForMultiplayer(bool isGiven) => EachHandler.Call(ConsentForMultiplayerEvent, isGiven);
}
