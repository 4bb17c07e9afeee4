/// <summary>What the window "More games" offers: things with small pictures, and some with wide ones. The list of signs fills both.</summary>
public static class PMMGAppList
{
    /// <summary>Before the id, in the tags of pictures.</summary>
    public const string II_PREFIX = "PMII_", IB_PREFIX = "PMMGB_";

    public static IReadOnlyList<PMMGAppInfo> mgAppList => apps.Value;

    public static IReadOnlyList<PMMGAppInfo> mgBannerList => banners.Value;

    public static void ClearMGAppList()
    {
        apps.Value.Clear();
        banners.Value.Clear();
    }

    public static void AddMGApp(string appid, int priority, string title, string text, float rating) =>
        apps.Value.Add(new PMMGAppInfo(appid, priority, title, text, rating, II_PREFIX));

    public static void AddMGBanner(string appid, int priority, float rating) =>
        banners.Value.Add(new PMMGAppInfo(appid, priority, "", "", rating, IB_PREFIX));

    private static readonly PerRun<List<PMMGAppInfo>> apps = new(() => []);
    private static readonly PerRun<List<PMMGAppInfo>> banners = new(() => []);
}

/// <param name="appId">What it is.</param>
/// <param name="priority">Smaller ones first.</param>
/// <param name="title">Its name, as a text or the key of one.</param>
/// <param name="text">A line about it.</param>
/// <param name="rating">Stars, 0 to 5.</param>
/// <param name="prefix">Of its picture's tag.</param>
public sealed class PMMGAppInfo(string appId, int priority, string title, string text, float rating, string prefix)
{
    public string appId { get; } = appId;

    public int priority { get; private set; } = priority;

    public string title { get; } = title;

    public string text { get; } = text;

    public float rating { get; } = rating;

    /// <summary>Tag of its picture.</summary>
    public string iconInResources { get; } = prefix + appId;

    public void SetPriority(int priority) => this.priority = priority;
}
