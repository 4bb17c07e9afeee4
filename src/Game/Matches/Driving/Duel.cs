namespace OBRIN;

/// <summary>
/// One duel from the stake to the pot. In this order: the stake is taken and the duel remembered, in one save; the service says what
/// is driven; both drive; the run is reported; the service says who has won; the pot is paid and the duel forgotten, in one save.
/// </summary>
/// <remarks>
/// Whatever breaks off in between, <see cref="Settle"/> finishes it after the next sign-in: nothing is paid twice, and a duel that
/// the service does not know brings the stake back.
/// </remarks>
public static class Duel
{
    /// <summary>Null: none runs. Saved.</summary>
    public static OpenDuel? Current => BettingData.List<OpenDuel>(OpenDuel.Key).LastOrDefault();

    /// <summary>The service has decided, and the pot is paid.</summary>
    public static event Action<Battle>? Decided { add => decided.Value += value; remove => decided.Value -= value; }

    /// <param name="roomId">Null: the service knows nothing of it, so there is no duel and no stake is taken.</param>
    public static void Begin(string? roomId, string? levelId, bool isRematch) => throw new NotImplementedException();

    /// <summary>The player leaves the drive: he has lost.</summary>
    public static void GiveUp() => throw new NotImplementedException();

    /// <summary>Finishes duels of earlier runs of the program.</summary>
    public static void Settle() => throw new NotImplementedException();

    private static readonly PerRun<Action<Battle>?> decided = new();
}

/// <summary>A duel whose stake was taken and whose pot was not paid.</summary>
public class OpenDuel
{
    public const string Key = "BETTING_OPEN_DUELS";

    public string roomId { get; set; } = "";

    public string levelId { get; set; } = "";

    public int stake { get; set; }

    /// <summary>What the player has reached, until the service has heard it.</summary>
    public float? score { get; set; }

    public byte[]? run { get; set; }
}
