using NewGarage;
using Performance;
using Velmorin.Audio;
using Velmorin.States;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.UI;

namespace VirovovIror.States;

/// <summary>The menus with the garage behind them. Set one flag before switching here to choose the first screen.</summary>
public class MenuState : State
{
    private const string music = "MenuMusic", garageMusic = "GarageMusic";

    /// <summary>Seconds.</summary>
    private const float musicFade = 5, quickFade = 1.5f;

    private ICoreAudioSource? audio;

    private static string GarageScene => ChangeQualitySettings.isLowMemoryDevice ? SceneNames.SmallGarage : SceneNames.Garage;

    public static bool showGarage { get => garage.Value; set => garage.Value = value; }
    public static bool showScenery { get => scenery.Value; set => scenery.Value = value; }
    public static bool showMultiplayerLobby { get => lobby.Value; set => lobby.Value = value; }
    public static bool showDuels { get => duels.Value; set => duels.Value = value; }
    public static bool showLeaderboardsWhenBackToLobby { get => leaderboards.Value; set => leaderboards.Value = value; }

    public override IEnumerator<Wait> ProcessLoad()
    {
        HalveskCommands.CollectGarbage();
        yield return Wait.For(base.ProcessLoad());
        Core.GetModule<TrackLastUnlockedCarAndScenery>()?.ChooseLastVehicle(); // the garage begins with it
        yield return Scenes.Load(GarageScene);
        AdShow.AdLoadEnd();
        AdShow.AdHome();
    }

    public override void BecameActive(State? previousActiveState)
    {
        base.BecameActive(previousActiveState);
        if (previousActiveState is SubState)
            return;

        MultiplayerModule.LeaveMatch();
        audio = Core.Audio.FadeIn(music, musicFade);
        if (audio != null)
            audio.Loop = true;

        if (Core.UI.GetWindow(WindowKeys.Garage) is { } workshop) // goes with this state
        {
            workshop.WillShow += () => ChangeMusic(garageMusic);
            workshop.WillHide += () => ChangeMusic(music);
        }

        if (Scenes.Get(GarageScene) is { } scene)
            Scenes.Active = scene;

        OpenFirstScreen();
        showLeaderboardsWhenBackToLobby = showDuels = false;
        Show(WindowKeys.MiscHUD);
    }

    public override void OnExit(State? nextState)
    {
        base.OnExit(nextState);
        StateCommands.DropWindowsFromGroup(WindowGroups.Menu);
    }

    public override IEnumerator<Wait> ProcessUnload()
    {
        audio?.FadeOut(musicFade);
        audio = null;
        yield return Wait.Frame;
        yield return Scenes.Unload(Scenes.Get(GarageScene));
        yield return Wait.For(base.ProcessUnload());
    }

    public override void Unloaded()
    {
        base.Unloaded();
        StateCommands.DropWindowsFromGroup(WindowGroups.Common);
    }

    /// <summary>The last window stays: there is nothing to go back to.</summary>
    public override void ProcessBackRequest()
    {
        bool isLoading = Core.UI.GetTopHistoryWindow() == Core.UI.DefinedWindows.LoadingWindow;
        if (!isLoading && Core.UI.GetWindowsHistory().Count != 1 && !Core.UI.DefinedWindows.ActivityWindow.IsVisible)
            base.ProcessBackRequest();
    }

    /// <summary>Nothing once the menus are being left.</summary>
    private void ChangeMusic(string key)
    {
        if (audio == null || audio.Key == key)
            return;

        audio.FadeOut(quickFade);
        audio = Core.Audio.FadeIn(key, quickFade);
        audio?.Loop = true;
    }

    private static void OpenFirstScreen()
    {
        if (showGarage)
        {
            showGarage = false;
            Core.UI.GetWindow<NewMenuWindow>()?.OpenGarage();
            return;
        }

        if (showScenery)
        {
            showScenery = false;
            NewMenuWindow.SetDifficulty(); // he may have changed it in the pause
            var selection = Core.UI.GetWindow<MissionPackSelectWindow>(WindowKeys.ScenerySelect);
            if (GameplaySettings.MissionPack.Value is { IsTutorial: true } lessons)
                selection?.Wanted = NextMission.FindPackAfter(lessons); // he has had enough of them
            else if (GameplaySettings.MissionPack.Value is { HasTask: true } played)
                selection?.WantedType = played.VehicleTypeAllowed; // he may have driven what he was lent

            Show(WindowKeys.Background);
            Show(WindowKeys.ScenerySelect);
            SwitchCameras(menu: false);
            return;
        }

        if (showMultiplayerLobby)
        {
            showMultiplayerLobby = false;
            OpenLobby();
            return;
        }

        Show(WindowKeys.MainMenu);
        Core.UI.DefinedWindows.LoadingWindow.Hide(); // the menu does so only when it did not stand already
        SwitchCameras(menu: true);
        if (showDuels)
            Show(WindowKeys.Duels); // the way back from there leads to the main menu
    }

    private static void OpenLobby()
    {
        if (!ConsentToMeet.IsGiven)
        {
            Show(WindowKeys.MainMenu); // he is asked in front of it, and stays there when he wants to
            SwitchCameras(menu: true);
            Core.UI.GetWindow<NewMenuWindow>()?.TryMultiplayer();
            return;
        }

        Core.UI.PushWindowToHistory(WindowKeys.MainMenu); // the way back leads there
        Show(WindowKeys.Background);
        Core.UI.ShowWindow(WindowKeys.LobbyWindow);
        if (showLeaderboardsWhenBackToLobby)
            MultiplayerInitView.forceShowLeaderboards = true;

        Core.UI.ShowWindow(WindowKeys.LobbyWindow2);
        SwitchCameras(menu: false);
        MultiplayerModule.ConnectAgain();
    }

    private static void Show(string window) => Core.UI.GetWindow(window)?.ShowWithoutTransition();

    /// <summary>The garage's own camera is switched on by the garage.</summary>
    private static void SwitchCameras(bool menu) => GarageManager.Instance?.SwitchGarageCameras(menu, false);

    private static readonly PerRun<bool> garage = new();
    private static readonly PerRun<bool> scenery = new();
    private static readonly PerRun<bool> lobby = new();
    private static readonly PerRun<bool> duels = new();
    private static readonly PerRun<bool> leaderboards = new();
}
