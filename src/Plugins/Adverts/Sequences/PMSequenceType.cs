public enum PMSequenceType
{
    interstitial = 0,
    video = 1,
    banner = 2,
    more_games = 3,
}
