namespace PM;

/// <summary>Where the player is, as far as adverts care. While he drives nothing is loaded or started.</summary>
public enum PMGameState
{
    gameplay = 0,
    main_menu = 1,
    store = 2,
}
