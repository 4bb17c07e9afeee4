namespace VirovovIror.Traffic;

/// <summary>Kinds of things that maps and radar know. Only <see cref="ENEMY"/> and <see cref="TARGET"/> are shown there.</summary>
public enum Radar3DObjectType
{
    NONE,
    PLAYER,

    /// <summary>Others on the road, in whose way the player had better not be.</summary>
    ENEMY,

    /// <summary>Where he has to go, or what there is to find.</summary>
    TARGET
}
