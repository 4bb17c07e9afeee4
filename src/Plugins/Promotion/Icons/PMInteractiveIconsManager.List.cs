using System.Security.Cryptography;
using System.Text;
using PM;

// What can be shown: a list of lines, packaged, kept from the last time, or fetched.
public sealed partial class PMInteractiveIconsManager
{
    public const string PicturePrefix = PMMGAppList.II_PREFIX;

    private const string ListFileKey = "PM_INTERACTIVE_ICONS_FILE";
    private const int LargeScreen = 1500, MostBytes = 1 << 20;

    private readonly Dictionary<string, int> alternativesCount = [];

    /// <summary>A list that may be shown was read; the packaged one alone only makes pictures known.</summary>
    private bool haveConfig;

    /// <summary>How many other pictures there are for the same thing.</summary>
    public static int GetAlternativesCount(string appId) => instance?.alternativesCount.GetValueOrDefault(appId) ?? 0;

    /// <summary>The packaged one.</summary>
    public void LoadIconsList(string resourcesPath, string iconList)
    {
        PMLogger.LogWarning(scriptName + "FOR NOW LOAD ONLY ICONS FROM RESOURCES, BUT THIS NEED TO CHANGE");
        if (Assets.Text($"{resourcesPath}/{iconList}") is { } list)
            ParseInteractiveIconsCSV(list, fromPackage: true);
    }

    /// <param name="iconList">Its address.</param>
    public void LoadRemoteIconsList(string iconList)
    {
        PMLogger.Log($"LoadRemoteIconsList: {iconList}");
        RunTask(GetIconsList(iconList));
        if (PluginManager.GetRemoteParameter("PM_INTERACTIVE_ICONS_LIMIT").WholeNumber() is { } limit)
            limitOfInteractiveIcons = limit;
    }

    /// <summary>The only file among the addresses.</summary>
    private static string KeptList => "file://" + Prefs.GetText(ListFileKey);

    private static bool IsLargeScreen => Display.Width > LargeScreen || Display.Height > LargeScreen;

    private IEnumerator<Wait> GetIconsList(string place)
    {
        string address = AddressWith.Language(place);
        PMLogger.Log($"GetIconsList: {address}");
        var call = Web.Send(new WebRequest(address) { SizeLimit = MostBytes, MayBeFile = place == KeptList });
        yield return call;
        if (call.Error != null)
        {
            Log.Warning($"WARNING problem with connections to get interactive icons list from: {address}");
            yield break;
        }

        // One that is the same as before is read once in a run.
        bool isNew = place.StartsWith("http", StringComparison.OrdinalIgnoreCase)
            && PluginManager.IsFunctionalityEnable(PMFunctionality.interactive_icons) && Keep(place, call.Result!.Body);
        if (isNew || !haveConfig)
            ParseInteractiveIconsCSV(call.Result!.Text, fromPackage: false);
    }

    /// <summary>For the next start. Tells whether it differs from what was kept.</summary>
    private static bool Keep(string address, byte[] list)
    {
        string name = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address)))[..24];
        string file = Path.Combine(XmlLoader.GetXmlDirectoryPath(), name);
        try
        {
            if (Files.Read(file) is { } former && former.AsSpan().SequenceEqual(list))
                return false;

            Files.Write(file, list);
            Prefs.Set(ListFileKey, file);
        }
        catch (IOException error)
        {
            Log.Warning($"The list of signs is not kept: {error.Message}");
        }

        return true;
    }

    private void ParseInteractiveIconsCSV(string csv, bool fromPackage)
    {
        PMMGAppList.ClearMGAppList();
        appIdsByPriority.Clear();
        alternativesCount.Clear();
        var seen = new HashSet<string>();
        foreach (string line in csv.SplitWithoutEmpty('\n'))
        {
            string[] fields = CutLine(line);
            if (fields is [var banner, var wide, var upright, _, "b", ..])
                AddBanner(banner, PMUtils.IsLandscape ? wide : upright, fields);
            else if (fields.Length > 4)
                AddIcon(fields, fromPackage, seen);
            else if (fields is [var app, var small, var large, var version])
                AddAlternative(app, IsLargeScreen ? large : small, version.WholeNumber() ?? 0);
        }

        if (fromPackage)
            return;

        usedAppIds = seen;
        RefreshQueue();
        if (haveConfig)
        {
            if (usedIconsDict.Count > 0)
                RunTask(ReloadAll());

            return;
        }

        haveConfig = true;
        ShowIconsAgain();
    }

    /// <summary>Between commas, at most eight. What stands behind the last comma does not count.</summary>
    public static string[] CutLine(string line)
    {
        const int most = 8;
        var fields = new List<string>();
        var field = new StringBuilder();
        bool isQuoted = false;
        foreach (char sign in line)
        {
            if (sign == '"')
                isQuoted = !isQuoted;

            if (sign != ',' || isQuoted)
            {
                field.Append(sign);
                continue;
            }

            string text = field.ToString();
            fields.Add(!text.StartsWith('"') ? text : text.Length < 2 ? "" : text[1..^1]);
            field.Clear();
            if (fields.Count == most)
                break;
        }

        return [.. fields];
    }

    private static void AddBanner(string appId, string address, string[] fields)
    {
        string tag = PMMGAppList.IB_PREFIX + appId;
        if (!PMNewResourceManager.IsReourceExist(tag))
            PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, tag, address, reloadIfExist: false);

        Prefs.Set(tag, 0);
        PMMGAppList.AddMGBanner(appId, fields[3].WholeNumber() ?? 0, fields.ElementAtOrDefault(5).Number() ?? 0);
    }

    private void AddIcon(string[] fields, bool fromPackage, HashSet<string> seen)
    {
        string appId = fields[0], place = IsLargeScreen ? fields[2] : fields[1], tag = PicturePrefix + appId;
        if (!fromPackage)
        {
            AddPicture(tag, place, fields[3].WholeNumber() ?? 0);
        }
        else if (!PMNewResourceManager.IsReourceExist(tag))
        {
            PMNewResourceManager.AddResourceFromPackage(PMNResourceType.texture, tag, place);
            Prefs.Set(tag + "_V", 0);
        }

        int priority = fields[4].WholeNumber() ?? 0;
        appIdsPriority[appId] = priority;
        if (seen.Add(appId))
            PutToQueueByPriority(appId);

        if (fields.Length > 6)
            PMMGAppList.AddMGApp(appId, priority, fields[5], fields[6], fields.ElementAtOrDefault(7).Number() ?? 0);
    }

    private void AddAlternative(string appId, string address, int version)
    {
        int number = alternativesCount.GetValueOrDefault(appId);
        alternativesCount[appId] = number + 1;
        AddPicture($"{PicturePrefix}{appId}_{number}", address, version);
    }

    /// <summary>Fetched when somebody needs it; again when there is a newer one.</summary>
    private static void AddPicture(string tag, string address, int version)
    {
        bool isNewer = Prefs.GetInt(tag + "_V", version) < version;
        if (isNewer || !PMNewResourceManager.IsReourceExist(tag))
            PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, tag, address, reloadIfExist: isNewer);

        Prefs.Set(tag + "_V", version);
    }
}
