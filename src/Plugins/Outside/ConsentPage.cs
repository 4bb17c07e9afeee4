using System.Globalization;
using System.Text.Json;
using PM;
using Velmorin.UI;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// The page with the form for consents. On a phone it comes from the service; here the game draws it, so that it also opens without a
/// network. It waits for a moment at which the player can read.
/// </summary>
internal sealed class ConsentPage : IForeignClass
{
    public const string ClassName = "com.tarvo.webview.WebViewConsent";

    public object? Call(string method, params object?[] arguments)
    {
        if (method == "Show")
            Show((string)arguments[0]!);
        else if (method != "SetInitialPopup")
            throw new ArgumentException($"There is no method '{method}'.");

        return null;
    }

    /// <param name="types">What is asked.</param>
    /// <param name="known">What he has said before.</param>
    /// <param name="answer">Once. Null: he has closed it, or nobody can be asked.</param>
    public static void Ask(
        IReadOnlyList<ConsentType> types, IReadOnlyDictionary<ConsentType, bool> known, Action<IReadOnlyDictionary<ConsentType, bool>?> answer)
    {
        var asking = Core.UI?.GetCurrentFocusedWindow();
        Core.BehaviourHost.StartTask(WaitAndAsk());

        IEnumerator<Wait> WaitAndAsk()
        {
            yield return Wait.Until(() => CanRead(asking));
            if ((Core.UI.GetWindow(ConsentWindow.WindowKey) ?? Core.UI.LoadAndRegisterWindow(ConsentWindow.Template)) is ConsentWindow window)
                window.Ask(types, known, answer);
            else
                answer(null);
        }
    }

    /// <param name="asking">The page that wants to know. On the road nobody else may interrupt.</param>
    private static bool CanRead(IWindow? asking) =>
        Core.States is { IsSwitchingState: false, Active.Key: not "init" and var state } && Core.UI.DefinedWindows.LoadingWindow.IsHidden
        && (state != "gameplay" || asking != null && asking == Core.UI.GetCurrentFocusedWindow());

    private static void Show(string address)
    {
        const string single = "consentType=";
        int place = address.IndexOf(single, StringComparison.Ordinal);
        string number = place < 0 ? "" : address[(place + single.Length)..].Split('&')[0];
        var wanted = int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out int type) ? (ConsentType)type : ConsentType.multi;
        var known = ConsentManager.instance!.GetConsents();
        Ask(wanted == ConsentType.multi ? [.. known.Keys] : [wanted], known, agreements =>
        {
            if (agreements != null)
            {
                int[] given = [.. known.Keys.Where(purpose => agreements.GetValueOrDefault(purpose, known[purpose])).Select(purpose => (int)purpose)];
                Tell(nameof(PMConsentManager.UserChooseConsent), $$"""{"consentTypes":{{JsonSerializer.Serialize(given)}}}""");
            }

            Tell(nameof(PMConsentManager.ConsentClose), "");
        });
    }

    private static void Tell(string message, string text) => ForeignMessages.Send(nameof(PMConsentManager), message, text);
}
