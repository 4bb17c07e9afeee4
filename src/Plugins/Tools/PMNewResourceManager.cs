using Kerbline.Engine.Drawing;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// Pictures and texts by tag, wherever they come from. Every result is told to every listener, perhaps inside the call: subscribe first,
/// compare the tag, and give back each one that you were told of.
/// </summary>
public static class PMNewResourceManager
{
    private const int MostBytes = 8 << 20;

    private sealed record Source(PMNResourceType Type, string? Path, string? Url);

    private sealed class Loaded(object content)
    {
        public object Content => content;

        public int Uses { get; set; } = 1;
    }

    public static event AdAction<object, string>? ResourceLoadedEvent { add => loadedEvent.Value += value; remove => loadedEvent.Value -= value; }

    public static event AdActionString? FailToLoadResourceEvent { add => failedEvent.Value += value; remove => failedEvent.Value -= value; }

    /// <summary>It is known, fetched or not.</summary>
    public static bool IsReourceExist(string tag) => sources.Value.ContainsKey(tag);

    public static void AddResourceFromPackage(PMNResourceType type, string tag, string resourcePath) =>
        Add(tag, new Source(type, resourcePath, null));

    /// <summary>Fetched when somebody asks for it.</summary>
    public static void AddResourceFromInternet(PMNResourceType type, string tag, string url, bool reloadIfExist)
    {
        if (reloadIfExist || !IsReourceExist(tag))
            Add(tag, new Source(type, null, url));
    }

    /// <param name="useFIFO">False: before all others that wait.</param>
    public static void LoadResource(string tag, bool useFIFO)
    {
        if (loaded.Value.TryGetValue(tag, out var known))
        {
            known.Uses++;
            EachHandler.Call(loadedEvent.Value, handler => handler(known.Content, tag));
        }
        else if (sources.Value.GetValueOrDefault(tag) is not { } source)
        {
            Fail(tag);
        }
        else if (source.Url == null)
        {
            Keep(tag, source.Type == PMNResourceType.texture ? Assets.Load<Picture>(source.Path!) : Assets.Text(source.Path!));
        }
        else
        {
            Web.Send(new WebRequest(source.Url) { SizeLimit = MostBytes }).Done += call =>
            {
                var answer = ((WebCall)call).Result;
                Keep(tag, call.Error != null ? null : source.Type == PMNResourceType.texture ? Picture.Decode(answer!.Body) : answer!.Text);
            };
        }
    }

    /// <summary>One use less; the last one frees it.</summary>
    public static void ReleaseResource(string tag)
    {
        if (loaded.Value.TryGetValue(tag, out var known) && --known.Uses == 0)
            loaded.Value.Remove(tag);
    }

    /// <summary>Refused while somebody uses one of this tag.</summary>
    private static void Add(string tag, Source source)
    {
        if (loaded.Value.ContainsKey(tag))
            PMLogger.Log($"PMNewResourcesManager RESOURCE {tag} IS IN USE, ADDING RESOURCE IMPOSSIBLE");
        else
            sources.Value[tag] = source;
    }

    private static void Keep(string tag, object? content)
    {
        if (content == null)
        {
            Fail(tag);
            return;
        }

        loaded.Value[tag] = new Loaded(content);
        EachHandler.Call(loadedEvent.Value, handler => handler(content, tag));
    }

    private static void Fail(string tag) => EachHandler.Call(failedEvent.Value, handler => handler(tag));

    private static readonly PerRun<Dictionary<string, Source>> sources = new(() => []);
    private static readonly PerRun<Dictionary<string, Loaded>> loaded = new(() => []);
    private static readonly PerRun<AdAction<object, string>?> loadedEvent = new();
    private static readonly PerRun<AdActionString?> failedEvent = new();
}

public enum PMNResourceType
{
    texture = 0,
    text_asset = 1,
    mesh = 2,
}
