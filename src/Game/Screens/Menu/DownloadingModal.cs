using System.Globalization;
using Velmorin;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>
/// Fetches one or several packs while it tells how far it is. Whoever opens it says which, and what comes after: that is called
/// only when all of them were there.
/// </summary>
public class DownloadingModal : ModalWindow
{
    private const float pause = 0.1f, patience = 10; // seconds of real time

    private bool isLoading;
    private int currentBundle;
    private WebCall? request;
    private float progress;
    private float lastProgress;
    private double lastChangeTime;

    /// <summary>Shows whole percent.</summary>
    public Label progressLabel = null!;

    public string format = "0";

    /// <summary>The pack that is fetched, or of several the present one.</summary>
    [Copied(false)] public string bundleToLoad = "";

    [Copied(false)] public List<string>? bundlesToLoad;

    /// <summary>All of <see cref="bundlesToLoad"/>, one after the other.</summary>
    [Copied(false)] public bool downloadMultiple;

    [Copied(false)] public Action? downloadCompleted;

    /// <summary>Gives it up.</summary>
    [Callable]
    public void Close() => End();

    protected override void OnWillShow()
    {
        base.OnWillShow();
        request = null;
        progressLabel.SetParameter(0, "0");
    }

    protected override void OnShown()
    {
        base.OnShown();
        progressLabel.SetParameter(0, "0");
        RunTask(Download(downloadMultiple ? [.. bundlesToLoad ?? []] : [bundleToLoad]));
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (isLoading)
            End(); // by the back key

        var next = downloadCompleted;
        downloadCompleted = null;
        next?.Invoke();
    }

    private IEnumerator<Wait> Download(string[] names)
    {
        isLoading = true;
        currentBundle = 0;
        RunTask(ShowProgress(100f / Math.Max(names.Length, 1)));
        for (; currentBundle < names.Length; currentBundle++)
        {
            string name = bundleToLoad = names[currentBundle];
            AssetPacks.ClearErrors(name);
            double start = Clock.RealNow;
            request = AssetPacks.Fetch(name);
            if (request != null)
                yield return request;

            bool isFound;
            using (var pack = AssetPacks.Open(name))
                isFound = pack != null;

            Log.InfoFormat("{0} {1} loaded successfully in {2:0.0} seconds", name, isFound ? "was" : "was not", Clock.RealNow - start);
            AssetPacks.Release(name);
            if (isFound)
                continue;

            Fail();
            yield break;
        }

        isLoading = false;
        Hide();
    }

    private IEnumerator<Wait> ShowProgress(float chunk)
    {
        Write(0);
        while (isLoading)
        {
            float share = request != null ? AssetPacks.ProgressOf(bundleToLoad) * 100 : progress;
            progress = chunk * currentBundle + chunk * share / 100;
            if (progress != lastProgress)
            {
                Write(progress);
            }
            else if (Clock.RealNow - lastChangeTime > patience)
            {
                Fail();
                yield break;
            }

            yield return Wait.RealSeconds(pause);
        }
    }

    private void Write(float value)
    {
        progress = lastProgress = value;
        lastChangeTime = Clock.RealNow;
        progressLabel.SetParameter(0, value.ToString(format, CultureInfo.InvariantCulture));
    }

    private void Fail()
    {
        End();
        Core.UI.ShowWindow(WindowKeys.DownloadFail);
    }

    private void End()
    {
        downloadCompleted = null;
        isLoading = false;
        StopAllTasks();
        AssetPacks.Release(bundleToLoad);
        if (IsVisible)
            Hide();
    }
}
