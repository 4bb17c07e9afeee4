namespace Performance;

/// <summary>How much of its small extras a scenery shows on this computer.</summary>
public class PerformanceHelper : Behaviour
{
    /// <param name="FractionOfBirdsNumber">Share of the birds that are there.</param>
    /// <param name="BirdsFrameSkipping">They move every so many frames.</param>
    /// <param name="DestroyPropsFraction">Share of bushes and tufts that are left out.</param>
    public sealed record Extras(float FractionOfBirdsNumber, int BirdsFrameSkipping, float DestroyPropsFraction = 0);

    public static PerformanceHelper? Instance => World.Single<PerformanceHelper>();

    // What each class affords. Null: as the next faster one.
    public Extras? Slow_;
    public Extras? Medium_Slow_;
    public Extras? Medium_;
    public Extras? Medium_Fast_;
    public Extras Fast_ = new(1, 1);

    /// <summary>Seconds for a step of warning lamps that swell and fade, on each computer; 0: as usual.</summary>
    public float flarePulseFrequency;

    public bool useBirdFlocks => fractionOfBirdsNumber > 0;

    public float fractionOfBirdsNumber { get; private set; } = 1;

    public int birdsFrameSkipping { get; private set; } = 1;

    public float destroyPropsFraction { get; private set; }

    public bool IsInitialized { get; private set; }

    public event Action? PerformanceHelperInitialized;

    /// <summary>Takes what the present class affords.</summary>
    public void Initialize()
    {
        int first = Math.Max((int)DevicePerformance.Instance.PerformanceClass, 0);
        var extras = new[] { Slow_, Medium_Slow_, Medium_, Medium_Fast_ }.Skip(first).FirstOrDefault(block => block != null) ?? Fast_;
        (fractionOfBirdsNumber, birdsFrameSkipping) = (extras.FractionOfBirdsNumber, extras.BirdsFrameSkipping);
        destroyPropsFraction = extras.DestroyPropsFraction;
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
