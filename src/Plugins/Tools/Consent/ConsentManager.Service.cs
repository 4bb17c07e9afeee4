using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Xml;
using Kerbline.Contracts;
using Kerbline.Plugins.Outside;
using Velmorin.Hosting;
using Velmorin.Utility;

namespace PM;

// What the manager and the service for consents tell each other. The service knows the player only by a made-up number.
public sealed partial class ConsentManager
{
    private const string IdKey = Keys + "ID";
    private const int IdLength = 24, MostBytes = 100_000;

    /// <summary>Names that the service has for the purposes; empty until it has told them.</summary>
    private readonly Dictionary<string, ConsentType> consentsIdsDict = [];
    private string userConsentId = "";
    private bool isReporting;

    /// <summary>The form of the service has come: its content, whether it is the whole one, and its purposes.</summary>
    public event Action<XmlDocument, bool, IReadOnlyList<ConsentType>>? consentXMLReadyEvent;

    /// <summary>Without a stroke at its end; null: there is no service now.</summary>
    private static string? Endpoint =>
        PluginManager.GetRemoteParameter("PM_CONSENT_ENDPOINT") is { Length: > 0 } wanted ? wanted.TrimEnd('/') : ServiceAddress.Current?.TrimEnd('/');

    /// <summary>Answers belong to the program, wherever a shop has its page.</summary>
    private static string AppId => PMNativeUtils.GetBundleIdentifier();

    /// <summary>Seconds for the form to appear.</summary>
    private static float timeout =>
        float.TryParse(PluginManager.GetRemoteParameter("PM_CONSENT_TIMOEUT"), NumberStyles.Float, CultureInfo.InvariantCulture, out float limit) ? limit : 15;

    public static string GetUserConsentId()
    {
        if (Prefs.GetText(IdKey) == "")
        {
            Prefs.Set(IdKey, PMUtils.RandomString(IdLength));
            Prefs.SaveLater();
        }

        return CryptographyUtility.MD5(Prefs.GetText(IdKey));
    }

    /// <summary>Another number for each purpose outside, so that nobody can join what they know.</summary>
    public static string GetUserConsentId(int seed) =>
        CryptographyUtility.MD5(string.Create(CultureInfo.InvariantCulture, $"{seed}_{Prefs.GetText(IdKey)}_{seed}"));

    /// <summary>The answer to a form of <see cref="consentXMLReadyEvent"/>. It holds at once; the service hears it, too.</summary>
    public void SendReply(IReadOnlyDictionary<ConsentType, bool> agreements)
    {
        var agreed = agreements.Where(pair => pair.Value).Select(pair => (int)pair.Key);
        var others = given.Where(type => !agreements.ContainsKey(type)).Select(type => (int)type);
        OnUserChoosedConsent(new JsonObject { ["consentTypes"] = ListOf(agreed.Concat(others), static type => type) }.ToJsonString());
    }

    private string FormAddress(ConsentType type)
    {
        string styles = PluginManager.GetRemoteParameter("PM_CONSENT_STYLE") is { Length: > 0 } wanted ? wanted : "styles";
        return type == ConsentType.multi
            ? $"{Endpoint}?formType=multi&appID={AppId}&userID={userConsentId}"
            : $"{Endpoint}?formType=single&consentType={(int)type}&appID={AppId}&userID={userConsentId}&style={styles}";
    }

    private static bool IsUntold => Prefs.GetInt(UntoldKey) == 1;

    /// <summary>Whether the service has questions that he never saw. When it cannot be asked, he is.</summary>
    private IEnumerator<Wait> CheckConsents()
    {
        yield return Wait.Until(static () => Endpoint != null);
        yield return Wait.For(Report());
        for (int tries = 0; tries < 2; tries++)
        {
            var call = Web.Send(new WebRequest($"{Endpoint}/rest/consent/user/required/{AppId}/{userConsentId}") { SizeLimit = MostBytes });
            yield return call;
            if (call.Error != null)
                continue;

            ParseConsentsInfo(call.Result!.Text);
            yield break;
        }

        ShowConsent();
    }

    private void ParseConsentsInfo(string json)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            var about = document.RootElement.GetProperty("obj");
            if (about.TryGetProperty("requiredConsents", out var wanted))
                required = [.. TypesIn(wanted)];

            if (about.TryGetProperty("askForConsent", out var asks) && asks.ToString().ToUpperInvariant() == "TRUE")
            {
                ShowConsent();
                return;
            }

            if (!IsUntold && about.TryGetProperty("userActiveGivenTypes", out var agreed))
                Keep(TypesIn(agreed));
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            PMLogger.LogWarning($"WARNING Problem with parsing consent info :: {e.Message}");
        }

        OnConsentReady();
    }

    private IEnumerator<Wait> GetConsentXML(ConsentType type, Action<XmlDocument, bool> done)
    {
        string form = type == ConsentType.multi ? "formType=multi" : $"formType=single&consentType={(int)type}";
        string address = $"{Endpoint}/rest/consent/getxml?{form}&appID={AppId}&userID={userConsentId}&lang={Device.Language}&os=Android";
        var call = Web.Send(new WebRequest(address) { SizeLimit = MostBytes });
        yield return call;
        if (call.Error != null || ConfigurationText.Parse(call.Result!.Text, address) is not { } document || !KnowPurposes(document))
        {
            OnConsentFail();
            yield break;
        }

        done(document, type == ConsentType.multi);
    }

    /// <summary>False: the form names none.</summary>
    private bool KnowPurposes(XmlDocument document)
    {
        var types = document.GetElementsByTagName("type").Cast<XmlNode>();
        foreach (var (id, type) in document.GetElementsByTagName("id").Cast<XmlNode>().Zip(types))
        {
            if (int.TryParse(type.InnerText, NumberStyles.None, CultureInfo.InvariantCulture, out int number) && purposes.Contains((ConsentType)number))
                consentsIdsDict[id.InnerText] = (ConsentType)number;
        }

        return consentsIdsDict.Count > 0;
    }

    /// <summary>The game's own window asks what the service wants to know.</summary>
    private void AskByForm(XmlDocument document, bool privacyPolicy)
    {
        ConsentType[] types = [.. consentsIdsDict.Values.Distinct()];
        EachHandler.Call(consentXMLReadyEvent, handler => handler(document, privacyPolicy, types));
        ConsentPage.Ask(types, GetConsents(), agreements =>
        {
            if (agreements != null)
                SendReply(agreements);
            else
                OnConsentClosed();
        });
    }

    /// <summary>The service learns what he has said, when there is one. Words that come meanwhile follow, so that the last one counts.</summary>
    private IEnumerator<Wait> Report()
    {
        if (isReporting || !IsUntold || Endpoint == null)
            yield break;

        isReporting = true;
        string address = $"{Endpoint}/rest/consent/getxml?formType=multi&appID={AppId}&userID={userConsentId}";
        var form = Web.Send(new WebRequest(address) { SizeLimit = MostBytes });
        yield return form;
        bool isHeard = form.Error == null && ConfigurationText.Parse(form.Result!.Text, address) is { } document && KnowPurposes(document);
        while (isHeard && IsUntold)
        {
            string word = Prefs.GetText(GivenKey);
            var call = Web.Post($"{Endpoint}/rest/consent/saveuser", [new("data", Reply())], ConsentForm.Kind);
            yield return call;
            isHeard = call.Error == null;
            if (!isHeard)
                PMLogger.Log($"error while sending reply: {call.Error!.Message}");
            else if (word == Prefs.GetText(GivenKey))
                Prefs.Set(UntoldKey, 0);
        }

        isReporting = false;
    }

    private string Reply()
    {
        string[] agreed = [.. consentsIdsDict.Where(pair => given.Contains(pair.Value)).Select(pair => pair.Key)];
        string[] refused = [.. consentsIdsDict.Keys.Except(agreed)];
        return new JsonObject
        {
            ["userID"] = userConsentId,
            ["appID"] = AppId,
            ["consentIDs"] = ListOf(agreed, static id => id),
            ["removedIDs"] = new JsonArray(),
            ["changedIDs"] = ListOf(agreed.Concat(refused), static id => id),
            ["notAgreed"] = ListOf(refused, static id => id),
            ["acceptedPrivacyPolicy"] = true,
        }.ToJsonString();
    }

    private static JsonArray ListOf<T>(IEnumerable<T> values, Func<T, JsonNode?> make) => [.. values.Select(make)];
}
