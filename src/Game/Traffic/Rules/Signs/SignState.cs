namespace VirovovIror.Traffic.Signs;

/// <summary>Where the player is, as a sign sees it.</summary>
public enum SignState
{
    PlayerOutsideZone = 0,
    PlayerInZone = 1,
    PlayerStoppedInZone = 2,

    /// <summary>Past the line without a stop.</summary>
    PlayerInZoneRed = 3,
}
