using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <content>One query after another, each for its time.</content>
public sealed partial class PhotonConnection
{
    public void ConnectUsingCustomMatchmaking(
        string appID, string appUniqueName, string gameVersion, byte playersCount, MatchmakingSetup matchmakingSetup, string? region) =>
        throw new NotImplementedException();

    private void WishByQuery(RoomWishKind kind) => throw new NotImplementedException();

    private void WatchCustomQuery() => throw new NotImplementedException();
}
