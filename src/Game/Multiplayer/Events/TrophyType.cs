namespace VirovovIror.Multiplayer;

public enum TrophyType
{
    Normal = 0,

    /// <summary>Worth more; only towards the end of an event.</summary>
    Super = 1,
}
