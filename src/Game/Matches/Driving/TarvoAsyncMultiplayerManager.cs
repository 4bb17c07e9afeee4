using Kerbline.Contracts;
using Kerbline.Engine.Drawing;
using OBRIN;
using TarvoGhost;
using Velmorin.Hosting;
using Velmorin.Items;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.States;
using VirovovIror.Vehicles;

namespace PluginAgents.TarvoAsyncMultiplayer;

/// <summary>
/// Drives one mission against the recorded run of somebody else: duels and the league both come here. While it runs,
/// <see cref="IsChallengeRunning"/> is true and the gameplay type stays single player, so that everything in the level works as ever;
/// only the mission itself pays and saves nothing. Afterwards the game goes back to the menu by itself.
/// </summary>
public static class TarvoAsyncMultiplayerManager
{
    private const float windowsGo = 0.35f; // seconds

    /// <summary>Matches over the service are ready.</summary>
    public static event Action? MultiplayerInitializedEvent
    {
        add => OBRINHandler.OBRINInitializedEvent += value;
        remove => OBRINHandler.OBRINInitializedEvent -= value;
    }

    /// <summary>
    /// The run that the player has just driven; null: he has left before the end, or the run was lost. On the way back to the menu.
    /// </summary>
    public static event Action<Run?>? ChallengeFinished { add => finished.Value += value; remove => finished.Value -= value; }

    public static bool IsInitialized => MultiplayerState.isInitialized;

    public static bool IsChallengeRunning => running.Value != null;

    /// <summary>What is being driven; null: nothing.</summary>
    public static MultiplayerData? lastMatchData => running.Value;

    public static bool IsMultiplayerAvailable() => IsInitialized;

    /// <summary>Once, at the start of the program.</summary>
    public static void Init()
    {
    }

    /// <summary>Any road, just for fun, beside the player's own best drive there. It needs no service. False: there is no road.</summary>
    /// <param name="partner">Who drives it; null: the player himself.</param>
    public static bool StartMultiplayerGame(string? partner = null)
    {
        Log.Info("ASYNC MULTI START GAME");
        if (SelectRandomMatchData() is not { } match)
            return false;

        (match.enemyVehicle, match.randomSeed) = (GameplaySettings.VehicleId.Value, Chance.Game.Range(0, int.MaxValue));
        PlayChallenge(false, match.GeneratePrimaryData(), null, null, partner ?? "", null, $"{match.gameMode}/{match.levelName}", null);
        running.Value?.isForFun = true;
        return true;
    }

    /// <summary>Pack and mission, among those that the player may drive. Null: there are none.</summary>
    public static MultiplayerData? SelectRandomMatchData()
    {
        var packs = MissionPacksConfigNode.Current.MissionPacks.FindAll(
            pack => pack is { IsAvailableLesson: true, IsLocked: false } && !TarvoAsyncMultiplayerData.ignoredLevelGroups.Contains(pack.PackName));
        string[][] names =
        [
            .. packs.Select(pack => pack.GetMissionList()
                .Where(name => !TarvoAsyncMultiplayerData.ignoredLevels.Contains(new IgnoredLevel(pack.PackName, name))).ToArray()),
        ];
        int[] filled = [.. Enumerable.Range(0, packs.Count).Where(i => names[i].Length > 0)];
        if (filled.Length == 0)
            return null;

        int chosen = filled[Chance.Game.Range(0, filled.Length)];
        return new MultiplayerData { gameMode = packs[chosen].PackName, levelName = names[chosen][Chance.Game.Range(0, names[chosen].Length)] };
    }

    /// <param name="isChallenged">The other one has asked for it.</param>
    /// <param name="primaryData">The other's vehicle and the start of all chance, see <see cref="MultiplayerData"/>.</param>
    /// <param name="additionalData">The run that drives beside him, see <see cref="Run"/>; null: none.</param>
    /// <param name="score">What it has reached.</param>
    /// <param name="opponentName">Who drives beside him; empty: he himself.</param>
    /// <param name="profilePicture">His picture.</param>
    /// <param name="category">Mission, see <see cref="MultiplayerData.TryParseCategory"/>.</param>
    /// <param name="avatar">The player's vehicle; null: his own.</param>
    public static void PlayChallenge(
        bool isChallenged,
        string? primaryData,
        byte[]? additionalData,
        float? score,
        string opponentName,
        Picture? profilePicture,
        string category,
        string? avatar)
    {
        if (!MultiplayerData.TryParsePrimaryData(primaryData, category, out var data)
            && !MultiplayerData.TryParseCategory(category, out data.gameMode, out data.levelName))
        {
            Log.Error($"Category parsing error. Cannot parse '{category}' into valid category");
            MainThread.Post(static () => EachHandler.Call(finished.Value, (Run?)null));
            return;
        }

        (data.additionalData, data.opponentName) = (additionalData, opponentName == "" ? null : opponentName);
        Betting.opponentAvatar = profilePicture ?? Betting.opponentAvatar;
        Log.Info($"A challenge begins: {category}, {primaryData}, {additionalData?.Length ?? 0} bytes against {opponentName}, "
            + $"who has {score?.ToString() ?? "no"} points{(isChallenged ? " and has asked for it" : "")}");
        running.Value = data; // from now on, so that a second press begins no second one
        Core.BehaviourHost.InvokeAfterRealtime(() => StateSwitch.WhenSettled(() => Load(data, avatar)), windowsGo);
    }

    /// <summary>What has been driven up to now; null: nothing.</summary>
    public static Run? GetRunSoFar() => running.Value is { } data && GhostManager.Instance?.GetRecordedGhost() is { Count: > 0 } drive
        ? RunRecords.ToRun(drive, $"{data.gameMode}/{data.levelName}", GameplaySettings.VehicleId.Value ?? "", GameManager.Instance?.Score?.finalScore ?? 0)
        : null;

    /// <summary>Shows the other one's drive, which may have grown since.</summary>
    /// <param name="delay">Seconds by which he comes later than he drives.</param>
    public static void ShowOpponent(Run run, float delay)
    {
        if (GameManager.Instance is { GameState: GameState.Playing } && IsChallengeRunning)
            GhostManager.Instance?.ShowDrive(run.Vehicle, RunRecords.ToDrive(run), delay);
    }

    /// <summary>To the menu, from a drive that has ended. Does nothing while it still goes on.</summary>
    public static void BackFromBattleScreen()
    {
        if (Core.States.CurrentState.Key != StateKeys.Gameplay) // a page may lie over it
            return;

        Core.UI.DefinedWindows.LoadingWindow.Show();
        Core.BehaviourHost.InvokeAfterRealtime(static () =>
        {
            if (GameManager.Instance is { GameState: GameState.EndGameAnimation or GameState.EndGameScreen or GameState.EndGameStory })
                StateSwitch.To(StateKeys.Menu);
        }, windowsGo);
    }

    /// <summary>Something of the service covers the game and takes what the player presses.</summary>
    public static void HandleDisableTouchesInGame()
    {
        touchCounter.Value++;
        Core.Input.EventSystem.Enabled = false;
        Log.Info($"OBRIN Block Touches {touchCounter.Value}");
    }

    /// <summary>It has gone. Each call counts at once, however many have blocked.</summary>
    public static void HandleEnableTouchesInGame()
    {
        touchCounter.Value--;
        Core.Input.EventSystem.Enabled = true;
        Log.Info($"OBRIN Unblock Touches {touchCounter.Value}");
    }

    private static void Load(MultiplayerData data, string? avatar)
    {
        if (!GameplaySettings.Choose(data.gameMode!, data.levelName!))
        {
            Log.Error($"There is no mission {data.gameMode}/{data.levelName}.");
            running.Value = null;
            EachHandler.Call(finished.Value, (Run?)null);
            return;
        }

        GameplaySettings.Difficulty.Value = ItemsGroup<Difficulty>.DefaultID;
        if (avatar != null && ItemsGroup<VehicleInfo>.GetItem(avatar) != null)
            GameplaySettings.VehicleId.Value = avatar;

        running.Value = data;
        GameManager.InstanceInit -= HandleInstanceInit;
        if (GameManager.Instance is { } present)
            new Drive(present, data);
        else
            GameManager.InstanceInit += HandleInstanceInit;

        LevelLoader.LoadLevel();
    }

    private static void HandleInstanceInit()
    {
        GameManager.InstanceInit -= HandleInstanceInit;
        if (running.Value is { } data)
            new Drive(GameManager.Instance!, data);
    }

    /// <summary>Follows one level from its loading to its end.</summary>
    private sealed class Drive
    {
        private readonly GameManager level;
        private readonly MultiplayerData data;

        public Drive(GameManager level, MultiplayerData data)
        {
            (this.level, this.data) = (level, data);
            level.LevelPreload += Prepare;
            level.GameRestart += BeginChance;
            level.GameFinished += HandleGameFinished;
            level.GameStateChanged += HandleState;
        }

        /// <summary>By now the ghost manager listens, too: what is done here comes after it.</summary>
        private void Prepare()
        {
            BeginChance();
            level.VehicleLoaded -= HandleVehicleLoaded;
            level.VehicleLoaded += HandleVehicleLoaded;
            if (GhostManager.Instance is { } ghosts)
                (ghosts.recordOnStart, ghosts.playOnStart, ghosts.saveOnGameFinish, ghosts.loadGhostAssetOnStart) = (true, true, false, false);
        }

        /// <summary>Both meet the same traffic.</summary>
        private void BeginChance() => Chance.Game.Seed = data.randomSeed;

        private void HandleVehicleLoaded()
        {
            if (GhostManager.Instance is not { } ghosts)
                return;

            if (!data.isForFun && (data.opponentName != null || data.additionalData != null))
                ghosts.DestroyCurrentGhost(); // the player's own best drive

            if (Run.Read(data.additionalData) is { } run)
                ghosts.LoadGhost(data.enemyVehicle ?? run.Vehicle, RunRecords.ToDrive(run));
        }

        /// <summary>The vehicle and its recorder are still there.</summary>
        private void HandleGameFinished()
        {
            var run = level.GameResult == GameResult.Finished ? GetRunSoFar() : null;
            Tell(run);
            BackFromBattleScreen();
        }

        /// <summary>The player goes away in the middle, or the level could not be loaded.</summary>
        private void HandleState(GameState state)
        {
            if (state != GameState.LoadingOrvelScene)
                return;

            Tell(null);
            Stop();
            running.Value = null;
            MenuState.showDuels = true;
        }

        private void Tell(Run? run)
        {
            level.GameFinished -= HandleGameFinished;
            if (!isTold)
                EachHandler.Call(finished.Value, run);

            isTold = true;
        }

        private void Stop()
        {
            level.LevelPreload -= Prepare;
            level.GameRestart -= BeginChance;
            level.VehicleLoaded -= HandleVehicleLoaded;
            level.GameStateChanged -= HandleState;
        }

        private bool isTold;
    }

    private static readonly PerRun<Action<Run?>?> finished = new();
    private static readonly PerRun<MultiplayerData?> running = new();

    /// <summary>Blocks without their end; only for the log.</summary>
    private static readonly PerRun<int> touchCounter = new();
}
