using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <content>One query after another, each for its time.</content>
public sealed partial class PhotonConnection
{
    private MatchmakingSetup? customMatchmakingSetup;
    private int currentQuerry;

    /// <summary>Real seconds at which a room of the query was entered; null while there is none, and when the room is full.</summary>
    private double? queryBegan;

    private MatchmakingQuerry? Query => customMatchmakingSetup?.querries.ElementAtOrDefault(currentQuerry);

    public void ConnectUsingCustomMatchmaking(
        string appID, string appUniqueName, string gameVersion, byte playersCount, MatchmakingSetup matchmakingSetup, string? region)
    {
        (Networking.defaultMaxPlayers, customMatchmakingSetup) = (playersCount, matchmakingSetup);
        Connect(appID, appUniqueName, gameVersion, null, region);
    }

    private void WishByQuery(RoomWishKind kind)
    {
        if (customMatchmakingSetup is not { } setup || Query is not { } query)
        {
            Journal.Error("Nobody was looked for: the matchmaking has no query.");
            Networking.Disconect();
            return;
        }

        if (kind == RoomWishKind.Random)
        {
            seat.Wish(new RoomWish(kind, "", setup.bucket, query.querryRaw, Networking.defaultMaxPlayers, true, new Dictionary<string, object?>(), []));
            return;
        }

        Journal.Info($"No room for: {query.querryRaw}");
        var shown = setup.Parameters.ToDictionary(parameter => $"{parameter.Key}", parameter => (object?)parameter.Value.Value);
        seat.Wish(new RoomWish(kind, "", setup.bucket, "", Networking.defaultMaxPlayers, true, shown, [.. shown.Keys]));
    }

    private void WatchCustomQuery()
    {
        if (queryBegan is not { } began || Query is not { } query || Clock.RealNow <= began + query.TTL)
            return;

        queryBegan = null;
        Journal.Info($"Finished querry: {currentQuerry}");
        if (currentQuerry + 1 < customMatchmakingSetup!.querries.Count)
        {
            Journal.Info($"Begin querry: {++currentQuerry}");
            seat.Leave(); // the server's welcome begins the next search
        }
        else
        {
            Journal.Info($"Last querry finished: {currentQuerry}");
            Networking.Disconect();
        }
    }
}
