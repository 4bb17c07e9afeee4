namespace VirovovIror.Traffic;

/// <summary>Places where cars may appear, found by where they lie: to draw one costs the same in any town.</summary>
internal sealed class SpawnMap
{
    /// <summary>Metres.</summary>
    private const float cellSize = 25;

    private readonly Dictionary<(int, int), List<SpawnPoint>> cells = [];

    public SpawnMap(IEnumerable<SpawnPoint> places)
    {
        foreach (var place in places)
        {
            var cell = CellOf(place.data!.cachedGlobalPosition);
            if (!cells.TryGetValue(cell, out var there))
                cells[cell] = there = [];

            there.Add(place);
        }
    }

    /// <summary>Looks once, at a chance place in the ring. Null when no street is there.</summary>
    public SpawnPoint? Draw(Vector3 centre, float inner, float outer)
    {
        // Even over the ring's surface, not over its radius.
        float distance = MathF.Sqrt(Chance.Game.Range(inner * inner, outer * outer));
        var (sine, cosine) = MathF.SinCos(Chance.Game.Range(0, MathF.Tau));
        if (!cells.TryGetValue(CellOf(centre + new Vector3(sine, 0, cosine) * distance), out var there))
            return null;

        var drawn = there[Chance.Game.Range(0, there.Count)];
        float way = Vector3.DistanceSquared(drawn.data!.cachedGlobalPosition, centre);
        return way >= inner * inner && way <= outer * outer ? drawn : null;
    }

    private static (int, int) CellOf(Vector3 place) =>
        ((int)MathF.Floor(place.X / cellSize), (int)MathF.Floor(place.Z / cellSize));
}
