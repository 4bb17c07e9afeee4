namespace PM;

/// <summary>What can be switched on and off from outside.</summary>
public enum PMFunctionality
{
    banners = 0,
    interestitials = 1,
    videos = 2,
    more_games = 3,
    offer_walls = 4,
    interactive_icons = 5,
    game_center = 6,
    facebook = 7,
}
