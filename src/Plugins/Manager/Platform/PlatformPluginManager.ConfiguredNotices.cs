using System.Globalization;

namespace PM;

// Reminders that the configuration brings: a text, and how many hours after the player has left it comes. They are kept, so that they also hold
// when a later start finds no configuration.
public abstract partial class PlatformPluginManager
{
    private const string Notices = "PM_LOCAL_NOTIFICATION", NoticeBody = Notices + "_BODY", NoticeDelay = Notices + "_FIREDATE_";
    private const string NoticeCount = Notices + "S_COUNT", NoticeTexts = Notices + "_TEXTS", HasNoticeTexts = Notices + "_DIFFERENT_TEXTS";

    private const int MostNotices = 50;

    /// <summary>Hours: ten years.</summary>
    private const float LongestDelay = 87_600;

    private readonly List<(string Message, TimeSpan Delay)> gameConfigNotifications = [];

    /// <summary>Takes what the configuration says now; what it does not mention stays as it was.</summary>
    private void LoadNotificationsFromServer()
    {
        foreach (string body in (string[])[GetLocalParameter(NoticeBody), GetRemoteParameter(NoticeBody)])
            Keep(NoticeBody, body);

        TakeTexts();
        string wanted = GetRemoteParameter(NoticeCount);
        if (wanted != "" && !int.TryParse(wanted, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _))
            return;

        if (int.TryParse(wanted, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int count))
        {
            Prefs.Set(NoticeCount, Math.Clamp(count, 0, MostNotices));
            for (int i = 1; i <= Math.Min(count, MostNotices); i++)
                TakeNotice(i.ToString(CultureInfo.InvariantCulture));
        }

        LoadDefaultNotification();
    }

    /// <summary>Those that are kept.</summary>
    private void LoadDefaultNotification()
    {
        gameConfigNotifications.Clear();
        for (int i = 1; i <= Prefs.GetInt(NoticeCount); i++)
        {
            string number = i.ToString(CultureInfo.InvariantCulture);
            if (Prefs.GetText($"{NoticeBody}_{number}") is { Length: > 0 } body && Prefs.Has(NoticeDelay + number))
                gameConfigNotifications.Add((body, TimeSpan.FromHours(Prefs.GetFloat(NoticeDelay + number))));
        }
    }

    /// <summary>In the player's language, if there is one for it. Incomplete ones leave what was kept.</summary>
    private void TakeNotice(string number)
    {
        string key = $"{NoticeBody}_{number}";
        string body = GetRemoteParameter($"{key}_{Device.Language.ToUpperInvariant()}") is { Length: > 0 } own ? own : GetRemoteParameter(key);
        bool isTimed = float.TryParse(GetRemoteParameter(NoticeDelay + number), NumberStyles.Float, CultureInfo.InvariantCulture, out float hours);
        if (body == "" || !isTimed || !float.IsFinite(hours) || Math.Abs(hours) > LongestDelay)
            return;

        foreach (string detail in (string[])["_DAYS_", "_TIME_"])
            Keep(Notices + detail + number, GetRemoteParameter(Notices + detail + number));

        if (int.TryParse(GetRemoteParameter($"{Notices}_PERIOD_{number}"), CultureInfo.InvariantCulture, out int period))
            Prefs.Set($"{Notices}_PERIOD_{number}", period);

        PMLogger.Log($"LoadNotificationsFromServer {number} with firedate={hours}");
        Prefs.Set(key, body);
        Prefs.Set(NoticeDelay + number, hours);
    }

    /// <summary>Many texts for one reminder: packaged ones at once, those of a service when they come.</summary>
    private void TakeTexts()
    {
        bool isOn = Says(HasNoticeTexts, "TRUE") || !Says(HasNoticeTexts, "FALSE") && GetLocalParameter(HasNoticeTexts).ToUpperInvariant() == "TRUE";
        string? packaged = isOn && GetLocalParameter(NoticeTexts) is { Length: > 0 } path ? Assets.Text(path) : null;
        Prefs.Set(HasNoticeTexts, packaged == null ? "FALSE" : "TRUE");
        Keep(NoticeTexts, packaged ?? "");
        if (isOn && Uri.TryCreate(GetRemoteParameter(NoticeTexts), UriKind.Absolute, out var address)
            && (address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback))
            RunTask(DownloadTexts(address.AbsoluteUri));
    }

    private static IEnumerator<Wait> DownloadTexts(string address)
    {
        const int longest = 100_000; // bytes
        var call = Web.Send(new WebRequest(address) { SizeLimit = longest });
        yield return call;
        if (call.Error != null)
        {
            PMLogger.LogWarning("WARNING problem with connections to get quotes file");
            yield break;
        }

        Prefs.Set(NoticeTexts, call.Result!.Text);
        Prefs.Set(HasNoticeTexts, "TRUE");
    }

    private static void Keep(string key, string value)
    {
        if (value != "")
            Prefs.Set(key, value);
    }
}
