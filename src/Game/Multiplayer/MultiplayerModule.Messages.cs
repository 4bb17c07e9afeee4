using Velmorin.Networking;
using VirovovIror.Weather;

namespace VirovovIror.Multiplayer;

/// <content>Messages for the match as a whole and for cars. Trophies and the things of the street hear theirs themselves.</content>
public partial class MultiplayerModule
{
    /// <summary>Asks how far the storm is; all hear the answer.</summary>
    public static void SendRainSystemSyncMessage() => Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.RainSystemSyncTime);

    private static void OnMessageReceived(int code, object? value1, object? value2, object? value3)
    {
        switch (code, value1, value2, value3)
        {
            case (MultiplayerMessageType.LaunchGameScene, string pack, _, _):
                BeginWithHost(pack);
                break;
            case (MultiplayerMessageType.SceneLoaded, int sender, _, _):
                OnSceneLoaded(sender);
                break;
            case (MultiplayerMessageType.StartGame, _, _, _):
                StartMultiplayerGame();
                break;
            case (MultiplayerMessageType.TrophyRefresh, _, _, _) when Networking.isMasterClient:
                MultiplayerTrophyManager.Instance?.RefreshTrophiesWithDelay(0.25f);
                break;
            case (MultiplayerMessageType.TrophyTimeSync, float duration, float cycle, _):
                MultiplayerTrophyManager.Instance?.SynchronizeTime(duration, cycle);
                break;
            case (MultiplayerMessageType.RainSystemUpdateTime, float time, _, _):
                RainSystem.Instance?.SetStormTime(IsDryPack ? float.MinValue : time);
                break;
            case (MultiplayerMessageType.RainSystemSyncTime, _, _, _):
                State.stormTime.Ask();
                break;
            case (MultiplayerMessageType.SendDiagnosticMessage, _, _, _):
                DisplayDiagnosticData();
                break;
            case (MultiplayerMessageType.DiagnosticMessageText, string text, _, _) when isInDebugMode:
                Log.Info(text);
                break;
            case (MultiplayerMessageType.RespawnMessage, int view, Vector3 position, _) when NetworkingView.CanBe(position):
                FindCar(view)?.OnRespawnReceived(position, value3 as Quaternion? ?? Quaternion.Identity);
                break;
            case (MultiplayerMessageType.ApplicationPausedMessage, int view, _, _):
                FindCar(view)?.OnPlayerPausedReceived(value2 is true);
                break;
            case (MultiplayerMessageType.PlayerPauseMessage, int view, _, _):
                FindCar(view)?.OnCarPaused(value2 is true);
                break;
            case (MultiplayerMessageType.PlayerHornMessage, int view, _, _):
                FindCar(view)?.OnPlayCarHorn();
                break;
            case (MultiplayerMessageType.CollisionMessage, Vector3 { Z: 0 } who, Vector3 impulse, Vector3 point) when FindCar((int)who.X) is { } by:
                FindCar((int)who.Y)?.OnNetworkCollision(impulse, point, by);
                break;
            case (MultiplayerMessageType.CollisionMessage, Vector3 { Z: 1 } who, Vector3 impulse, Vector3 point)
                when Networking.isMasterClient && FindCar((int)who.X) != null:
                State.trafficCars.Find(car => car.IsAlive && car.view.viewID == (int)who.Y)?.OnNetworkCollision(impulse, point);
                break;
        }
    }

    private static MultiplayerCarController? FindCar(int view) => State.cars.Find(car => car.IsAlive && car.view.viewID == view);

    /// <summary>By the names of packs from outside. Ours are dry where their scenery has no storm.</summary>
    private static bool IsDryPack
    {
        get
        {
            string pack = Networking.GetRoomProperty(MissionPackKey) as string ?? GameplaySettings.MissionPack.Value?.PackName ?? "";
            return pack.Contains("winter", StringComparison.OrdinalIgnoreCase) || pack.Contains("miami", StringComparison.OrdinalIgnoreCase);
        }
    }
}
