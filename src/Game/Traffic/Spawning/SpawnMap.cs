namespace VirovovIror.Traffic;

/// <summary>Places where cars or people may appear, found by where they lie: to draw one costs the same in any town.</summary>
internal sealed class SpawnMap<T> where T : class
{
    /// <summary>Metres.</summary>
    private const float cellSize = 25;

    private readonly Dictionary<(int, int), List<T>> cells = [];
    private readonly Func<T, Vector3> placeOf;

    public SpawnMap(IEnumerable<T> places, Func<T, Vector3> placeOf)
    {
        this.placeOf = placeOf;
        foreach (var place in places)
        {
            var cell = CellOf(placeOf(place));
            if (!cells.TryGetValue(cell, out var there))
                cells[cell] = there = [];

            there.Add(place);
        }
    }

    /// <summary>Looks once, at a chance place in the ring. Null when none is there.</summary>
    public T? Draw(Vector3 centre, float inner, float outer)
    {
        // Even over the ring's surface, not over its radius.
        float distance = MathF.Sqrt(Chance.Game.Range(inner * inner, outer * outer));
        var (sine, cosine) = MathF.SinCos(Chance.Game.Range(0, MathF.Tau));
        if (!cells.TryGetValue(CellOf(centre + new Vector3(sine, 0, cosine) * distance), out var there))
            return null;

        var drawn = there[Chance.Game.Range(0, there.Count)];
        float way = Vector3.DistanceSquared(placeOf(drawn), centre);
        return way >= inner * inner && way <= outer * outer ? drawn : null;
    }

    private static (int, int) CellOf(Vector3 place) =>
        ((int)MathF.Floor(place.X / cellSize), (int)MathF.Floor(place.Z / cellSize));
}
