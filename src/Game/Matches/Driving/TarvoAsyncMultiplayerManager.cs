using Kerbline.Contracts;
using Kerbline.Engine.Drawing;
using VirovovIror;

namespace PluginAgents.TarvoAsyncMultiplayer;

/// <summary>
/// Drives one mission against the recorded run of somebody else: duels and the league both come here. While it runs,
/// <see cref="IsChallengeRunning"/> is true and the gameplay type stays single player, so that everything in the level works as ever.
/// </summary>
public static class TarvoAsyncMultiplayerManager
{
    /// <summary>Matches over the service are ready.</summary>
    public static event Action? MultiplayerInitializedEvent
    {
        add => OBRIN.OBRINHandler.OBRINInitializedEvent += value;
        remove => OBRIN.OBRINHandler.OBRINInitializedEvent -= value;
    }

    /// <summary>
    /// The run that the player has just driven; null: he has left before the end. Before the result page opens.
    /// </summary>
    public static event Action<Run?>? ChallengeFinished { add => finished.Value += value; remove => finished.Value -= value; }

    public static bool IsInitialized => OBRIN.MultiplayerState.isInitialized;

    public static bool IsChallengeRunning { get => isRunning.Value; private set => isRunning.Value = value; }

    public static bool IsMultiplayerAvailable() => IsInitialized;

    /// <summary>Once, at the start of the program.</summary>
    public static void Init()
    {
    }

    /// <param name="primaryData">Vehicle and start of all chance, see <see cref="MultiplayerData"/>; null: the player's own vehicle.</param>
    /// <param name="additionalData">The run that drives beside him, see <see cref="Run"/>; null: none.</param>
    /// <param name="score">What it has reached.</param>
    /// <param name="category">Mission, see <see cref="MultiplayerData.TryParseCategory"/>.</param>
    public static void PlayChallenge(
        bool isChallenged,
        string? primaryData,
        byte[]? additionalData,
        float? score,
        string opponentName,
        Picture? profilePicture,
        string category,
        string? avatar) =>
        throw new NotImplementedException();

    private static readonly PerRun<Action<Run?>?> finished = new();
    private static readonly PerRun<bool> isRunning = new();
}
