using Performance;
using VirovovIror;
using VirovovIror.Gameplay;

namespace AndroidTools;

/// <summary>
/// Looks at the first start whether the computer keeps up with the pictures that its class promises: first by its memory, then by pictures
/// per second, in the menu and right after a vehicle was loaded. It only ever lowers the class. Whoever has chosen one is spared the menu's look.
/// </summary>
public sealed class FPSQualityChanger : Behaviour
{
    private const float WaitBefore = 2, Measured = 1; // real seconds
    private const int FewestPictures = 10;

    /// <summary>A window to offer less in a level, in place of doing it. Empty: none.</summary>
    public string qualityChangeMenuName = "";

    private float seconds;
    private float longest;
    private int frames;
    private bool mesureFPS;

    /// <summary>Of the last measurement.</summary>
    public float AverageFPS { get; private set; }

    private static AndroidQualityChangeManager Limits => AndroidQualityChangeManager.Instance;

    private static bool HasChosen => PropertyKeys.Quality.Value != null;

    private bool IsTooSlow => AverageFPS < Limits.minFPSToChangeQuality && DevicePerformance.Instance.PerformanceClass >= Limits.maxPerformanceLevel;

    protected override void Started()
    {
        Limits.Init();
        if (Limits.isInitialized)
            Initialize();
        else
            Limits.IsInitializedEvent += Initialize;
    }

    protected override void Frame()
    {
        if (!mesureFPS || !Core.UI.DefinedWindows.LoadingWindow.IsHidden) // loading is slow anywhere
            return;

        seconds += Clock.RealDelta;
        longest = MathF.Max(longest, Clock.RealDelta);
        frames++;
    }

    protected override void Destroyed()
    {
        Limits.IsInitializedEvent -= Initialize;
        Limits.IsInitializedEvent -= Arm;
        Limits.IsInitializedEvent -= LookAtMemory;
        Scenes.SceneLoaded -= HandleLoadSceneFinished;
        GameManager.InstanceInit -= HandleLevel;
        AndroidQualityChangeManager.EndRun();
    }

    private void Initialize()
    {
        Limits.IsInitializedEvent -= Initialize;
        Limits.IsInitializedEvent += Arm;
        var state = AndroidQualityChangeManager.GetFirstRunState();
        if (state == FirstRunState.FirstRunNotInGame)
        {
            Lower(Limits.slowQualityName);
            AndroidQualityChangeManager.ChangeFirstRunState(FirstRunState.FirstRunDone);
            return;
        }

        if (state == FirstRunState.FirstRun)
        {
            LookAtMemory();
            Limits.IsInitializedEvent += LookAtMemory;
        }

        Arm();
    }

    /// <summary>A service may set other limits after the start.</summary>
    private void LookAtMemory()
    {
        if (HasChosen || Device.MemoryMegabytes is not (> 0 and var memory))
            return;

        if (memory <= Limits.RAM_MemoryToSlowPerformance)
            Lower(Limits.slowQualityName);
        else if (memory <= Limits.RAM_MemoryToMediumPerformance)
            Lower(Limits.mediumQualityName);
    }

    private void Arm()
    {
        if (!Limits.RunFPSMesurement())
            return;

        Limits.IsInitializedEvent -= Arm;
        if (DevicePerformance.Instance.ClassSlowerEqual(Limits.slowQualityName))
        {
            AndroidQualityChangeManager.ChangeFirstRunState(FirstRunState.FirstRunDone);
            return;
        }

        AndroidQualityChangeManager.ChangeFirstRunState(FirstRunState.FirstRunNotInGame);
        Scenes.SceneLoaded += HandleLoadSceneFinished;
        GameManager.InstanceInit += HandleLevel;
    }

    private void HandleLoadSceneFinished(Scene scene)
    {
        if (scene.Name is SceneNames.Garage or SceneNames.SmallGarage && !HasChosen)
            RunTask(StartMemuTest());
    }

    private void HandleLevel()
    {
        Scenes.SceneLoaded -= HandleLoadSceneFinished;
        GameManager.InstanceInit -= HandleLevel;
        GameManager.Instance!.VehicleLoaded += HandleGameStarted;
    }

    private void HandleGameStarted()
    {
        GameManager.Instance?.VehicleLoaded -= HandleGameStarted;
        RunTask(StartGameTest());
    }

    private IEnumerator<Wait> StartMemuTest()
    {
        yield return Wait.For(Measure());
        if (AverageFPS < Limits.minFPSInMenuToSlowQuality)
            Lower(Limits.slowQualityName);
        else if (AverageFPS < Limits.minFPSInMenuToMediumQuality)
            Lower(Limits.mediumQualityName);
    }

    private IEnumerator<Wait> StartGameTest()
    {
        yield return Wait.For(Measure());
        if (IsTooSlow && Core.UI.GetWindow(qualityChangeMenuName) is { } window)
            window.Show();
        else if (IsTooSlow)
            yield return Wait.For(LowerInSteps());

        AndroidQualityChangeManager.ChangeFirstRunState(FirstRunState.FirstRunDone);
    }

    /// <summary>Whoever does not keep up with the simpler picture either gets the simplest one, which takes half the time.</summary>
    private IEnumerator<Wait> LowerInSteps()
    {
        if (!DevicePerformance.Instance.ClassSlowerEqual(Limits.slowQualityName))
        {
            Lower(Limits.slowQualityName);
            yield return Wait.For(Measure());
        }

        if (IsTooSlow && !HasChosen)
            Lower(DevicePerformanceClass.Slow);
    }

    /// <summary>Without the longest picture: a virus scanner stops any computer for a moment, above all at the first start.</summary>
    private IEnumerator<Wait> Measure()
    {
        yield return Wait.Until(static () => Core.UI.DefinedWindows.LoadingWindow.IsHidden);
        yield return Wait.RealSeconds(WaitBefore);
        (seconds, longest, frames, mesureFPS) = (0, 0, 0, true);
        yield return Wait.RealSeconds(Measured);
        yield return Wait.Until(() => frames >= FewestPictures || !Core.UI.DefinedWindows.LoadingWindow.IsHidden);
        mesureFPS = false;
        AverageFPS = frames > 1 ? (frames - 1) / (seconds - longest) : float.PositiveInfinity;
        Log.InfoFormat("The pictures come {0:0} times a second.", AverageFPS);
    }

    private static void Lower(DevicePerformanceClass wanted)
    {
        if (DevicePerformance.Instance.PerformanceClass <= wanted)
            return;

        DevicePerformance.Instance.SetPerformanceClass(wanted);
        AndroidQualityChangeManager.Keep(wanted);
        PropertyKeys.Quality.Value = null; // it would bring the former class back at the next start
    }
}
