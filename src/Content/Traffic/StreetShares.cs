using Performance;

namespace Kerbline.Content.Traffic;

/// <summary>Slower computers have emptier streets: the share of a scenery's cars and people that each class gets. Faster ones get all of them.</summary>
internal static class StreetShares
{
    public static IReadOnlyList<(DevicePerformanceClass Class, float Share)> OfSlower { get; } =
    [
        (DevicePerformanceClass.Slow, 0.4f), (DevicePerformanceClass.Medium_Slow, 0.5f), (DevicePerformanceClass.Medium, 0.7f)
    ];

    /// <summary>For the computer that the game runs on.</summary>
    public static float Here => OfSlower.Where(row => row.Class >= DevicePerformance.Instance.PerformanceClass).Select(row => row.Share).FirstOrDefault(1);
}
