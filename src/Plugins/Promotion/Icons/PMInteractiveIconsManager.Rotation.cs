using PM;

// Who shows what, and for how long. Things with small priorities come back sooner.
public sealed partial class PMInteractiveIconsManager
{
    private const string ReportTag = "II";
    private const float HideTime = 0.35f;

    /// <summary>Up to the first one a thing returns by its priority, up to the second it begins anew when all signs have gone.</summary>
    private const int SoonAgain = 3, FirstAgain = 9;

    /// <summary>Failures in a row that are followed by another try, counted from -1.</summary>
    private const int MostFailures = 2;

    /// <summary>All of the list, and those that wait for their turn.</summary>
    private readonly List<string> appIdsByPriority = [], appIds = [];
    private readonly Dictionary<string, int> appIdsPriority = [];

    /// <summary>On the screen now.</summary>
    private readonly HashSet<string> actualUsedAppIds = [];

    /// <summary>Objects of signs that rest, by number; also those that a scene has.</summary>
    private readonly Dictionary<int, SceneObject> interactiveIconObjectsHidden = [];
    private HashSet<string> usedAppIds = [];
    private Vector2 screenResolution = new(Display.Width, Display.Height);
    private int failCounter = -1;
    private float refreshTime = -1;
    private FrameTask? refreshing;

    /// <summary>The window has another size.</summary>
    public static void RepositionIcons() => instance?.RepositionScreenIcons();

    /// <param name="icon">Someone who has room and shows nothing.</param>
    public bool ShowIcon(IInteractiveIcon icon)
    {
        string? refusal = TarvoCameraScript.Instance == null ? "Can't Show Icon, there is no camera"
            : usedIcons.Contains(icon.Id) ? $"Can't Show Icon, {icon.Id} is still in use"
            : null;
        if (refusal != null || !GetNextIconAppId(out string appId))
        {
            PMLogger.Log(refusal ?? "Can't Show Icon, there is no icon to show");
            return false;
        }

        // Before it shows: a failure may come inside the call.
        actualUsedAppIds.Add(appId);
        usedIcons.Add(icon.Id);
        if (icon.Show(appId))
            return true;

        actualUsedAppIds.Remove(appId);
        usedIcons.Remove(icon.Id);
        PutToQueue(appId);
        return false;
    }

    public void HideIcon(IInteractiveIcon icon, float timeToHide)
    {
        if (usedIcons.Contains(icon.Id))
            icon.Hide(timeToHide);
    }

    /// <param name="refreshTime">Seconds until all show something else; 0 or less: never.</param>
    public void SetRefreshTime(float refreshTime)
    {
        this.refreshTime = refreshTime > 0 ? refreshTime : -1;
        if (refreshTime > 0)
            RestartRefreshing();
        else
            StopRefreshing();
    }

    /// <summary>Of things that the player does not have.</summary>
    public int GetAvailableIconsCount() => appIds.Count(appId => !PluginManager.AppIsInstalled(appId));

    /// <summary>For a place: a resting one, or a new one.</summary>
    internal SceneObject GetInteractiveIconObject(int iconId)
    {
        if (TakeResting(iconId) is { } known)
            return known;

        PMLogger.Log($"GetInteractiveIconObject: instantiate template for {iconId}");
        return PMInteractiveIconController.Make(Transform).Object;
    }

    /// <summary>Null: the scene has none of that number.</summary>
    internal SceneObject? GetSceneInteractiveIcon(int iconId)
    {
        if (!interactiveIconObjectsHidden.ContainsKey(iconId))
            FindSceneInteractiveIcons();

        return TakeResting(iconId);
    }

    private SceneObject? TakeResting(int iconId)
    {
        if (!interactiveIconObjectsHidden.Remove(iconId, out var known) || known.Alive() == null)
            return null;

        known.Active = true;
        return known;
    }

    private void FindSceneInteractiveIcons()
    {
        foreach (var found in World.FindAll<PMInteractiveIconController>())
        {
            if (found.sceneIconId >= 0 && !interactiveIconObjectsHidden.TryAdd(found.sceneIconId, found.Object)
                && interactiveIconObjectsHidden[found.sceneIconId] != found.Object)
                PMLogger.LogWarning($"Duplicate icon ID: {found.sceneIconId} - {found.Name}. Change ID.");
        }
    }

    /// <summary>Smaller ones first; of equal ones those with long names.</summary>
    private void PutToQueueByPriority(string appId)
    {
        int own = appIdsPriority[appId];
        int place = appIdsByPriority.FindIndex(entry =>
        {
            int other = appIdsPriority[entry];
            return other > own || other == own
                && (entry.Length < appId.Length || string.Compare(entry, appId, StringComparison.InvariantCulture) < 0);
        });
        appIdsByPriority.Insert(place < 0 ? appIdsByPriority.Count : place, appId);
    }

    private void RefreshQueue()
    {
        PMLogger.Log("RefreshQueue.");
        appIds.Clear();
        appIds.AddRange(appIdsByPriority.Where(appId => !actualUsedAppIds.Contains(appId)));
    }

    /// <summary>What cannot be shown is dropped until the queue is made anew.</summary>
    private bool GetNextIconAppId(out string iconAppId)
    {
        PMLogger.Log($"GetNextIconAppId - appIds: {appIds.Count}, used: {actualUsedAppIds.Count}");
        iconAppId = "";
        while (appIds.Count > 0)
        {
            iconAppId = appIds[0];
            appIds.RemoveAt(0);
            if (!actualUsedAppIds.Contains(iconAppId)
                && PMNewResourceManager.IsReourceExist(PicturePrefix + iconAppId) && !PluginManager.AppIsInstalled(iconAppId))
                return true;
        }

        PMLogger.Log($"GetNextIconAppId - NO APPID: {iconAppId}");
        return false;
    }

    private void PutToQueue(string appId)
    {
        if (!usedAppIds.Contains(appId))
            return;

        int own = appIdsPriority[appId];
        int place = own <= SoonAgain ? appIds.FindIndex(entry => appIdsPriority[entry] > own) : -1;
        appIds.Insert(place < 0 ? appIds.Count : place, appId);
    }

    /// <summary>Nobody has room any more: the next time begins with the most important ones.</summary>
    private void RefreshQueueAfterHidingPanel()
    {
        appIds.RemoveAll(appId => appIdsPriority[appId] <= FirstAgain);
        appIds.InsertRange(0, appIdsByPriority.Where(appId => appIdsPriority[appId] <= FirstAgain && !actualUsedAppIds.Contains(appId)));
    }

    private void ShowNextIdle()
    {
        foreach (var icon in usedIconsDict.Values)
        {
            if (usedIcons.Contains(icon.Id))
                continue;

            ShowIcon(icon);
            return;
        }

        PMLogger.Log(usedIconsDict.Count == 0 ? "GetNextAvailableIcon - no icons available" : "GetNextAvailableIcon - all icons in use");
    }

    private void OnInteractiveIconWasShown(int iconId)
    {
        if (!usedIconsDict.TryGetValue(iconId, out var icon))
            return;

        PMActivityTracker.TrackAppImpression(icon.Appid, PMImpressionType.interactive_icon);
        PMAdTracker.instance?.TrackDisplay(ReportTag, PMAdType.interactive_icon, icon.Appid, "", icon.GetCreative());
        Tell(InteractiveIconWasShownEvent, icon);
    }

    /// <summary>It has hidden; others may show something now, itself among them.</summary>
    private void IconHide(SceneObject? goa, int iconId)
    {
        Hide(goa, iconId, isIconFail: false);
        failCounter = -1;
        ShowNextIdle();
    }

    private void ShowIconFail(SceneObject? goa, int iconId)
    {
        PMLogger.Log($"ShowIconFail: {iconId}");
        Hide(goa, iconId, isIconFail: true);
        if (++failCounter > MostFailures)
            return;

        PMLogger.Log($"FAIL COUNTER IS: {failCounter}", PMLogLevel.HIGHEST);
        ShowNextIdle();
    }

    private void Hide(SceneObject? goa, int iconId, bool isIconFail)
    {
        if (!usedIconsDict.TryGetValue(iconId, out var icon))
        {
            PMLogger.Log($"Can't hide icon: {iconId}, icon not shown.");
            return;
        }

        actualUsedAppIds.Remove(icon.Appid);
        usedIcons.Remove(iconId);
        if (!isIconFail)
        {
            Tell(InteractiveIconWasHiddenEvent, icon);
            PutToQueue(icon.Appid);
        }

        if (unregisteredIcons.Contains(iconId))
            Forget(iconId);

        if (goa.Alive() == null)
            return;

        goa!.Active = false;
        interactiveIconObjectsHidden[iconId] = goa;
    }

    /// <summary>It has led somewhere; the next thing takes its place.</summary>
    private void IconClicked(int iconId)
    {
        if (!usedIconsDict.TryGetValue(iconId, out var icon))
            return;

        PMAdTracker.instance?.TrackClick(ReportTag, PMAdType.interactive_icon, icon.Appid, "", icon.GetCreative());
        PMLogger.Log($"IconClicked: {iconId}");
        RunTask(HideSoon());

        IEnumerator<Wait> HideSoon()
        {
            yield return Wait.EndOfFrame;
            HideIcon(icon, HideTime);
        }
    }

    private void RestartRefreshing()
    {
        StopRefreshing();
        if (usedIcons.Count > 0 && refreshTime > 0)
            refreshing = RunTask(RefreshIcons());
    }

    private void StopRefreshing() => refreshing?.Stop();

    private IEnumerator<Wait> RefreshIcons()
    {
        for (double last = Clock.RealNow; usedIcons.Count > 0;)
        {
            yield return Wait.EndOfFrame;
            if (Clock.RealNow - last < refreshTime)
                continue;

            last = Clock.RealNow;
            foreach (int id in usedIcons.ToArray())
                usedIconsDict.GetValueOrDefault(id)?.Hide(HideTime);
        }
    }

    private void ShowIconsAgain()
    {
        foreach (var icon in usedIconsDict.Values.ToArray())
            ShowIcon(icon);

        RestartRefreshing();
    }

    /// <summary>There is a new list.</summary>
    private IEnumerator<Wait> ReloadAll()
    {
        yield return Wait.EndOfFrame;
        foreach (var icon in usedIconsDict.Values.ToArray())
        {
            if (usedIcons.Contains(icon.Id))
                icon.Hide(0);
            else
                ShowIcon(icon);
        }
    }

    /// <summary>Signs that went with their scene are forgotten. Those in windows that are kept stay.</summary>
    private void RefreshCollectionsAfterSceneChange(Scene scene)
    {
        PMLogger.Log($"SceneWasLoaded: {Scenes.Active.Name}");
        if (!initialized)
            return;

        foreach (var (id, icon) in usedIconsDict.Where(pair => !pair.Value.IconObjectExists() && (usedIcons.Contains(pair.Key) || pair.Value.IsSceneIcon)).ToArray())
        {
            PMLogger.Log($"Removing icon: {id}");
            actualUsedAppIds.Remove(icon.Appid);
            usedIcons.Remove(id);
            Forget(id);
        }

        foreach (int id in interactiveIconObjectsHidden.Where(pair => pair.Value.Alive() == null).Select(pair => pair.Key).ToArray())
            interactiveIconObjectsHidden.Remove(id);

        RefreshQueue();
    }

    private void RepositionScreenIcons()
    {
        PMLogger.Log("RepositionScreenIcons");
        var icons = usedIconsDict.ToArray();
        usedIconsDict.Clear();
        foreach (var (former, icon) in icons)
        {
            bool isShown = usedIcons.Remove(former);
            if (!icon.IsSceneIcon)
                icon.RepositionIcon(screenResolution);

            if (usedIconsDict.TryAdd(icon.Id, icon))
            {
                if (isShown)
                    usedIcons.Add(icon.Id);

                continue;
            }

            // Two places have become one: the second goes.
            Unfollow(icon);
            actualUsedAppIds.Remove(icon.Appid);
            icon.Hide(0);
        }

        screenResolution = new Vector2(Display.Width, Display.Height);
    }
}
