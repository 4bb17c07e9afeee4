using Velmorin.Plugins.Privacy;

namespace PM.CoreModule;

/// <summary>Without a consent manager there is nothing to wait for, and nobody has agreed to anything.</summary>
internal sealed class Privacy : IPrivacy
{
    public bool ConsentsReady => ConsentManager.instance?.ConsentsReady ?? true;

    public event Action<bool>? ConsentForMultiplayerEvent;

    public event Action? ConsentsReadyEvent;

    public void Initialize() { }

    public void Deinitialize() { }

    public bool HasConsent(ConsentType consentType) => false;

    public void ShowConsent(ConsentType consentType) { }
}
