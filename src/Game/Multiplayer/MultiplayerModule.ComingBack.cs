using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <content>A connection that drops in the middle of a match, and the way back.</content>
public partial class MultiplayerModule
{
    /// <summary>The game was minimised, and its author does not want that in matches.</summary>
    public const string AwayReason = "ApplicationPause";

    /// <summary>Nobody in the room has let this player in.</summary>
    public const string NoAnswerReason = "NoAnswer";

    /// <summary>The service's word for a room that has no free place.</summary>
    public const string FullReason = "Full";

    /// <summary>Why the last match was lost, in the word of the connection; for the window that tells the player.</summary>
    public static string LossReason => State.lossReason;

    /// <summary>The connection was lost, not left. What the player has borrowed for this drive is still his.</summary>
    internal static bool KeepsCar => State.keepsCar;

    /// <summary>The player drives in the match that he had lost.</summary>
    public static bool IsBack => State.isBack;

    /// <summary>The room may still be there. Never in the own network: the match goes with its host.</summary>
    public static bool MayComeBack => !IsConnected() && IsOnline && Networking.IsReconectingPossible();

    /// <summary>The player is the host in the own network, and others drive with him.</summary>
    public static bool EndsForAll => !IsOnline && Networking.isMasterClient && Networking.players.Length > 1;

    /// <summary>In the own network: to whom this player has come, also when the match is over.</summary>
    public static IPlayer? Host => State.host;

    /// <summary>In the own network: what the event has brought that ended with its host; null when there was none.</summary>
    public static (int Place, int Players, int Experience)? Share => State.share;

    /// <summary>Into the room that was lost, with the points that were earned there.</summary>
    public static void ComeBack()
    {
        if (MayComeBack)
            Networking.Reconnect();
    }

    /// <summary>Whoever closes the game on the road has left the match. The way back to one that was lost stays open.</summary>
    private static void HandleQuit()
    {
        if (IsConnected())
            Networking.ForgetLastGame();
    }

    /// <summary>The room is found again: what the others knew of this player is told once more, then the scenery is loaded anew.</summary>
    private static void GoOn()
    {
        if (State.lostScore is { } score)
            Networking.myPlayer?.SetPlayerProperty(PlayerScorePropertyKey, score);

        if (State.lostFace is { } face)
            Networking.myPlayer?.SetPlayerProperty(PlayerPictureHashKey, face);

        JoinGame();
    }

    private static void TellLoss(string reason)
    {
        (State.lossReason, State.keepsCar) = (reason, true);
        Core.UI.DefinedWindows.LoadingWindow.Hide();
        Core.UI.ShowWindow(DisconnectedWindow);
    }
}
