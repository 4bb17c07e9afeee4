namespace VirovovIror.Levels;

/// <summary>Decoration for one season; switched by the <see cref="SeasonalObjectsEnabler"/> above it.</summary>
public class SeasonalObject : Behaviour
{
    public ObjectSeason MyType { get; set; }
}
