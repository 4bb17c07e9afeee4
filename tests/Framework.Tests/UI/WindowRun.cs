using Velmorin.UI;

namespace Kerbline.Framework.Tests.UI;

/// <summary>A started framework with some windows, and a list of what happens to them.</summary>
internal sealed class WindowRun : IDisposable
{
    private readonly FrameworkRun run;
    private int seenErrors;

    public WindowRun(string config = "")
    {
        run = new FrameworkRun(config);
        Core.UI.WindowShown += window => Told.Add($"{window.Key} shown");
        Core.UI.WindowHidden += window => Told.Add($"{window.Key} hidden");
    }

    public List<string> Told { get; } = [];

    public Kerbline.Engine.Hosting.HeadlessHost Host => run.Host;

    /// <summary>Error lines that the test expects; others make it fail at its end.</summary>
    public string[] TakeErrors()
    {
        string[] errors = [.. run.Errors.Skip(seenErrors).Select(line => line.Text)];
        seenErrors += errors.Length;
        return errors;
    }

    public Hierarchy Hierarchy => ((UIModule)Core.UI).Hierarchy;

    public T Add<T>(string key, Action<T>? prepare = null) where T : Window, new()
    {
        var window = new SceneObject(key).Add<T>(made =>
        {
            made.key = key;
            prepare?.Invoke(made);
        });
        Core.UI.RegisterWindow(window);
        window.TryInitialize();
        return window;
    }

    /// <summary>Until nothing waits or moves.</summary>
    public void Settle() => Host.StepSeconds(1.5f);

    public string Visible => KeysOf(window => window.IsVisible);

    public string Usable => KeysOf(window => window.IsEnabled);

    public string History => string.Join(' ', Core.UI.GetWindowsHistory().Select(window => window.Key));

    private static string KeysOf(Func<Window, bool> isWanted) =>
        string.Join(' ', Core.UI.GetWindows<Window>().Where(isWanted).Select(window => window.Key));

    public void Dispose()
    {
        var errors = run.Errors.Skip(seenErrors).ToArray();
        run.Dispose();
        Assert.Empty(errors);
    }
}
