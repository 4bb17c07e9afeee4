using Kerbline.Content.Matches;
using Kerbline.Content.Screens.People;
using Kerbline.Contracts;
using Velmorin.Networking;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>Players of a match as screens show them.</summary>
internal static class Players
{
    public static Person AsPerson(IPlayer player) => new(
        NameOf(player),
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

    /// <summary>His game may have sent anything.</summary>
    public static string NameOf(IPlayer player) => PlayerNames.Clean(Value(player, MultiplayerModule.PlayerNamePropertyKey) as string) ?? "";

    private static object? Value(IPlayer player, string key) => player.GetPlayerProperty(key);
}
