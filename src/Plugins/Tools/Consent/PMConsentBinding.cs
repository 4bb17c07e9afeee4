using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>Opens the form for consents, which is a page of somebody else. Its answer reaches <see cref="PMConsentManager"/>.</summary>
public static class PMConsentBinding
{
    private const string FormClass = ConsentPage.ClassName;

    public static bool isConsentVisible { get => visible.Value; private set => visible.Value = value; }

    public static void Initialize() => isConsentVisible = false;

    /// <summary>The next form is the first one of this installation.</summary>
    public static void SetInitialPopup(bool isInitial) => ForeignClasses.Make(FormClass)?.Call("SetInitialPopup", isInitial);

    /// <summary>Does nothing while one is open.</summary>
    /// <param name="consentUrl">With its question.</param>
    /// <param name="timeout">Seconds until it must stand there.</param>
    public static void ShowConsent(string consentUrl, float timeout)
    {
        if (isConsentVisible)
            return;

        isConsentVisible = true;
        string address = $"{consentUrl}&lang={Device.Language}&device=tablet&width={Display.Width}&height={Display.Height}&os=Android";
        PMLogger.Log($"PMConsentBinding _PMConsentShow: {address} timeout={timeout}");
        ForeignClasses.Make(FormClass)?.Call("Show", address, timeout);
    }

    /// <summary>It has gone, whatever way.</summary>
    public static void OnConsentClosed() => isConsentVisible = false;

    private static readonly PerRun<bool> visible = new();
}
