namespace VirovovIror.Traffic;

/// <summary>A map that says where things of the world lie on it. Ways and marks look for it among the objects above them.</summary>
public interface ITownMap
{
    /// <summary>Units for a metre.</summary>
    float Scale { get; }

    /// <summary>Units from the middle of the map.</summary>
    Vector2 Place(Vector3 world);

    /// <summary>Where a thing looks: degrees clockwise from the upper edge.</summary>
    float TurnOf(Transform thing);
}
