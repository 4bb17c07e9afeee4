namespace VirovovIror.Levels;

/// <summary>Sits in each scenery and says what its light asks of drivers.</summary>
public sealed class SceneryLight : Behaviour
{
    /// <summary>It is too dark to drive without lamps.</summary>
    public bool NeedsLamps;
}
