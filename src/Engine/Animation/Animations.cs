namespace Kerbline.Engine.Animation;

/// <summary>Moves all that is animated on by one frame.</summary>
internal static class Animations
{
    private static readonly PerRun<List<Component?>> players = new(() => []);
    private static readonly PerRun<bool> isUnsorted = new();

    public static void Join<T>(T player) where T : Component, IAnimated
    {
        players.Value.Add(player);
        isUnsorted.Value = true;
    }

    /// <summary>Leaves a gap, so that it may happen while the others are on the move.</summary>
    public static void Leave(Component player)
    {
        int place = players.Value.IndexOf(player);
        if (place < 0)
            return;

        players.Value[place] = null;
        isUnsorted.Value = true;
    }

    public static void Advance()
    {
        var present = players.Value;
        if (isUnsorted.Value)
        {
            present.RemoveAll(static player => player == null);
            present.Sort(static (first, second) => first!.Age.CompareTo(second!.Age));
            isUnsorted.Value = false;
        }

        int count = present.Count; // who joins now moves from the next frame on
        for (int i = 0; i < count; i++)
        {
            if (present[i] is not { } player)
                continue;

            try
            {
                ((IAnimated)player).Advance();
            }
            catch (Exception exception)
            {
                Journal.Error(exception, player);
            }
        }
    }
}
