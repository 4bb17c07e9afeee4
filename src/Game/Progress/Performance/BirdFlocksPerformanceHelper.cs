namespace Performance;

/// <summary>Birds that fly together.</summary>
public interface IBirdFlock
{
    int _childAmount { get; set; }

    /// <summary>They move every so many frames.</summary>
    int _updateDivisor { get; set; }
}

/// <summary>Thins the flock beside it as the scenery says, and takes it away on slow computers.</summary>
public class BirdFlocksPerformanceHelper : Behaviour
{
    private IBirdFlock? flock;
    private int whole;

    protected override void Started()
    {
        flock = Object.Get<IBirdFlock>();
        whole = flock?._childAmount ?? 0;
        if (PerformanceHelper.Instance is { } extras)
            Listen(() => extras.PerformanceHelperInitialized += Apply, () => extras.PerformanceHelperInitialized -= Apply);

        Apply();
    }

    private void Apply()
    {
        if (flock == null || PerformanceHelper.Instance is not { } extras)
            return;

        Object.Active = !DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Medium);
        flock._childAmount = (int)MathF.Ceiling(extras.fractionOfBirdsNumber * whole);
        flock._updateDivisor = extras.birdsFrameSkipping;
    }
}
