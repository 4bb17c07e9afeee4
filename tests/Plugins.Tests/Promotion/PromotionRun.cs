using System.Text;
using Kerbline.Engine.Drawing;
using PM;

namespace Kerbline.Plugins.Tests.Promotion;

/// <summary>The outside layer with lists that a test writes. Every picture that a list names exists, unless its name says "missing".</summary>
internal sealed class PromotionRun : IDisposable, IOwnThings
{
    public const string Service = "http://lists.invalid/";

    private const string config = "{ 'modulesFacade': { 'modulesConfig': { 'pluginsModuleType': 'PM.CoreModule.Plugins' } } }";

    private readonly FrameworkRun run;
    private readonly byte[] picture;

    public PromotionRun(string? userFolder = null)
    {
        run = new FrameworkRun(config, userFolder, typeof(PM.CoreModule.Plugins));
        picture = Picture.Paint(16, 9, _ => { }).ToPng();
        Web.AnswerLocally("lists.invalid", Answer);
        IOwnThings.Current = this;
        _ = PluginManager.Instance;
        Set("ENABLE_ICONS", "TRUE");
        Set("PM_CP_START_ON", "FALSE");
    }

    public Dictionary<string, string> Lists { get; } = [];

    /// <summary>Paths without their questions.</summary>
    public List<string> Calls { get; } = [];

    public HashSet<string> Owned { get; } = [];

    public List<string> Opened { get; } = [];

    public void Set(string key, string value) => PlatformPluginManager.instance!.UpdateConfiguration(new Dictionary<string, object> { [key] = value });

    /// <summary>The player puts the game aside, or takes it back.</summary>
    public void Minimize(bool isAway)
    {
        run.Host.Input.Minimize(isAway);
        Step();
    }

    public void Step(float seconds = 0.1f) => run.Host.StepSeconds(seconds);

    public bool StepUntil(Func<bool> condition) => run.Host.StepUntil(condition, limit: 5);

    public void Dispose() => run.Dispose();

    bool IOwnThings.Knows(string id) => id != "kerbline";

    bool IOwnThings.IsOwned(string id) => Owned.Contains(id);

    IReadOnlyList<string> IOwnThings.Missing => [];

    bool IOwnThings.AreWelcome => true;

    bool IOwnThings.IsMenuOpen => true;

    bool IOwnThings.Open(string id)
    {
        Opened.Add(id);
        return true;
    }

    Operation? IOwnThings.Prepare(string picture) => null;

    private WebAnswer Answer(WebRequest request)
    {
        string path = new Uri(request.Address).AbsolutePath[1..];
        Calls.Add(path);
        return path.Contains("missing") ? new WebAnswer(404, [])
            : Lists.TryGetValue(path, out string? list) ? new WebAnswer(200, Encoding.UTF8.GetBytes(list))
            : new WebAnswer(200, picture);
    }
}
