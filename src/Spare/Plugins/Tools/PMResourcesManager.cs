using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// Pictures by tag for as long as the program runs, in two tables. Nothing is counted: whoever loads one clears it. What must outlive the
/// program, or is shared, belongs to <see cref="PMNewResourceManager"/>.
/// </summary>
public static class PMResourcesManager
{
    private const int MostBytes = 8 << 20;

    public static event ResourceLoaded? PMResorcesLoadedEvent { add => loaded.Value += value; remove => loaded.Value -= value; }

    public static event ResourceLoaded? FailToLoadUrlPMResourceEvent { add => urlFailed.Value += value; remove => urlFailed.Value -= value; }

    public static event ResourceLoaded? FailToLoadPMResourceEvent { add => pathFailed.Value += value; remove => pathFailed.Value -= value; }

    public static Picture? GetResource(string tag) => GetResource(PMResourceType.resources, tag);

    public static Picture? GetResource(PMResourceType type, string tag) => Table(type)?.GetValueOrDefault(tag).Picture;

    public static bool HaveResource(string tag) => HaveResource(PMResourceType.resources, tag);

    public static bool HaveResource(PMResourceType type, string tag) => Table(type)?.ContainsKey(tag) == true;

    public static void ClearResource(string tag) => ClearResource(PMResourceType.resources, tag);

    public static void ClearResource(PMResourceType type, string tag)
    {
        if (Table(type) is { } table && table.Remove(tag, out var known) && known.IsOwn)
            World.Destroy(known.Picture);
    }

    public static void ClearResources()
    {
        ClearResources(PMResourceType.bubbles);
        ClearResources(PMResourceType.resources);
    }

    public static void ClearResources(PMResourceType type)
    {
        foreach (string tag in Table(type)?.Keys.ToArray() ?? [])
            ClearResource(type, tag);
    }

    public static void TryLoadResourceFromUrl(string tag, string url) => TryLoadResourceFromUrl(PMResourceType.resources, tag, url);

    /// <summary>Answered by one of the events, inside the call when it is there already.</summary>
    public static void TryLoadResourceFromUrl(PMResourceType type, string tag, string url)
    {
        if (HaveResource(type, tag))
        {
            Tell(loaded.Value, type, tag);
            return;
        }

        PMLogger.Log($"DOwnload icon={url}");
        Web.Send(new WebRequest(url) { SizeLimit = MostBytes }).Done += call =>
        {
            var picture = call.Error == null ? Picture.Decode(((WebCall)call).Result!.Body) : null;
            if (picture == null)
                Log.Warning("WARNING PMResourcesManager : problem with connections");
            else if (Table(type)?.TryAdd(tag, (picture, true)) != true)
                World.Destroy(picture); // somebody else was quicker

            Tell(picture == null ? urlFailed.Value : loaded.Value, type, tag);
        };
    }

    public static void TryLoadResourceFromPath(string tag, string path) => TryLoadResourceFromPath(PMResourceType.resources, tag, path);

    /// <summary>Packaged ones stay when they are cleared: others may use them.</summary>
    public static void TryLoadResourceFromPath(PMResourceType type, string tag, string path)
    {
        if (!HaveResource(type, tag) && Assets.Load<Picture>(path) is { } picture)
            Table(type)?.Add(tag, (picture, false));

        Tell(HaveResource(type, tag) ? loaded.Value : pathFailed.Value, type, tag);
    }

    private static Dictionary<string, (Picture Picture, bool IsOwn)>? Table(PMResourceType type) => type switch
    {
        PMResourceType.bubbles => bubbleIcons.Value,
        PMResourceType.resources => resources.Value,
        _ => null
    };

    private static void Tell(ResourceLoaded? handlers, PMResourceType type, string tag) => EachHandler.Call(handlers, handler => handler(type, tag));

    private static readonly PerRun<Dictionary<string, (Picture Picture, bool IsOwn)>> bubbleIcons = new(() => []);
    private static readonly PerRun<Dictionary<string, (Picture Picture, bool IsOwn)>> resources = new(() => []);
    private static readonly PerRun<ResourceLoaded?> loaded = new();
    private static readonly PerRun<ResourceLoaded?> urlFailed = new();
    private static readonly PerRun<ResourceLoaded?> pathFailed = new();
}

public delegate void ResourceLoaded(PMResourceType type, string tag);

public enum PMResourceType
{
    bubbles = 0,
    resources = 1,
}
