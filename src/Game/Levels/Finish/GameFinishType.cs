namespace VirovovIror.Levels;

/// <summary>What happens when the driver loses the vehicle he follows.</summary>
public enum GameFinishType
{
    /// <summary>The level is lost.</summary>
    EndWhenOutOfBounds = 0,

    /// <summary>He is warned; only the distance at the end counts.</summary>
    WaitWhenOutOfBounds = 1,
}
