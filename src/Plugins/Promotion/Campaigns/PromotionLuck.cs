/// <summary>Its own, so that promotion changes nothing in the game. Another one at each start.</summary>
internal static class PromotionLuck
{
    /// <summary>0 to 1, both included.</summary>
    public static float Unit() => luck.Value.Unit();

    public static int Below(int count) => luck.Value.Range(0, count);

    /// <summary>By their chances, which need not make 1: when they do not reach the draw it is the first one. Null: there is none.</summary>
    public static T? Choose<T>(IReadOnlyList<T>? all, Func<T, float> chance) where T : class
    {
        if (all == null || all.Count == 0)
            return null;

        float draw = Unit(), sum = 0;
        return all.FirstOrDefault(one => draw <= (sum += chance(one))) ?? all[0];
    }

    private static readonly PerRun<Chance> luck = new(() => new Chance(17 + Prefs.GetInt("PM_NUMBER_OF_STARTS")));
}
