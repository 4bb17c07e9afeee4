using VirovovIror.Levels;

namespace Kerbline.Content.Levels;

/// <summary>
/// A mission as its author writes it: where the drive begins, through which gates it leads, where it ends, and what stands beside
/// the way. One sentence each, in order of driving.
/// </summary>
/// <param name="target">Seconds that a good driver needs; negative: there is no hurry.</param>
/// <param name="ground">Metres that all its places lie higher than they say, such as a yard behind kerbs.</param>
internal sealed class LevelPlan(float target, float ground = 0)
{
    /// <summary>Metres between a gate and its cones.</summary>
    private const float coneDistance = 0.2f;

    private readonly LevelData level = new() { Settings = { TargetTime = target } };
    private int gates;

    public LevelPlan Start(Place at) => Put("Player/Car", at);

    /// <summary>The next gate.</summary>
    /// <param name="at">Its middle, looking the way one drives through.</param>
    /// <param name="width">Metres, between cones; 0: without cones, over the whole lane.</param>
    public LevelPlan Gate(Place at, float width = 4.5f)
    {
        Put("Waypoint/Gate", at, ("index", gates++));
        return width == 0 ? this : Cones(at.Beside(-width / 2 - coneDistance), at.Beside(width / 2 + coneDistance));
    }

    public LevelPlan Cones(params ReadOnlySpan<Place> places)
    {
        foreach (var place in places)
            Put("Obstacles/Cone", place);

        return this;
    }

    /// <summary>The place to park in, looking the way the vehicle has to look.</summary>
    public LevelPlan Finish(Place at, string kind = "Parking") => Put("Finish/" + kind, at);

    /// <summary>Anything else that levels may hold.</summary>
    /// <param name="element">Path of its template, see <see cref="ElementTemplates"/>.</param>
    /// <param name="at">Where.</param>
    /// <param name="parameters">What the element wants to know.</param>
    public LevelPlan Put(string element, Place at, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        var place = new TransformValue(at.Position + new Vector3(0, ground, 0), new Vector3(0, at.Yaw, 0));
        var record = new LevelElementSerializable { TransformValue = place };
        foreach (var (key, value) in parameters)
            record.ElementParameters![key] = value;

        if (!level.Elements.TryGetValue(element, out var records))
            level.Elements[element] = records = [];

        records.Add(record);
        return this;
    }

    /// <summary>The level as the game loads it.</summary>
    public LevelData Make(string name)
    {
        level.Settings.LevelName = name;
        return level;
    }
}
