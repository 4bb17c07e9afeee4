using GameStateRecording;
using Kerbline.Content.Goods;
using Kerbline.Content.Guide;
using Kerbline.Content.Player;
using Kerbline.Content.Screens;
using Kerbline.Content.Screens.Map;
using Kerbline.Content.Screens.People;
using Kerbline.Content.Vehicles;
using TarvoGhost;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels;

/// <summary>What every level has besides its scenery and its own things: the managers of the run and the player's view.</summary>
internal static class GameScene
{
    public static IEnumerable<float> Build(Scene scene)
    {
        var level = new SceneObject("Level").Add<GameManager>(manager => manager.moreTimeStoreItem = StoreKeys.MoreTime);
        new SceneObject("Route").Add<WaypointManager>(route => route.activeWaypointColor = Color.Hex(0x38FF8C));
        new SceneObject("Recorder").Add<GameStateRecorder>();
        new SceneObject("Ghosts").Add<GhostManager>(ghosts =>
            ghosts.recordOnStart = ghosts.playOnStart = ghosts.saveOnGameFinish = true);

        RunJudges.Add();
        RoadArrows.Add();
        OverheadArrow.Add();
        PlayerEyes.Add();
        PlayerHands.Add();
        FreeView.Add();
        EndView.Add();
        TownMarks.Add();
        ScreenList.AddTo(ScreenHome.Game);
        new SceneObject("Vehicle offer").Add<CurrencyMenus>(menus => menus.isEndScreen = true).Object.Add<ShowCurrencyPopupAtEndScreen>();
        level.EndGameAnimationStarted += () =>
        {
            if (GameplaySettings.MissionPack.Value is { HasTask: true })
                Core.Audio.Play(level.GameResult == GameResult.Finished ? "passed" : "failed");
        };
        level.VehicleLoaded += () => Paints.Apply(GameplaySettings.VehicleId.Value, level.Vehicle);
        level.VehicleLoaded += () => PlateRim.Add(level.Vehicle?.Object.GetInChildren<VehicleFigure>(), PlateFrame.Chosen);
        yield return 1;
    }
}
