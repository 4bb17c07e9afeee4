using Kerbline.Engine.Drawing;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Vehicles;

namespace VirovovIror.Gameplay;

/// <summary>
/// Brings a level from the player's choice to the start of play, and back there at a restart. Whatever goes wrong on the way ends
/// in the menu with a message.
/// </summary>
internal sealed class LevelLoading(GameManager level)
{
    /// <summary>Frames in which new elements find each other before somebody relies on them.</summary>
    private const int settlingFrames = 3;

    private FrameTask? running;

    public bool IsRestarting => level.GameState == GameState.RestartingLevel;

    /// <summary>Loads what the gameplay settings say.</summary>
    public void Load(MissionPack? pack) => Load(LoadInFrames(pack));

    /// <summary>Puts another level into the scenery that stands.</summary>
    public void Load(LevelData data) => Load(PlaceInFrames(data));

    /// <summary>The same level again, without building anything anew but the vehicle.</summary>
    public void Restart()
    {
        if (level.IsLoadingLevel || IsRestarting)
            return;

        if (LevelDataManager.Instance.LastLoadedLevelData == null)
        {
            Log.Error("Cannot restart. Level was not loaded");
            return;
        }

        Stop();
        level.Scenery.EnterLevel();
        level.OnGameRestart();
        level.OnGameStateChanged(GameState.RestartingLevel);
        LevelDataManager.Instance.DestroyVehicle();
        Run(RestartInFrames());
    }

    /// <summary>Play begins as soon as the vehicle's own hooks have run.</summary>
    /// <param name="startNow">For a match: half a second later in any case.</param>
    public void StartPlay(bool startNow)
    {
        const float matchDelay = 0.5f;
        bool isMatchStart = startNow && GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;
        int frames = level.Vehicle.Alive()?.CanDrive == true ? 2 : 1;
        Run(StartAfter(isMatchStart ? Wait.RealSeconds(matchDelay) : Wait.Frames(frames)));
    }

    /// <summary>Whatever is going on in the level stops counting.</summary>
    public void Stop()
    {
        running?.Stop();
        level.IsLoadingLevel = false; // or the next one would wait for it for ever
        level.Decision.Drop();
        level.Pause.Reset();
        level.IsGameStarted = false;
        if (level.EndGameAnimation.Alive() is { IsPlaying: true } animation)
            animation.Stop();
    }

    private void Load(IEnumerator<Wait> steps)
    {
        if (level.IsLoadingLevel)
        {
            Log.Warning("Loading of level already in progress. Wait for it to finish to load again");
            return;
        }

        Stop();
        level.IsLoadingLevel = true;
        Run(steps);
    }

    private void Run(IEnumerator<Wait> steps)
    {
        running = level.RunTask(steps);
        running.Done += task =>
        {
            if (task.Error is { } error)
                GiveUp(error);
        };
    }

    private void GiveUp(Exception error)
    {
        level.IsLoadingLevel = false;
        level.IsLevelLoaded = false;
        WayBack.ToMenu((error as LevelProblem)?.TextKey ?? LevelProblem.Broken);
    }

    private IEnumerator<Wait> LoadInFrames(MissionPack? pack)
    {
        if (pack == null || GameplaySettings.Mission.Value is not { } mission)
            throw new LevelProblem(LevelProblem.NothingChosen, "No mission is chosen.");

        level.IsLevelLoaded = false;
        level.Results.Reload();
        level.OnGameStateChanged(GameState.LoadingLevel);
        string vehicle = VehicleChoice.Settle(pack, mission);
        Log.InfoFormat("Loading {0}/{1} in {2} with {3}", pack.PackName, mission.missionName, mission.sceneryName, vehicle);

        level.Scenery.EnterLevel();
        yield return Wait.Frame;
        level.OnLevelPreload();
        yield return Wait.Frame;
        yield return Wait.For(level.Scenery.Change(mission.sceneryName, level.OnSceneryUnloaded));
        level.lastLoadedScenery = level.Scenery.Name;
        yield return Wait.Frame;

        string difficulty = level.Difficulty;
        if (LevelDataManager.Instance.LoadLevel(mission.missionName, pack.PackName, vehicle, difficulty) == null)
            throw new LevelProblem(LevelProblem.Missing, $"There is no readable level {pack.PackName}/{mission.missionName}.");

        var settings = VehicleSettingsManager.Instance;
        bool isMatch = GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer;
        if (!isMatch || settings.LoadVehicleSettings(VehicleSettingsManager.inMatch, vehicle, loadBackup: false) == null)
            settings.LoadVehicleSettings(difficulty, vehicle);

        yield return Wait.For(Begin(pack));
    }

    private IEnumerator<Wait> PlaceInFrames(LevelData data)
    {
        level.IsLevelLoaded = false;
        level.OnGameStateChanged(GameState.LoadingLevel);
        level.Scenery.EnterLevel();
        level.OnLevelPreload();
        yield return Wait.Frame;
        LevelDataManager.Instance.LoadLevel(data);
        yield return Wait.For(Begin(GameplaySettings.MissionPack.Value));
    }

    /// <summary>All elements are placed.</summary>
    private IEnumerator<Wait> Begin(MissionPack? pack)
    {
        level.FindFinish();
        bool needsFinish = pack is { HasTask: true } && GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer;
        if (needsFinish && level.FinishMonitor == null)
            throw new LevelProblem(LevelProblem.NoFinish, $"{pack!.PackName}/{GameplaySettings.Mission.Value?.missionName} has no finish.");

        level.ResetRun();
        yield return Wait.For(Util.WaitForFrames(settlingFrames));
        yield return Wait.For(Finish(Wait.Frames(2 + settlingFrames)));
    }

    private IEnumerator<Wait> RestartInFrames()
    {
        level.ResetRun();
        yield return Wait.For(Util.WaitForFrames(settlingFrames));
        LevelElementManager.Instance.ResetElements();
        yield return Wait.For(Util.WaitForFrames(settlingFrames));
        level.Scenery.EnterLevel();
        LevelDataManager.Instance.ReloadVehicle();
        yield return Wait.For(Finish(Wait.Frames(settlingFrames)));
    }

    /// <summary>The same end for both ways: the vehicle is known, everything settles, the player sees it.</summary>
    private IEnumerator<Wait> Finish(Wait settling)
    {
        level.OnVehicleLoaded(null);
        if (GameplaySettings.GameplayType.Value != GameplayType.AsyncMultiplayer && level.Vehicle.Alive() == null)
            throw new LevelProblem(LevelProblem.NoVehicle, $"The level has no vehicle \"{GameplaySettings.VehicleId.Value}\".");

        yield return Wait.For(FirstSight.Prepare());
        yield return settling;
        level.PauseLevel(false, false);
        level.IsLoadingLevel = false;
        level.OnGameStateChanged(GameState.WaitingForPlayer);
        level.OnLevelLoaded();
        yield return Wait.Frames(0); // no wait: but a listener may have asked for another level, and then this one ends here
        level.Scenery.EnterScenery();
        level.ShowInstruments(true);
        if (GameplaySettings.GameplayType.Value != GameplayType.AsyncMultiplayer)
            Core.UI.DefinedWindows.LoadingWindow.Hide();

        level.StartWaitingForPlayer(false);
    }

    private IEnumerator<Wait> StartAfter(Wait wait)
    {
        yield return wait;
        level.StartGame();
    }
}
