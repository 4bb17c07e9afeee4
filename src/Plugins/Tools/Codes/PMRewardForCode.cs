using System.Globalization;
using System.Text.Json;
using Velmorin.Hosting;
using Velmorin.Utility;

namespace PM;

/// <summary>
/// Gifts for codes that the player types in. The service gives each one once. When its answer gets lost, the game asks again with the same
/// number, at the latest at the next start: so no gift is lost, and none comes twice.
/// </summary>
public sealed class PMRewardForCode : Behaviour
{
    /// <summary>The window in which the player writes; without it he is asked by a plain prompt.</summary>
    private const string WindowTemplate = "Screens/RewardCode", WindowKey = "RewardCode";
    private const string Silent = "SERVICE_NOT_WORK", NotSignedIn = "AUTHORIZATION_FAILED";
    private const float Patience = 10; // seconds
    private const int MostBytes = 200_000;

    /// <summary>The service's word for the reason, or that it does not work.</summary>
    public static event AdActionString? FailToGetRewardEvent { add => failed.Value += value; remove => failed.Value -= value; }

    /// <summary>Currency and amount.</summary>
    public static event AdAction<string, int>? GetRewardSuccessEvent { add => succeeded.Value += value; remove => succeeded.Value -= value; }

    public static event AdActionString? GetProfileSuccessEvent { add => profileRead.Value += value; remove => profileRead.Value -= value; }

    public static event AdActionString? FailToGetProfileEvent { add => profileNotRead.Value += value; remove => profileNotRead.Value -= value; }

    /// <summary>The code by which it can be fetched.</summary>
    public static event AdActionString? SendProfileSuccessEvent { add => profileSent.Value += value; remove => profileSent.Value -= value; }

    public static event AdActionString? FailToSendProfileEvent { add => profileNotSent.Value += value; remove => profileNotSent.Value -= value; }

    private static PMRewardForCode? instance => live.Value.Alive();

    public static void InitIfDoesntExist(Transform parent)
    {
        if (instance == null)
            live.Value = new SceneObject("RewardForCode", parent).Add<PMRewardForCode>();
    }

    /// <summary>Asks for a code.</summary>
    public static void GetRewardForCode()
    {
        if ((Core.UI.GetWindow(WindowKey) ?? Core.UI.LoadAndRegisterWindow(WindowTemplate)) is { } window)
            window.Show();
        else
            instance?.AskByPrompt();
    }

    /// <summary>Exactly one of success and failure follows, later.</summary>
    public static void GetReward(string code) => instance?.RunTask(Redeem(code.Trim().ToUpperInvariant(), isQuiet: false));

    /// <summary>What was sent under a code.</summary>
    public static void GetProfile(string code) => instance?.RunTask(
        Exchange("GET_PRO", "Profile/read", "datapoint", code, "contents", GetProfileSuccess, reason => Tell(profileNotRead.Value, reason)));

    public static void SendProfile(string profile) => instance?.RunTask(
        Exchange("SEND_PRO", "Profile/write", "contents", profile, "datapoint", code => Tell(profileSent.Value, code), reason => Tell(profileNotSent.Value, reason)));

    protected override void Created() => ServiceAddress.Changed += FinishOpen;

    protected override void Destroyed() => ServiceAddress.Changed -= FinishOpen;

    /// <summary>Asked for, and never answered.</summary>
    private void FinishOpen()
    {
        if (ServiceAddress.Current == null)
            return;

        foreach (var (code, _) in OpenCodes.All)
            RunTask(Redeem(code, isQuiet: true));
    }

    private void AskByPrompt()
    {
        PluginManager.PromptCancelledEvent += Cancel;
        PluginManager.PromptWithOneFieldFinishedEvent += Finish;
        PluginManager.ShowPrompt(
            Text("PM_REWARD_TITLE", "Redeem Code"), Text("PM_REWARD_MESSAGE", "Enter the code to get your reward"), "", autocomplete: false);

        void Finish(string text)
        {
            Cancel();
            GetReward(text);
        }

        void Cancel()
        {
            PluginManager.PromptCancelledEvent -= Cancel;
            PluginManager.PromptWithOneFieldFinishedEvent -= Finish;
        }
    }

    private static string Text(string key, string usual) => PluginManager.GetRemoteParameter(key) is { Length: > 0 } text ? text : usual;

    private static IEnumerator<Wait> Redeem(string code, bool isQuiet)
    {
        string? id = null;
        try
        {
            id = OpenCodes.Open(code);
        }
        catch (IOException e)
        {
            Log.Warning($"A code is not sent before its gifts can be kept: {e.Message}");
        }

        if (id == null)
        {
            if (!isQuiet)
                Fail(Silent);

            yield break;
        }

        yield return Wait.For(WaitForPass());
        string stamp = Stamp, road = Text("PM_REWARD_URL", ServiceAddress.Current + "CodeRewards/Rewards");
        var call = Web.Send(new WebRequest(
            $"{road}/send?code={Uri.EscapeDataString(code)}&t={stamp}&r={Sign("REWARD", code, stamp)}&id={id}")
        {
            Headers = Pass(road),
            SizeLimit = MostBytes,
            TimeLimit = Patience
        });
        yield return call;
        string? reason = Silent;
        try
        {
            if (call.Error == null)
                reason = Take(code, call.Result!.Text);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            Log.Warning($"The answer about a reward code cannot be read: {e.Message}");
        }

        if (reason == null)
            yield break;

        if (reason is not (Silent or NotSignedIn))
            OpenCodes.Close(code);

        if (!isQuiet)
            Fail(reason);
    }

    /// <summary>Null: the player has his gifts. Otherwise the reason why not.</summary>
    private static string? Take(string code, string answer)
    {
        using var document = JsonDocument.Parse(answer);
        if (!document.RootElement.TryGetProperty("Success", out var success))
            return Silent;

        if (!success.GetBoolean())
            return document.RootElement.GetProperty("Error").GetString() ?? Silent;

        var rewards = document.RootElement.GetProperty("Rewards").EnumerateObject().ToList();
        OpenCodes.HandOver(code, () =>
        {
            foreach (var reward in rewards)
            {
                if (int.TryParse(reward.Value.ToString(), NumberStyles.None, CultureInfo.InvariantCulture, out int count))
                    EachHandler.Call(succeeded.Value, handler => handler(reward.Name, count));
            }
        });
        return null;
    }

    private static void Fail(string reason)
    {
        PMLogger.LogWarning("WARNING problem with connections to get REWARD ");
        if (PluginManager.GetRemoteParameter("PM_REWARD_SHOW_FAIL") != "FALSE")
        {
            PluginManager.ShowPopup("REDEEM ERROR", reason switch
            {
                "WRONG_CODE" => "WRONG CODE, PLEASE TRY AGAIN",
                "CODE_USED" => "This Code has already been Redeemed",
                _ => "SERVICE UNAVAILABLE, PLEASE TRY AGAIN LATER"
            }, "OK");
        }

        Tell(failed.Value, reason);
    }

    /// <param name="name">Of the parameters that may lead elsewhere.</param>
    /// <param name="road">At our own service.</param>
    /// <param name="field">What is sent.</param>
    /// <param name="text">Its content.</param>
    /// <param name="wanted">What a good answer holds.</param>
    /// <param name="done">Gets it.</param>
    /// <param name="notDone">Gets the reason.</param>
    private static IEnumerator<Wait> Exchange(
        string name, string road, string field, string text, string wanted, Action<string> done, Action<string> notDone)
    {
        yield return Wait.For(WaitForPass());
        string stamp = Stamp, address = Text($"PM_{name}_URL", $"{ServiceAddress.Current}QuellbrinProfiles/{road}");
        var headers = Pass(address);
        headers["Content-Type"] = "application/x-www-form-urlencoded";
        var call = Web.Send(new WebRequest($"{address}?t={stamp}&r={Sign(name, null, stamp)}", "POST")
        {
            Headers = headers,
            Body = System.Text.Encoding.UTF8.GetBytes($"{field}={Uri.EscapeDataString(text)}"),
            SizeLimit = MostBytes,
            TimeLimit = Patience
        });
        yield return call;
        const string unclear = "UNDEFINED ERROR";
        string? found = null, reason = unclear;
        try
        {
            using var document = JsonDocument.Parse(call.Error == null ? call.Result!.Text : "{}");
            var answer = document.RootElement;
            if (answer.TryGetProperty("Success", out var success) && !success.GetBoolean())
                reason = answer.GetProperty("Error").GetString() ?? unclear;
            else if (answer.TryGetProperty(wanted, out var content))
                found = content.ToString();
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or KeyNotFoundException)
        {
            reason = "WWW ERROR";
        }

        if (found != null)
            done(found);
        else
            notDone(reason);
    }

    private static void GetProfileSuccess(string contents) => Tell(profileRead.Value, contents);

    /// <summary>Signing in may be on its way.</summary>
    private static IEnumerator<Wait> WaitForPass()
    {
        double start = Clock.RealNow;
        yield return Wait.Until(() => ServiceAddress.Pass != null || ServiceAddress.Current == null || Clock.RealNow - start > Patience);
    }

    /// <summary>Only our own service may see it.</summary>
    private static Dictionary<string, string> Pass(string address) =>
        ServiceAddress.Current is { } own && ServiceAddress.Pass is { } pass && address.StartsWith(own, StringComparison.Ordinal)
            ? new() { ["Authorization"] = "Bearer " + pass }
            : [];

    private static string Stamp => Clock.Wall.GetLocalNow().ToString("yyyy-M-d-H", CultureInfo.InvariantCulture);

    /// <summary>A matter of form: our service goes by <see cref="ServiceAddress.Pass"/>. Keys never lie in the program.</summary>
    private static string Sign(string name, string? text, string stamp)
    {
        string key = PluginManager.GetRemoteParameter($"PM_{name}_PRIVKEY");
        return CryptographyUtility.MD5(text == null ? $"{key}_{stamp}" : $"{key}_{text}_{stamp}");
    }

    private static void Tell(AdActionString? handlers, string text) => EachHandler.Call(handlers, handler => handler(text));

    private static readonly PerRun<PMRewardForCode?> live = new();
    private static readonly PerRun<AdActionString?> failed = new();
    private static readonly PerRun<AdAction<string, int>?> succeeded = new();
    private static readonly PerRun<AdActionString?> profileRead = new();
    private static readonly PerRun<AdActionString?> profileNotRead = new();
    private static readonly PerRun<AdActionString?> profileSent = new();
    private static readonly PerRun<AdActionString?> profileNotSent = new();
}
