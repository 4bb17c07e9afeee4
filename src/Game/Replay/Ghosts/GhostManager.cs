using DataManagement;
using GameStateRecording;
using Velmorin.Items;
using VirovovIror;
using VirovovIror.Gameplay;

namespace TarvoGhost;

/// <summary>
/// Recorded drives of a level. The player's best one is kept, and drives beside him when he plays the mission again; a level with a
/// <see cref="GhostLevelElement"/> brings a drive of its own.
/// </summary>
public class GhostManager : Behaviour
{
    public const string ghostTemplatePrefix = "Ghosts/Ghost_";

    /// <summary>The player's vehicle gets a recorder, which somebody else starts.</summary>
    public bool recordGhost;

    /// <summary>Recorded from the start of play on.</summary>
    public bool recordOnStart;

    /// <summary>A drive that is there is played from the start on; nothing else can start it, unless its level says what it waits for.</summary>
    public bool playOnStart;

    /// <summary>Keeps the best run of each mission.</summary>
    public bool saveOnGameFinish;

    /// <summary>Plays packaged drives in all levels, and never the player's own.</summary>
    public bool loadGhostAssetOnStart;

    /// <summary>Each difficulty and each vehicle has its own drive.</summary>
    public bool includeLvlSpecificData = true;

    private GhostRecorder? currentGhostRecorder;
    private GhostPlayer? ghost;
    private GameManager? level;
    private bool isAwaited;

    /// <summary>Seconds of the drive that was kept with this vehicle; infinite: none, or one that was lost.</summary>
    private float keptTime;

    /// <summary>Null outside of a level.</summary>
    public static GhostManager? Instance => World.Single<GhostManager>();

    /// <summary>The vehicle that drives as it was recorded; null: there is none.</summary>
    public GhostPlayer? ghostCar => ghost.Alive();

    /// <summary>Name of the packaged drive of the chosen mission; without folder and ending.</summary>
    public string filename => NameFor(ItemsGroup<Difficulty>.DefaultID);

    public event Action? GhostLoaded;

    public event Action? GhostSaved;

    /// <summary>It sets off from where it stands, however late that is.</summary>
    /// <param name="delay">Seconds of game time.</param>
    public void PlayGhost(float delay = 0)
    {
        if (!StartsAtOnce && ghostCar is { state: GhostPlayer.State.idle } waiting)
            waiting.RunTask(PlayAfter(waiting, delay));
    }

    /// <summary>Shows somebody else's drive.</summary>
    public void LoadGhost(string vehicleType, GhostRecordsTable table)
    {
        DestroyCurrentGhost();
        if (Assets.Load<SceneObject>(ghostTemplatePrefix + vehicleType) is not { } template)
        {
            Log.Warning("Unable to load ghost for " + vehicleType);
            return;
        }

        ghost = World.Copy(template).GetInChildren<GhostPlayer>(inactiveToo: true);
        ghost?.LoadGhostData(table);
    }

    /// <summary>A drive that still goes on elsewhere: each time there is more of it, it goes on here.</summary>
    /// <param name="vehicleType">Id of the vehicle.</param>
    /// <param name="table">All that is known by now.</param>
    /// <param name="delay">See <see cref="GhostPlayer.delay"/>.</param>
    public void ShowDrive(string vehicleType, GhostRecordsTable table, float delay)
    {
        if (ghostCar is { } known)
        {
            known.Continue(table);
            return;
        }

        LoadGhost(vehicleType, table);
        ghostCar?.delay = delay;
        ghostCar?.Play();
    }

    public void DestroyCurrentGhost()
    {
        if (ghostCar is { } car)
            World.Destroy(car.Transform.Parent?.Object ?? car.Object);

        ghost = null;
    }

    /// <summary>The present drive so far; null when it is not recorded.</summary>
    public GhostRecordsTable? GetRecordedGhost() => currentGhostRecorder.Alive()?.GetGhostSavedData();

    /// <summary>Takes the place of this mission's last one.</summary>
    public void Save(GhostRecordsTable drive)
    {
        if (Serializer.Serialize(drive) is not { } bytes)
            return;

        GhostFiles.WriteOwn(NameFor(level?.Difficulty), bytes);
        GhostSaved?.Invoke();
    }

    protected override void Started()
    {
        level = GameManager.Instance;
        if (level == null)
            return;

        level.VehicleLoaded += HandleVehicleLoaded;
        level.GameStarted += HandleGameStarted;
        level.GameFinished += HandleGameFinished;
        if (GameStateRecorder.Instance is { } recorder)
            Listen(() => recorder.StateChanged += HandleRewound, () => recorder.StateChanged -= HandleRewound);
    }

    protected override void Destroyed()
    {
        if (level == null)
            return;

        level.VehicleLoaded -= HandleVehicleLoaded;
        level.GameStarted -= HandleGameStarted;
        level.GameFinished -= HandleGameFinished;
    }

    private bool StartsAtOnce => playOnStart && !isAwaited;

    private static bool IsForBestRuns => GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer &&
        GameplaySettings.MissionPack.Value is { HasTask: true };

    private void HandleVehicleLoaded()
    {
        DestroyCurrentGhost();
        currentGhostRecorder = null;
        if (level?.Vehicle.Alive() is not { } vehicle)
            return;

        var element = World.Find<GhostLevelElement>();
        isAwaited = element is { delayStart: > 0 } || element != null && World.Find<GhostTrigger>() != null;
        if (element is { recordGhostData: true } || recordGhost || recordOnStart && IsForBestRuns)
            currentGhostRecorder = vehicle.Object.Add<GhostRecorder>();

        var drive = FindDrive(element);
        keptTime = drive is { Time: > 0 } ? drive.Time : float.PositiveInfinity;
        if (drive == null)
            return;

        LoadGhost(GameplaySettings.VehicleId.Value ?? "", drive);
        if (ghostCar == null)
            return;

        GhostLoaded?.Invoke();
        BePatient();
    }

    /// <summary>It sets off by itself when the player does not come.</summary>
    private void BePatient()
    {
        if (World.Find<GhostLevelElement>() is { delayStart: > 0 and var patience })
            PlayGhost(patience);
    }

    /// <summary>Whoever goes back to before it set off finds it waiting again.</summary>
    private void HandleRewound(GameStateRecorder.RecorderState state)
    {
        if (state != GameStateRecorder.RecorderState.Recording || !isAwaited || ghostCar is not { } car || level!.ElapsedTime >= car.delay)
            return;

        car.WaitAgain();
        BePatient();
    }

    private void HandleGameStarted()
    {
        if (recordOnStart)
            currentGhostRecorder.Alive()?.Record();

        if (StartsAtOnce && ghostCar is { state: GhostPlayer.State.idle } waiting)
            waiting.Play();
    }

    /// <summary>
    /// The result has been saved by now: the best time is this run's own when it is the best. With another vehicle the player may have been faster.
    /// </summary>
    private void HandleGameFinished()
    {
        DestroyCurrentGhost();
        if (!saveOnGameFinish || currentGhostRecorder.Alive() is not { } recorder || level!.Score is not { } run)
            return;

        float best = level.CurrentScoreData?.TimeBest ?? 0;
        if (best <= 0 || level.GameResult == GameResult.Finished && run.ScoredTime <= MathF.Max(best, keptTime))
            recorder.Save();
        else
            recorder.Cancel();
    }

    /// <summary>The level's own drive; else the player's best one.</summary>
    private GhostRecordsTable? FindDrive(GhostLevelElement? element)
    {
        if (element is { recordGhostData: true })
            return null;

        if (element == null && !loadGhostAssetOnStart)
            return playOnStart && IsForBestRuns ? GhostRecordsTable.Read(GhostFiles.ReadOwn(NameFor(level?.Difficulty))) : null;

        byte[]? bytes = GhostFiles.ReadPackaged(filename);
        if (bytes == null)
            Log.Warning($"File: Ghosts/GhostsFiles/{filename} not exist!");

        return GhostRecordsTable.Read(bytes);
    }

    private string NameFor(string? difficulty) => GhostFiles.NameFor(includeLvlSpecificData ? difficulty ?? "" : null);

    private static IEnumerator<Wait> PlayAfter(GhostPlayer waiting, float delay)
    {
        yield return Wait.Seconds(delay);
        if (waiting.state != GhostPlayer.State.idle)
            yield break;

        waiting.delay = GameManager.Instance?.ElapsedTime ?? 0;
        waiting.Play();
    }
}
