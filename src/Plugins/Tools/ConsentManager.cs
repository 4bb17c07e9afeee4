using Velmorin.Hosting;

namespace PM;

/// <summary>What the player allows with his data, one answer for each purpose. The configuration says whether he has to be asked.</summary>
public sealed class ConsentManager : Behaviour
{
    private readonly Dictionary<ConsentType, bool> consents = [];
    private bool consentReady;
    private bool consentOn = true;

    public static ConsentManager? instance => live.Value.Alive();

    /// <summary>There is an answer for each purpose.</summary>
    public bool ConsentsReady => consentReady;

    public event AdAction? ConsentsReadyEvent;

    /// <summary>Whether driving with others is allowed.</summary>
    public event AdAction<bool>? ConsentForMultiplayerEvent;

    public void Initialize(Transform parent) => live.Value = this;

    /// <summary>Once a configuration holds, each time.</summary>
    /// <param name="isOff">Nobody is asked, and every consent counts as given: for editions that send nothing to anybody.</param>
    public void Start(bool isOff)
    {
        consentOn = !isOff;
        consentReady |= isOff;
    }

    /// <summary>The player's country asks for a choice.</summary>
    public bool IsUE() => false;

    public bool HasConsent(ConsentType type) => !consentOn || consents.GetValueOrDefault(type);

    public bool IsConsentRequired(ConsentType type) => consentOn && IsUE();

    /// <summary>All purposes, or the one that somebody needs. Answered by <see cref="ConsentsReadyEvent"/>, never inside the call.</summary>
    public void ShowConsent(ConsentType type = ConsentType.multi)
    {
        RunTask(Answer());

        IEnumerator<Wait> Answer()
        {
            yield return Wait.EndOfFrame;
            consentReady = true;
            EachHandler.Call(ConsentsReadyEvent, handler => handler());
            EachHandler.Call(ConsentForMultiplayerEvent, handler => handler(HasConsent(ConsentType.multiplayer)));
        }
    }

    private static readonly PerRun<ConsentManager?> live = new();
}

/// <summary>The numbers travel to the service.</summary>
public enum ConsentType
{
    analytics = 0,
    iaps = 1,
    multiplayer = 2,
    advertisements = 3,

    /// <summary>The whole form.</summary>
    multi = 100,
}
