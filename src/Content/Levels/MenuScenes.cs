namespace Kerbline.Content.Levels;

/// <summary>What the menu state loads: its windows, and the garage behind them.</summary>
internal static class MenuScenes
{
    public static IEnumerable<float> Menu(Scene scene)
    {
        yield return 1;
    }
}
