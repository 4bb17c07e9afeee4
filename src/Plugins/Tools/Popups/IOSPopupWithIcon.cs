using System.Text.Json;
using Velmorin.Hosting;

namespace PM;

/// <summary>The same about a program, with the sign that it has in its store. This game's own packs and vehicles count as programs.</summary>
public sealed class IOSPopupWithIcon : IOSPopupWithImg, IPopupWithIcon
{
    private const int MostBytes = 100_000;

    private readonly Dictionary<string, string> iconsUrl = [], productNames = [];

    /// <param name="parent">Null: it stays where it is.</param>
    /// <param name="apps">Looked up one after another.</param>
    public void Initialize(Transform? parent, IReadOnlyList<string> apps)
    {
        Initialize(parent);
        RunTask(DownloadAllIcons(apps));
    }

    public bool IsAppInstalled(string appId) => productNames.ContainsKey(appId) && PluginManager.AppIsInstalled(appId);

    /// <summary>With its sign where it is known and PROMPT_POPUP_ICONS_ON allows it.</summary>
    public void ShowAppPopup(string appId, string title, string message, string[] buttons)
    {
        if (iconsUrl.TryGetValue(appId, out string? sign) && PluginManager.GetRemoteParameter("PROMPT_POPUP_ICONS_ON").ToUpperInvariant() == "TRUE")
            ShowPopup(sign, title, message, buttons);
        else
            ShowPMPopup(title, message, buttons);
    }

    void IPopupWithIcon.ShowPopup(string appId, string title, string message, IReadOnlyList<string> buttons) =>
        ShowAppPopup(appId, title, message, [.. buttons]);

    private IEnumerator<Wait> DownloadAllIcons(IReadOnlyList<string> apps)
    {
        foreach (string app in apps.Where(app => !iconsUrl.ContainsKey(app)))
        {
            var call = Web.Send(new WebRequest(OwnPromotion.LookUp + Uri.EscapeDataString(app)) { SizeLimit = MostBytes });
            yield return call;
            if (call.Error == null)
                Read(app, call.Result!.Text);
            else
                Log.Warning($"Nothing is known about the program {app}: {call.Error}");
        }
    }

    private void Read(string app, string answer)
    {
        try
        {
            using var document = JsonDocument.Parse(answer);
            var about = document.RootElement.GetProperty("results")[0];
            iconsUrl[app] = about.GetProperty("artworkUrl60").GetString()!;
            productNames[app] = about.GetProperty("bundleId").GetString()!.Split('.')[^1];
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException or IndexOutOfRangeException)
        {
            Log.Warning($"What is told about the program {app} makes no sense: {e.Message}");
        }
    }
}
