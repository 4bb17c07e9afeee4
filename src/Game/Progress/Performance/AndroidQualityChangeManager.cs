using System.Globalization;
using Performance;
using PluginAgents;
using PM;
using Velmorin.Hosting;
using VirovovIror;

namespace AndroidTools;

/// <summary>
/// Knows how slow a computer may be for its class, and how far the check of the first start has come. A lower class found in one run holds in
/// the next ones, too, until the player chooses a quality himself.
/// </summary>
public sealed class AndroidQualityChangeManager
{
    private const string CheckKey = "FirstRunFPSCheck", SelectedKey = "QualitySelected", ButtonKey = "LowQualityButtonState";
    private const int Unknown = -1;

    /// <summary>Saved values that tell of this computer, not of the player.</summary>
    public static readonly IReadOnlyList<string> Keys = Array.AsReadOnly([CheckKey, SelectedKey, ButtonKey]);

    private bool initializationPluginManager, initializationDevicePerformance;

    public static AndroidQualityChangeManager Instance => instance.Value;

    /// <summary>Pictures per second in a level; below it the class is too high.</summary>
    public float minFPSToChangeQuality { get; set; }

    /// <summary>The same in the menu: below it the computer is slow.</summary>
    public float minFPSInMenuToSlowQuality { get; set; }

    /// <summary>Below it, it is a medium one.</summary>
    public float minFPSInMenuToMediumQuality { get; set; }

    public DevicePerformanceClass mediumQualityName { get; set; }

    public DevicePerformanceClass slowQualityName { get; set; }

    /// <summary>Slower ones are left as they are.</summary>
    public DevicePerformanceClass maxPerformanceLevel { get; set; }

    /// <summary>Measures also when it was done before.</summary>
    public bool doFPSMesurement { get; set; }

    /// <summary>Megabytes up to which a computer counts as slow.</summary>
    public int RAM_MemoryToSlowPerformance { get; set; }

    public int RAM_MemoryToMediumPerformance { get; set; }

    public bool isInitialized { get; private set; }

    /// <summary>Computer and configuration are known. Told again when a service has changed the configuration.</summary>
    public event Action? IsInitializedEvent;

    /// <summary>From outside, see <see cref="doFPSMesurement"/>.</summary>
    private bool forceFPSMeasure;

    public void Init()
    {
        SetupStandardValues();
        (isInitialized, initializationPluginManager, initializationDevicePerformance) = (false, false, false);
        if (DevicePerformance.Instance.IsInitialized)
            DevicePerformanceInitialized();
        else
            DevicePerformance.Instance.PerformanceInitialized += DevicePerformanceInitialized;

        if (PluginManager.IsPluginManagerReady)
            UpdateParameters();
        else
            PluginManager.PluginManagerIsReadyEvent += UpdateParameters;
    }

    public void SetupStandardValues()
    {
        (minFPSToChangeQuality, minFPSInMenuToSlowQuality, minFPSInMenuToMediumQuality) = (25, 15, 20);
        (slowQualityName, mediumQualityName) = (DevicePerformanceClass.Medium_Slow, DevicePerformanceClass.Medium);
        maxPerformanceLevel = DevicePerformanceClass.Slow;
        (RAM_MemoryToSlowPerformance, RAM_MemoryToMediumPerformance) = (1400, 2200);
        doFPSMesurement = false;
    }

    /// <summary>Holds at the next starts, too. Whatever else changes the class says so at each start itself.</summary>
    public static void Keep(DevicePerformanceClass found)
    {
        Prefs.Set(SelectedKey, (int)found);
        Prefs.SaveLater();
    }

    public bool RunFPSMesurement() => doFPSMesurement || forceFPSMeasure || GetFirstRunState() == FirstRunState.FirstRun;

    public static FirstRunState GetFirstRunState() => (FirstRunState)Prefs.GetInt(CheckKey);

    /// <summary>On the disk at once: it tells the next start that this one was broken off.</summary>
    public static void ChangeFirstRunState(FirstRunState state)
    {
        Prefs.Set(CheckKey, (int)state);
        Prefs.SaveLater();
    }

    /// <summary>This run ends in order. A check that it has not finished begins anew: else the next start would take it for one that was broken off.</summary>
    public static void EndRun()
    {
        if (GetFirstRunState() == FirstRunState.FirstRunNotInGame)
            ChangeFirstRunState(FirstRunState.FirstRun);
    }

    public static ButtonQualityState GetLowQualityButtonState() => (ButtonQualityState)Prefs.GetInt(ButtonKey, Unknown);

    public static void ChangeLowQualityButtonState(ButtonQualityState state) => Prefs.Set(ButtonKey, (int)state);

    private void DevicePerformanceInitialized()
    {
        var device = DevicePerformance.Instance;
        device.PerformanceInitialized -= DevicePerformanceInitialized;
        int selected = Prefs.GetInt(SelectedKey, Unknown);
        if (selected != Unknown && PropertyKeys.Quality.Value == null && device.PerformanceClass > (DevicePerformanceClass)selected)
            device.SetPerformanceClass((DevicePerformanceClass)selected);

        initializationDevicePerformance = true;
        TryFinish();
    }

    private void UpdateParameters()
    {
        PluginManager.PluginManagerIsReadyEvent -= UpdateParameters;
        PlatformPluginManager.ConfigurationWasChangedEvent -= UpdateParameters;
        PlatformPluginManager.ConfigurationWasChangedEvent += UpdateParameters;
        minFPSToChangeQuality = Read("MIN_FPS_TO_CHANGE_QUALITY", minFPSToChangeQuality);
        RAM_MemoryToSlowPerformance = (int)Read("RAM_MEMORY_TO_SLOW_PERFORMANCE", RAM_MemoryToSlowPerformance);
        RAM_MemoryToMediumPerformance = (int)Read("RAM_MEMORY_TO_MEDIUM_PERFORMANCE", RAM_MemoryToMediumPerformance);
        forceFPSMeasure = PluginManagerUtil.GetRemoteParamBool("FORCE_FPS_MEASURE", defaultValue: false);
        initializationPluginManager = true;
        TryFinish();
    }

    private void TryFinish()
    {
        if (!initializationPluginManager || !initializationDevicePerformance)
            return;

        isInitialized = true;
        EachHandler.Call(IsInitializedEvent);
    }

    /// <summary>What is no number counts as 0, which switches its check off.</summary>
    private static float Read(string parameter, float usual) => PluginManagerUtil.GetRemoteParameter(parameter) is not { Length: > 0 } text ? usual
        : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : 0;

    private static readonly PerRun<AndroidQualityChangeManager> instance = new(() => new());
}

public enum FirstRunState
{
    FirstRun = 0,

    /// <summary>Begun and not finished. Found at a start, it means that the last run broke off: the computer was too slow.</summary>
    FirstRunNotInGame = 1,
    FirstRunDone = 2,
}

public enum ButtonQualityState
{
    notSet = -1,
    lowQuality = 0,
    hiQuality = 1,
}
