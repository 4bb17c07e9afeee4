using GameStateRecording;
using Kerbline.Content.Showroom;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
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

        var eye = new SceneObject("Camera").Add<ChaseEye>();
        level.VehicleLoaded += () => eye.target = level.Vehicle!.Object;
        level.GameStarted += () => PropertyKeys.CanDrive.Value = true; // until there is a key for the engine
        yield return 1;
    }
}
