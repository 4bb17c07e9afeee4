using System.Globalization;
using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// Pictures by tag, wherever they come from; what was fetched once lies in the player's folder and is there at the next start. Every result is
/// told to every listener, perhaps inside the call: subscribe first, compare the tag, and give back each one that you were told of.
/// </summary>
public sealed class PMNewResourceManager : Behaviour
{
    private const string Folder = "PMResources", IndexFile = Folder + "/resourcesInfo", Version = "version 2";
    private const int MostBytes = 8 << 20, LongestName = 100;

    /// <summary>Frames after which what has failed is tried again, when everything is fetched ahead.</summary>
    private const int WAIT_BEFORE_NEXT_CACHE = 20000;

    private readonly Dictionary<string, PMResource> resources = [];

    /// <summary>Waiting to be fetched, fewer failures first.</summary>
    private readonly List<string> cachingQueue = [];
    private readonly Dictionary<string, int> numberOfTry = [];

    /// <summary>How many wait for each. All of them hear its one answer, and each gives it back.</summary>
    private readonly Dictionary<string, int> loadingByDemand = [];
    private readonly Dictionary<string, Loaded> loadedResources = [];

    /// <summary>Nothing is fetched before somebody asks for it.</summary>
    private bool cacheOnlyOnDemand = true;
    private string? downloadingResource;
    private int frameCounter;
    private bool isWriting;

    private enum PMNResourcePlace
    {
        package_resource = 0,
        normal_file = 1,
        url = 2,
    }

    public static event AdAction<object, string>? ResourceLoadedEvent { add => loadedEvent.Value += value; remove => loadedEvent.Value -= value; }

    public static event AdActionString? FailToLoadResourceEvent { add => failedEvent.Value += value; remove => failedEvent.Value -= value; }

    /// <summary>Writing false fetches everything ahead.</summary>
    public static bool ChacheOnlyOnDemand
    {
        get => Instance.cacheOnlyOnDemand;
        set
        {
            Instance.cacheOnlyOnDemand = value;
            if (!value)
                Instance.DownloadNextResource();
        }
    }

    /// <summary>It is known, fetched or not.</summary>
    public static bool IsReourceExist(string tag) => Instance.resources.ContainsKey(tag);

    public static bool IsResourceLoaded(string tag) => Instance.loadedResources.ContainsKey(tag);

    public static void AddResourceFromPackage(PMNResourceType type, string tag, string resourcePath) =>
        Instance.Add(tag, new PMResource(type, PMNResourcePlace.package_resource, resourcePath));

    /// <summary>Fetched when somebody asks for it. What the program itself would answer is packaged, and taken from there.</summary>
    /// <param name="reloadIfExist">Also when it lies in the player's folder already.</param>
    public static void AddResourceFromInternet(PMNResourceType type, string tag, string url, bool reloadIfExist)
    {
        if (OwnPromotion.ResourceAt(url) is { } path)
            AddResourceFromPackage(type, tag, path);
        else
            Instance.AddFromInternet(new PMResource(type, PMNResourcePlace.url, url), tag, reloadIfExist);
    }

    /// <summary>Kept in the player's folder. The picture stays the caller's.</summary>
    public static void AddResourceAsObject(PMNResourceType type, string tag, object content)
    {
        if (content is Picture picture)
            Instance.Store(tag, type, picture.ToPng());
        else
            PMLogger.Log($"PMNewResourcesManager RESOURCE {tag} HAVE TYPE THAT IS NOT RECOGINZED, PM WILL NOT ADD THIS RESOURCE");
    }

    public static void DeleteResource(string tag)
    {
        if (!IsReourceExist(tag))
            PMLogger.Log($"PMNewResourcesManager RESOURCE {tag} IS NOT EXIST, DELETING RESOURCE IMPOSSIBLE");
        else if (Instance.IsInUse(tag))
            PMLogger.Log($"PMNewResourcesManager RESOURCE {tag} IS IN USE, DELETING RESOURCE IMPOSSIBLE");
        else
            Instance.Delete(tag);
    }

    /// <summary>Answered by one of the two events.</summary>
    /// <param name="useFIFO">False: before all others that wait.</param>
    public static void LoadResource(string tag, bool useFIFO) => Instance.Load(tag, useFIFO);

    /// <summary>What can be had at once, without an event. One use more.</summary>
    public static bool TryGetLoadedResource(string tag, out object? content)
    {
        var manager = Instance;
        if (manager.loadedResources.TryGetValue(tag, out var known))
            known.Uses++;
        else if (manager.resources.GetValueOrDefault(tag) is { Place: PMNResourcePlace.package_resource } source && FromPackage(source) is { } found)
            manager.loadedResources[tag] = new Loaded(found, isOwn: false);

        content = manager.loadedResources.GetValueOrDefault(tag)?.Content;
        return content != null;
    }

    /// <summary>One use less; the last one frees it.</summary>
    public static void ReleaseResource(string tag)
    {
        var loaded = Instance.loadedResources;
        if (!loaded.TryGetValue(tag, out var known) || --known.Uses > 0)
            return;

        loaded.Remove(tag);
        known.Free();
    }

    protected override void Created() => ReadIndex();

    protected override void Frame()
    {
        if (++frameCounter <= WAIT_BEFORE_NEXT_CACHE)
            return;

        frameCounter = 0;
        if (!cacheOnlyOnDemand && !PluginManager.GetRemoteParameter("PMNRM_AUTOMATIC_CACHE").Equals("FALSE", StringComparison.OrdinalIgnoreCase))
            DownloadNextResource();
    }

    private static PMNewResourceManager Instance
    {
        get
        {
            if (live.Value.Alive() is { } known)
                return known;

            var root = new SceneObject(nameof(PMNewResourceManager));
            World.KeepAcrossLoads(root);
            return live.Value = root.Add<PMNewResourceManager>();
        }
    }

    private static object? FromPackage(PMResource source) =>
        source.Type == PMNResourceType.texture ? Assets.Load<Picture>(source.Path) : Assets.Text(source.Path);

    /// <summary>Tags come from lists of others: only plain ones name a file.</summary>
    private static string FileOf(string tag) =>
        Folder + "/" + (tag.Length <= LongestName && tag.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '.' or '-' or '_') && !tag.StartsWith('.')
            ? tag
            : Convert.ToHexStringLower(System.Security.Cryptography.SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(tag)))[..32]);

    private bool IsInUse(string tag) => loadedResources.ContainsKey(tag) && tag != downloadingResource;

    private bool IsRefused(string tag)
    {
        if (!IsInUse(tag))
            return false;

        PMLogger.Log($"PMNewResourcesManager RESOURCE {tag} IS IN USE, ADDING RESOURCE IMPOSSIBLE");
        return true;
    }

    private void AddFromInternet(PMResource source, string tag, bool reloadIfExist)
    {
        if (!reloadIfExist && resources.GetValueOrDefault(tag) is { Place: PMNResourcePlace.normal_file } known && Files.Exists(known.Path))
        {
            PMLogger.Log($"PMNewResourcesManager RESOURCE {tag} IS EXIST AND NO NEED TO DOWNLOAD HIM AGAIN");
            return;
        }

        if (!Add(tag, source))
            return;

        AddToCachingQueue(tag, 0);
        if (!cacheOnlyOnDemand)
            DownloadNextResource();
    }

    private bool Add(string tag, PMResource source)
    {
        if (IsRefused(tag))
            return false;

        if (resources.GetValueOrDefault(tag) == source)
            return true; // as at each start

        if (resources.ContainsKey(tag))
            Delete(tag);

        resources[tag] = source;
        WriteIndex();
        return true;
    }

    private void Store(string tag, PMNResourceType type, byte[] file)
    {
        if (IsRefused(tag))
            return;

        string path = FileOf(tag);
        try
        {
            Files.Write(path, file);
        }
        catch (IOException error)
        {
            Log.Warning($"A fetched picture is not kept: {error.Message}");
            return;
        }

        cachingQueue.Remove(tag);
        numberOfTry.Remove(tag);
        resources[tag] = new PMResource(type, PMNResourcePlace.normal_file, path);
        WriteIndex();
    }

    private void Delete(string tag)
    {
        if (!resources.Remove(tag, out var source))
            return;

        if (source.Place == PMNResourcePlace.normal_file)
            Files.Delete(source.Path);

        cachingQueue.Remove(tag);
        numberOfTry.Remove(tag);
        WriteIndex();
    }

    private void Load(string tag, bool useFIFO)
    {
        PMLogger.Log($"LoadResource: {tag}");
        if (loadedResources.TryGetValue(tag, out var known))
        {
            known.Uses++;
            Tell(tag, known.Content);
            return;
        }

        if (!resources.TryGetValue(tag, out var source))
        {
            PMLogger.Log($"DON'T HAVE RESOURCE: {tag}");
            Fail(tag);
        }
        else if (source.Place == PMNResourcePlace.package_resource)
        {
            if (IOwnThings.Current?.Prepare(source.Path) is not { } preparation)
                Keep(tag, FromPackage(source), isOwn: false);
            else if (IsFirstWaiting(tag))
                RunTask(LoadPrepared(tag, source, preparation));
        }
        else if (source.Type != PMNResourceType.texture)
        {
            PMLogger.Log($"PMNewResourceManager CAN'T LOAD RESOURCE {tag}");
            Fail(tag);
        }
        else if (source.Place == PMNResourcePlace.normal_file)
        {
            if (IsFirstWaiting(tag))
                RunTask(LoadTextureFromFile(tag, source.Path));
        }
        else
        {
            IsFirstWaiting(tag);
            Prefer(tag, useFIFO);
            DownloadNextResource();
        }
    }

    /// <summary>One more waits for it. False: it is on its way already.</summary>
    private bool IsFirstWaiting(string tag) => (loadingByDemand[tag] = loadingByDemand.GetValueOrDefault(tag) + 1) == 1;

    private IEnumerator<Wait> LoadPrepared(string tag, PMResource source, Operation preparation)
    {
        yield return preparation;
        Keep(tag, FromPackage(source), isOwn: false);
    }

    private IEnumerator<Wait> LoadTextureFromFile(string tag, string path)
    {
        var reading = Files.ReadLater(path);
        yield return reading;
        var picture = reading.Error == null && reading.Result != null ? Picture.Decode(reading.Result) : null;
        if (picture == null && resources.Remove(tag))
            WriteIndex(); // whoever names its address next fetches it anew

        Keep(tag, picture, isOwn: true);
    }

    /// <summary>Behind those that others wait for, or before them.</summary>
    private void Prefer(string tag, bool useFIFO)
    {
        cachingQueue.Remove(tag);
        int place = useFIFO ? cachingQueue.FindIndex(waiting => !loadingByDemand.ContainsKey(waiting)) : 0;
        cachingQueue.Insert(place < 0 ? cachingQueue.Count : place, tag);
        numberOfTry[tag] = 0;
    }

    private void AddToCachingQueue(string tag, int tryCount)
    {
        if (resources.GetValueOrDefault(tag) is not { Type: PMNResourceType.texture })
        {
            PMLogger.Log($"PMNewResourcesManager RESOURCE {tag} HAVE TYPE NOT SUPPORTED TO DOWNLOAD");
            return;
        }

        cachingQueue.Remove(tag);
        int place = cachingQueue.FindLastIndex(waiting => numberOfTry.GetValueOrDefault(waiting) <= tryCount) + 1;
        cachingQueue.Insert(place, tag);
        numberOfTry[tag] = tryCount;
    }

    private void DownloadNextResource()
    {
        if (downloadingResource != null || cachingQueue.Count == 0)
            return;

        string tag = cachingQueue[0];
        cachingQueue.RemoveAt(0);
        numberOfTry.Remove(tag, out int tryCount);
        downloadingResource = tag;
        RunTask(DownloadResource(tag, resources[tag], tryCount));
    }

    private IEnumerator<Wait> DownloadResource(string tag, PMResource source, int tryCount)
    {
        PMLogger.Log($"PMNewResourcesManager START DOWNLOAD RESOURCE {tag}");
        var call = Web.Send(new WebRequest(source.Path) { SizeLimit = MostBytes });
        yield return call;
        var picture = call.Error == null ? Picture.Decode(call.Result!.Body) : null;
        bool isAwaited = loadingByDemand.ContainsKey(tag);
        if (picture != null)
        {
            // While it was on its way somebody may have named another place for it.
            if (resources.GetValueOrDefault(tag) == source)
                Store(tag, source.Type, call.Result!.Body);

            downloadingResource = null;
            PMLogger.Log($"ResourceDownloadComplete: {tag} - {source.Path}");
            if (isAwaited)
                Keep(tag, picture, isOwn: true);
            else
                World.Destroy(picture);
        }
        else
        {
            downloadingResource = null;
            PMLogger.LogWarning($"PMNewResourcesManager WARNING DOWNLOAD RESOURCE {tag}");
            if (isAwaited)
                Fail(tag);

            if (resources.GetValueOrDefault(tag) == source)
                AddToCachingQueue(tag, tryCount + 1);
        }

        // What has failed before waits for the next round.
        if (cachingQueue.Count > 0 && (loadingByDemand.ContainsKey(cachingQueue[0]) || !cacheOnlyOnDemand && numberOfTry.GetValueOrDefault(cachingQueue[0]) == 0))
            DownloadNextResource();
    }

    private void Keep(string tag, object? content, bool isOwn)
    {
        if (content == null)
        {
            Fail(tag);
            return;
        }

        var loaded = new Loaded(content, isOwn);
        if (loadingByDemand.Remove(tag, out int waiting))
            loaded.Uses = waiting;

        loadedResources[tag] = loaded;
        Tell(tag, content);
    }

    private static void Tell(string tag, object content) => EachHandler.Call(loadedEvent.Value, handler => handler(content, tag));

    private void Fail(string tag)
    {
        loadingByDemand.Remove(tag);
        EachHandler.Call(failedEvent.Value, handler => handler(tag));
    }

    /// <summary>One that cannot be read is as good as none: everything can be fetched again.</summary>
    private void ReadIndex()
    {
        string? index = null;
        try
        {
            index = Files.ReadText(IndexFile);
        }
        catch (IOException error)
        {
            Log.WarningFormat("The list of fetched pictures cannot be read: {0}", error.Message);
        }

        if (index == null)
            return;

        string[] lines = index.Split('\n');
        cacheOnlyOnDemand = lines[0].StartsWith('1');
        if (lines.ElementAtOrDefault(1) != Version)
            return;

        for (int line = 3; line + 3 < lines.Length; line += 4)
        {
            if (!Enum.TryParse(lines[line + 1], out PMNResourceType type) || !Enum.TryParse(lines[line + 2], out PMNResourcePlace place))
            {
                Log.Warning("The list of fetched pictures is damaged.");
                resources.Clear();
                return;
            }

            resources[lines[line]] = new PMResource(type, place, lines[line + 3]);
        }

        foreach (var (tag, source) in resources)
        {
            if (source.Place == PMNResourcePlace.url)
                AddToCachingQueue(tag, 0);
        }

        if (!cacheOnlyOnDemand)
            DownloadNextResource();
    }

    /// <summary>Once for all changes of a frame.</summary>
    private void WriteIndex()
    {
        if (isWriting)
            return;

        isWriting = true;
        RunTask(Write());

        IEnumerator<Wait> Write()
        {
            yield return Wait.EndOfFrame;
            isWriting = false;
            var lines = new List<string> { cacheOnlyOnDemand ? "1" : "0", Version, resources.Count.ToString(CultureInfo.InvariantCulture) };
            foreach (var (tag, source) in resources.Where(pair => !(pair.Key + pair.Value.Path).Contains('\n')))
                lines.AddRange([tag, $"{(int)source.Type}", $"{(int)source.Place}", source.Path]);

            Files.WriteLater(IndexFile, System.Text.Encoding.UTF8.GetBytes(string.Join('\n', lines) + "\n"));
        }
    }

    private sealed record PMResource(PMNResourceType Type, PMNResourcePlace Place, string Path);

    private sealed class Loaded(object content, bool isOwn)
    {
        public object Content => content;

        public int Uses { get; set; } = 1;

        /// <summary>What is packaged stays for others.</summary>
        public void Free()
        {
            if (isOwn)
                World.Destroy(content as Picture);
        }
    }

    private static readonly PerRun<PMNewResourceManager?> live = new();
    private static readonly PerRun<AdAction<object, string>?> loadedEvent = new();
    private static readonly PerRun<AdActionString?> failedEvent = new();
}

public enum PMNResourceType
{
    texture = 0,
    text_asset = 1,
    mesh = 2,
}
