using Kerbline.Plugins.Analytics;
using Kerbline.Plugins.Outside;
using OBRIN;
using PM;
using Velmorin.Events;
using Velmorin.Hosting;

namespace Kerbline.Content.Screens.Privacy;

/// <summary>What the player can do with the data that the game has about him.</summary>
public static class PrivacyCommands
{
    public const string ForgetKey = "ForgetMe", ReadingKey = "Reading";

    /// <summary>Seconds in which the service may answer.</summary>
    private const float patience = 5;

    /// <summary>
    /// Beside the saved settings and the folders: by what services know the player again, what he did last time, his stations, and a drive for the
    /// league that no service has heard yet.
    /// </summary>
    private static readonly IReadOnlyList<string> ownFiles = Array.AsReadOnly(
        ["player.key", "player.good.key", "device.txt", "journal.before.txt", "stations.m3u", "league.run"]);

    [EventMethod]
    public static void ShowFiles() => OutsideDevice.ShowFolder(Files.UserFolder);

    /// <summary>What he has allowed to be written down about his play.</summary>
    [EventMethod]
    public static void DeleteFigures() => UsageFile.Delete();

    [EventMethod]
    public static void ReadAll() => Open(ReadingKey);

    [EventMethod]
    public static void AskToForget() => Open(ForgetKey);

    /// <summary>Here and in the service, as far as it can be reached. The next start is that of a new player.</summary>
    [EventMethod]
    public static void Forget()
    {
        Core.UI.HideWindow(ForgetKey);
        Application.Quitting += ForgetHere; // he may close the game before the service has answered
        Core.BehaviourHost.StartTask(ForgetEverywhere());
    }

    private static void Open(string key) => (Core.UI.GetWindow(key) ?? Core.UI.LoadAndRegisterWindow("Screens/" + key))?.Show();

    private static IEnumerator<Wait> ForgetEverywhere()
    {
        if (ServiceAddress.Current != null && Client.Instance is { } client)
        {
            var request = OBRINRequests.ForgetPlayer();
            client.requestQueue.Add(request);
            double start = Clock.RealNow;
            yield return Wait.Until(() => request.IsAnswered || Clock.RealNow - start > patience);
        }

        Application.Quit();
    }

    /// <summary>When the game's own service has ended, which holds its data there.</summary>
    private static void ForgetHere()
    {
        ConsentManager.instance?.ChangeConsent(ConsentType.analytics, false); // nothing more is written down
        foreach (string name in ownFiles.Concat(Files.List(Files.UserFolder, "*.damaged*")))
            EachHandler.Call(() => Files.Delete(name)); // one that another program holds keeps none of the others

        OwnFolders.Delete();
        Core.Data.ClearAllAndQuit();
    }
}
