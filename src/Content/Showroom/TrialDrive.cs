using Kerbline.Content.Player;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Screens;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Input;
using VirovovIror;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Showroom;

/// <summary>A level without a mission: a vehicle stands at the kerb, and Page Down brings the next one. Home puts it back there.</summary>
public sealed class TrialDrive : GameManager
{
    private static readonly string[] vehicles = [.. VehicleTemplates.Ids];

    public Spot start;

    private SceneObject? placed;
    private int chosen;

    /// <summary>Another vehicle in place of the present one.</summary>
    public void Take(string vehicle) => RunTask(Change(vehicle));

    /// <summary>Who leaves the map, or is stuck, begins at the kerb again.</summary>
    public override void StartCrashHandlingProcess(CrashHandling.CrashContext crashContext, float crashHandlingDelay = 0) =>
        Take(vehicles[chosen]);

    protected override void Started()
    {
        base.Started();
        RunTask(Begin());
    }

    protected override void Frame()
    {
        base.Frame();
        if (Keyboard.WentDown(Keys.PageDown) || Keyboard.WentDown(Keys.PageUp))
        {
            chosen += Keyboard.WentDown(Keys.PageDown) ? 1 : vehicles.Length - 1;
            Take(vehicles[chosen %= vehicles.Length]);
        }
        else if (Keyboard.WentDown(Keys.Home))
        {
            Take(vehicles[chosen]);
        }
    }

    private IEnumerator<Wait> Begin()
    {
        var scene = Object.Scene;
        yield return Wait.For(ScreenStand.Start());
        Scenes.Active = scene;
        ApplicationInitialization.Instance.InitializeComponents();
        PlayerEyes.Add();
        PlayerHands.Add();
        FreeView.Add();
        ScreenList.Open(ScreenHome.Game);
        yield return Wait.For(Change(vehicles[chosen]));
        InputManager.SetProfileState(ProfileState.Gameplay);
    }

    private IEnumerator<Wait> Change(string vehicle)
    {
        if (placed != null)
        {
            OnGameRestart();
            World.Destroy(placed);
            yield return Wait.Frames(2);
        }

        VehicleSettingsManager.Instance.LoadVehicleSettings("Normal", vehicle);
        GameplaySettings.VehicleId.Value = vehicle;
        var template = Assets.Load<SceneObject>(VehicleTemplates.PathOf(vehicle))!;
        placed = World.Copy(template, start.At, Maths.FromAngles(new Vector3(0, start.Yaw, 0)));
        yield return Wait.Frames(3);
        OnVehicleLoaded(null);
        OnGameStateChanged(GameState.WaitingForPlayer);
        OnLevelLoaded();
        yield return Wait.Frames(2);
        OnGameStateChanged(GameState.Playing);
        IsGameStarted = true;
        OnGameStarted();
    }
}
