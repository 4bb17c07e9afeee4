namespace PM;

/// <summary>Places that every game has. All others are texts.</summary>
public enum AdVariant
{
    standard = 0,
    background = 1,
    main_menu = 2,
}
