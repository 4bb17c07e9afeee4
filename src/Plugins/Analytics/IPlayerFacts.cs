namespace ExponeaImplementation;

/// <summary>What only the game knows of the player whose play is reported.</summary>
public interface IPlayerFacts
{
    long Rank { get; }

    /// <summary>In a level, not in a menu.</summary>
    bool IsDriving { get; }

    /// <summary>How far he is: goes with every event, under these names.</summary>
    IReadOnlyDictionary<string, object?> All { get; }

    /// <summary>Id of the vehicle that this store item brings; null: none.</summary>
    string? FindVehicle(string storeItem);
}
