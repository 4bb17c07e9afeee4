namespace VirovovIror.Multiplayer;

/// <summary>Where players drive: the streets are kept alive round each of them.</summary>
internal static class PlayersOnRoad
{
    private static readonly PerRun<int> turn = new();

    /// <summary>One player's vehicle after the other; without a match always the own one.</summary>
    public static Transform Next(Vehicle own)
    {
        var cars = MultiplayerModule.cars;
        for (int i = cars.Count; i > 0; i--)
        {
            turn.Value = (turn.Value + 1) % cars.Count;
            if (cars[turn.Value] is { IsAlive: true } car)
                return car.Transform;
        }

        return own.Transform;
    }

    /// <summary>Share of all players who drive so near to a place; 1 without a match.</summary>
    public static float ShareNear(Vector3 place, float distance)
    {
        var cars = MultiplayerModule.cars;
        int near = 0;
        for (int i = 0; i < cars.Count; i++)
        {
            if (cars[i].IsAlive && Vector3.DistanceSquared(cars[i].Transform.Position, place) < distance * distance)
                near++;
        }

        return cars.Count == 0 ? 1 : (float)near / cars.Count;
    }

    public static bool IsAnyNear(Vector3 place, float distance)
    {
        var cars = MultiplayerModule.cars;
        for (int i = 0; i < cars.Count; i++)
        {
            if (cars[i].IsAlive && Vector3.DistanceSquared(cars[i].Transform.Position, place) < distance * distance)
                return true;
        }

        return false;
    }
}
