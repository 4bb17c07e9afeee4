using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Levels;

/// <summary>The lessons of the driving school. The yard is free from -34 to 34 in both directions.</summary>
internal static class DrivingLicense
{
    private const float yard = Kerb.Height;

    public static IReadOnlyDictionary<string, LevelPlan> Levels => new Dictionary<string, LevelPlan>
    {
        // Roll, then stop: straight ahead, no hurry.
        ["level01"] = new LevelPlan(target: 45, yard)
            .Start(new(-20, -28))
            .Gate(new(-20, -12), width: 5)
            .Gate(new(-20, 4), width: 5)
            .Finish(new(-20, 22))
    }.AsReadOnly();
}
