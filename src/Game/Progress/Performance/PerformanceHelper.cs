namespace Performance;

/// <summary>How much of its small extras a scenery shows on this computer.</summary>
public class PerformanceHelper : Behaviour
{
    /// <param name="FractionOfBirdsNumber">Share of the birds that are there.</param>
    /// <param name="BirdsFrameSkipping">They move every so many frames.</param>
    public sealed record Extras(float FractionOfBirdsNumber, int BirdsFrameSkipping);

    public static PerformanceHelper? Instance => World.Single<PerformanceHelper>();

    /// <summary>For each class; the next faster one holds where one is missing.</summary>
    public IReadOnlyDictionary<DevicePerformanceClass, Extras> blocks = new Dictionary<DevicePerformanceClass, Extras>();

    public float fractionOfBirdsNumber { get; private set; } = 1;

    public int birdsFrameSkipping { get; private set; } = 1;

    public bool IsInitialized { get; private set; }

    public event Action? PerformanceHelperInitialized;

    /// <summary>Takes what the present class affords.</summary>
    public void Initialize()
    {
        var now = DevicePerformance.Instance.PerformanceClass;
        var fitting = blocks.Where(block => block.Key >= now).OrderBy(block => block.Key).Select(block => block.Value);
        if ((fitting.FirstOrDefault() ?? blocks.OrderBy(block => block.Key).Select(block => block.Value).LastOrDefault()) is { } extras)
            (fractionOfBirdsNumber, birdsFrameSkipping) = (extras.FractionOfBirdsNumber, extras.BirdsFrameSkipping);

        IsInitialized = true;
        EachHandler.Call(PerformanceHelperInitialized);
    }

    protected override void Created()
    {
        var device = DevicePerformance.Instance;
        Listen(() => device.PerformanceInitialized += Initialize, () => device.PerformanceInitialized -= Initialize);
        Listen(() => device.PerformanceClassChanged += Initialize, () => device.PerformanceClassChanged -= Initialize);
        if (device.IsInitialized)
            Initialize();
    }
}
