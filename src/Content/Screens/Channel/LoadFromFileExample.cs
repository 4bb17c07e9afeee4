using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Channel;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Channel;

/// <summary>Loads the packs that the channel names, before the game opens: then the first choice of a mission stands at once.</summary>
public sealed class LoadFromFileExample : StandardWindow, IBackRequestHandler
{
    /// <summary>Seconds in which the channel may name them.</summary>
    private const float patience = 8;

    /// <summary>Shares of the bar in a second.</summary>
    private const float speed = 5;

    private float wanted;

    [Copied(false)]
    public IReadOnlyList<string> PathArr { get; private set; } = [];

    public ProgressBar LodingImage = null!;

    /// <summary>There while all goes well, or when something has failed.</summary>
    public SceneObject progress = null!;
    public SceneObject trouble = null!;
    public PlateButton retry = null!;

    /// <summary>The game can open.</summary>
    public event Action? Loaded;

    [Callable]
    public void Ask()
    {
        Log.Info("加载AB包");
        (progress.Active, trouble.Active, wanted, LodingImage.Share) = (true, false, 0, 0);
        bool isAnswered = false;
        ClientIdeSystem.Control(ClientIde.ABPath, (List<string> paths) =>
        {
            if (isAnswered)
                return;

            isAnswered = true;
            PathArr = paths;
            RunTask(Load());
        });
        InvokeAfter(() =>
        {
            if (isAnswered)
                return;

            isAnswered = true;
            Log.Warning("The channel names no packs.");
            Fail();
        });
    }

    [Callable]
    public void Leave() => AdShow.AdQuit();

    /// <summary>There is nothing to go back to; only whoever is stuck here may want to leave.</summary>
    public void ProcessBackRequest()
    {
        if (trouble.Active)
            Leave();
    }

    protected override void OnShown()
    {
        base.OnShown();
        Ask();
    }

    protected override void Frame() => LodingImage.Share = Math.Min(wanted, LodingImage.Share + speed * Clock.RealDelta);

    private void InvokeAfter(Action call) => Core.BehaviourHost.InvokeAfterRealtime(() =>
    {
        if (IsAlive)
            call();
    }, patience);

    /// <summary>One in each frame, so that the bar runs.</summary>
    private IEnumerator<Wait> Load()
    {
        foreach (var (i, path) in PathArr.Index())
        {
            wanted = (i + 1f) / PathArr.Count;
            yield return Wait.Frame;
            if (path == "" || Assets.Load<Picture>(path) != null)
                continue;

            Log.WarningFormat("The pack '{0}' cannot be loaded.", path);
            Fail();
            yield break;
        }

        wanted = 1;
        yield return Wait.Until(() => LodingImage.Share >= 1);
        StartGame();
    }

    private void Fail()
    {
        (progress.Active, trouble.Active) = (false, true);
        retry.Focus();
    }

    private void StartGame()
    {
        Log.Info("AB包加载完成");
        Loaded?.Invoke();
    }
}
