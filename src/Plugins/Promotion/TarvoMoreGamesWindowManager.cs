/// <summary>The window "More games": packs and vehicles of this game.</summary>
public static class TarvoMoreGamesWindowManager
{
    public static int CountMoreGamesAppsToShow() => 0;
}
