using System.Globalization;
using System.Text.Json;
using Kerbline.Plugins.Outside;
using PM.Utils;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// What the player allows with his data, one answer for each purpose. The configuration says whether he is asked at the first start, where
/// a law wants it, or only when something needs his answer. His answers are kept here, so they hold without any service.
/// </summary>
public sealed partial class ConsentManager : Behaviour
{
    /// <summary>All that is saved about his answers begins so.</summary>
    public const string Keys = "PM_CONSENT_";

    /// <summary>0: he has answered the form.</summary>
    private const string FirstStartKey = Keys + "FIRST_START";
    private const string GivenKey = Keys + "GIVEN";

    /// <summary>1: the service has still to hear his last word.</summary>
    private const string UntoldKey = Keys + "UNTOLD";

    private static readonly IReadOnlyList<ConsentType> purposes =
        Array.AsReadOnly([ConsentType.analytics, ConsentType.iaps, ConsentType.multiplayer, ConsentType.advertisements]);

    private readonly HashSet<ConsentType> given = [];
    private HashSet<ConsentType> required = [.. purposes];
    private bool consentReady, consentStart, isAskedWhenNeeded;
    private bool consentOn = true;

    public static ConsentManager? instance => live.Value.Alive();

    /// <summary>There is an answer for each purpose, or none is needed.</summary>
    public bool ConsentsReady => consentReady || !IsInForce && PMLocalizationManager.IsReadyForConsent;

    public bool ConsentsStart => consentStart;

    /// <summary>The player has still to answer, or to be asked.</summary>
    public bool IsAsking { get; private set; }

    /// <summary>The last question has gone without an answer.</summary>
    public bool IsUnanswered { get; private set; }

    /// <summary>Also when he has answered anew.</summary>
    public event AdAction? ConsentsReadyEvent;

    /// <summary>Whether driving with others is allowed.</summary>
    public event AdAction<bool>? ConsentForMultiplayerEvent;

    /// <summary>Nothing counts that the player has not agreed to. Otherwise he is never asked.</summary>
    public bool IsInForce => consentOn && (isAskedWhenNeeded || IsUE());

    public void Initialize()
    {
        live.Value = this;
        userConsentId = GetUserConsentId();
        given.UnionWith(TypesIn(Prefs.GetText(GivenKey).Split(';')));
        var form = new SceneObject(nameof(PMConsentManager), Transform).Add<PMConsentManager>();
        form.ConsentLoadFailEvent += OnConsentFail;
        form.ConsentCloseEvent += OnConsentClosed;
        form.UserChooseConsentEvent += OnUserChoosedConsent;
        PMConsentBinding.Initialize();
    }

    /// <summary>Once a configuration holds, each time. Nobody is asked twice by it.</summary>
    public void ConsentStart()
    {
        if (PluginManager.GetRemoteParameter("PM_CONSENT_OFF") == "TRUE")
        {
            TurnConsentOff();
            return;
        }

        consentOn = true;
        string[] whenNeeded = PluginManager.GetRemoteParameter("PM_CONSENT_WHEN_NEEDED").SplitWithoutEmpty(';');
        isAskedWhenNeeded = whenNeeded.Length > 0;
        if (isAskedWhenNeeded)
        {
            required = [.. TypesIn(whenNeeded)];
            consentReady = true;
        }
        else if (!consentStart)
        {
            (consentStart, consentReady) = (true, false);
            RunTask(Begin());
        }
    }

    /// <summary>Every consent counts as given: for editions that send nothing to anybody.</summary>
    public void TurnConsentOff()
    {
        consentOn = false;
        consentReady = true;
    }

    /// <summary>The player's country asks for a choice.</summary>
    public bool IsUE() => PMLocalizationManager.IsInEu;

    public bool HasConsent(ConsentType type) =>
        !IsInForce || given.Contains(type) || type is ConsentType.analytics or ConsentType.multiplayer && !required.Contains(type);

    public bool IsConsentRequired(ConsentType type) => IsInForce && required.Contains(type);

    public IReadOnlyDictionary<ConsentType, bool> GetConsents() => purposes.ToDictionary(type => type, given.Contains);

    /// <summary>All purposes, or the one that somebody needs. Answered by <see cref="ConsentsReadyEvent"/>, never inside the call.</summary>
    public void ShowConsent(ConsentType type = ConsentType.multi)
    {
        if (!IsInForce)
        {
            if (type == ConsentType.multi)
                Prefs.Set(FirstStartKey, 0);

            RunTask(AnswerAtFrameEnd());
            return;
        }

        IsAsking = true;
        IsUnanswered = false;
        if (PluginManager.GetParameter("CUSTOM_CONSENT_WINDOW").ToUpperInvariant() == "TRUE")
            RunTask(GetConsentXML(type, AskByForm));
        else
            PMConsentBinding.ShowConsent(FormAddress(type), timeout);
    }

    /// <summary>The player's own word, from a switch. It counts more than any answer before.</summary>
    public void ChangeConsent(ConsentType type, bool isGiven)
    {
        if (isGiven == given.Contains(type))
            return;

        Take(isGiven ? given.Append(type) : given.Where(other => other != type));
        OnConsentReady();
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Until(() => PMLocalizationManager.IsReadyForConsent);
        if (!IsInForce)
        {
            OnConsentReady();
        }
        else if (Prefs.GetInt(FirstStartKey, 1) == 1)
        {
            PMConsentBinding.SetInitialPopup(true);
            ShowConsent();
        }
        else
        {
            if (Endpoint == null)
                OnConsentReady(); // no service was found that could want to know more: what he has said holds

            yield return Wait.For(CheckConsents());
        }
    }

    private IEnumerator<Wait> AnswerAtFrameEnd()
    {
        yield return Wait.EndOfFrame;
        OnConsentReady();
    }

    /// <summary>The form has an answer: it takes the place of all before.</summary>
    private void OnUserChoosedConsent(string text)
    {
        try
        {
            using var answer = JsonDocument.Parse(text);
            if (answer.RootElement.TryGetProperty("requiredConsents", out var wanted))
                required = [.. TypesIn(wanted)];

            if (answer.RootElement.TryGetProperty("consentTypes", out var agreed))
                Take(TypesIn(agreed));
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            PMLogger.LogWarning($"WARNING Problem with parsing consent info :: {e.Message}");
        }

        Prefs.Set(FirstStartKey, 0);
        OnConsentReady();
    }

    /// <summary>Closed without an answer: nothing more is allowed than before, and whoever waits for one hears so.</summary>
    private void OnConsentClosed()
    {
        PMConsentBinding.OnConsentClosed();
        if (!IsAsking)
            return;

        IsUnanswered = true;
        OnConsentReady();
    }

    private void OnConsentFail()
    {
        PMConsentBinding.OnConsentClosed();
        OnConsentReady();
    }

    private void OnConsentReady()
    {
        consentReady = true;
        IsAsking = false;
        EachHandler.Call(ConsentsReadyEvent, handler => handler());
        EachHandler.Call(ConsentForMultiplayerEvent, handler => handler(HasConsent(ConsentType.multiplayer)));
    }

    /// <summary>His own word: the service hears it, too, or its older list would count again at the next start.</summary>
    private void Take(IEnumerable<ConsentType> agreed)
    {
        if (!isAskedWhenNeeded || Prefs.Has(UntoldKey)) // a service that has never heard of him has still to ask
            Prefs.Set(UntoldKey, 1);

        Keep(agreed);
        if (!isAskedWhenNeeded)
            RunTask(Report());
    }

    private void Keep(IEnumerable<ConsentType> agreed)
    {
        ConsentType[] all = [.. agreed.Distinct().Order()];
        given.Clear();
        given.UnionWith(all);
        Prefs.Set(GivenKey, string.Join(';', all.Select(type => (int)type)));
        Prefs.SaveLater();
    }

    private static IEnumerable<ConsentType> TypesIn(IEnumerable<string> numbers) =>
        from text in numbers
        where int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && purposes.Contains((ConsentType)number)
        select (ConsentType)int.Parse(text, CultureInfo.InvariantCulture);

    private static IEnumerable<ConsentType> TypesIn(JsonElement numbers) => TypesIn([.. numbers.EnumerateArray().Select(number => number.ToString())]);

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
