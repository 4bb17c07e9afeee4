using Kerbline.Content.Matches;
using Kerbline.Content.Screens.People;
using Velmorin.Networking;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>Players of a match as screens show them.</summary>
internal static class Players
{
    public static Person AsPerson(IPlayer player) => new(
        Value(player, MultiplayerModule.PlayerNamePropertyKey) as string ?? "",
        Value(player, MultiplayerModule.PlayerPictureHashKey) as int? ?? -1,
        Math.Clamp(MultiplayerModule.GetPlayerColorIndex(player), -1, PlayerColors.All.Count - 1),
        Value(player, MultiplayerModule.PlayerRankPropertyKey) as int? ?? 1,
        "",
        PlayerInfoData.KnownVehicle(Value(player, MultiplayerModule.PlayerVehiclePropertyKey) as string ?? ""),
        MatchPaint.Of(player),
        Value(player, MultiplayerModule.PlayerTopPlaceKey) as int? ?? 0)
    {
        Photo = MultiplayerModule.GetPlayerPicture(player)
    };

    private static object? Value(IPlayer player, string key) => player.GetPlayerProperty(key);
}
