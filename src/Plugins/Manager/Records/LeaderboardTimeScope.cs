namespace PM;

public enum LeaderboardTimeScope
{
    all = 0,
    today = 1,
    week = 2,
}
